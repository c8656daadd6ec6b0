// The training of soldiers: six classes, three pages each, ten techs a page. Eight better the whole class, the two others
// one kind of soldier each.
import { techGold } from './curves.mjs';
import soldiers from './lists/soldiers.mjs';

// blocks: where the class's stats begin in Attdesc. The names are those of eight techs, a line a page: life, attack,
// defence and magic defence in points, then in percent.
const classes = [
  { name: '步兵', kinds: [1], blocks: [101], techs: [
    '多吃一碗 磨草叉 垫棉花 戴蒜头 晨跑 齐声喊 锅盖叠锅盖 不听鬼故事', '双份午饭 开刃 铁锅盔 护身结 负重跑 连环劈 盾墙 清醒茶', '百炼身 斩尘 铜墙 破咒印 永不疲倦 万人敌 纹丝不动 心如棋盘'] },
  { name: '骑兵', kinds: [2], blocks: [111], techs: [
    '加燕麦 削枪尖 缝马衣 马铃铛 长途课 冲刺课 蹲低课 蒙眼课', '好草料 淬枪头 锁甲马衣 银铃铛 千里行 破风枪 人马合一 听风辨咒', '龙骑体魄 一枪到底 全身马铠 辟邪鞍 日行千格 雷霆冲锋 铁骑 踏碎幻象'] },
  { name: '弓兵', kinds: [3], blocks: [121], techs: [
    '站得稳 多带一支 皮护胸 戴耳塞 深呼吸 瞄准课 躲猫猫 眨眼课', '早睡早起 三棱箭 藤甲衣 静心羽 屏息 穿杨 换位射 看破', '鹰的心脏 追星箭 隐身斗篷 无念 一息千箭 百步之外 箭来不见 真眼'] },
  { name: '飞兵', kinds: [4], blocks: [131], techs: [
    '吃得少 磨指甲 擦油羽 避雷针 振翅操 俯冲课 翻滚课 云里睡', '轻骨头 钩爪 软甲羽 晴天娃娃 上升气流 鹰击 八字飞 穿云', '风的孩子 天降 羽如铁 雷不劈我 御风 鹰击长空 残影 踏云无痕'] },
  { name: '法师与牧师', kinds: [5, 6], blocks: [151, 141], magic: true, techs: [
    '喝热水 背咒语 加厚袍 防串味 散步课 快嘴课 蹲桌下 互相念', '泡脚 长咒语 绣花袍 咒语盾 冥想 一口气念完 浮书阵 反念', '长明之体 禁书 星纹袍 万咒不侵 星辰呼吸 言出法随 群星护佑 无字书'] },
  { name: '野兽与魔物', kinds: [8, 7], blocks: [161, 171], techs: [
    '加餐 磨牙 长毛 不看镜子 打滚 扑咬课 装死课 闻一闻', '大骨头 利爪 厚皮 认主铃 狂奔 连咬 冬毛 野性直觉', '巨兽之心 撕裂 岩皮 不受骗 兽王气息 群猎 刀枪不入 识破人心'] },
];

// What a tech of each page gives at its top level: points, percent of a soldier's own numbers to his whole class, and
// percent to the one kind of soldier it is for. Most of it is percent, so that better soldiers stay as much better.
const pages = [
  { levels: 5, gold: 0, crystal: 0, points: { HP: 75, Atk: 5, Def: 5, Mdef: 5 }, percent: 180, own: 90 },
  { levels: 8, gold: 5, crystal: 10001, points: { HP: 225, Atk: 15, Def: 8, Mdef: 8 }, percent: 420, own: 210 },
  { levels: 10, gold: 13, crystal: 10002, points: { HP: 600, Atk: 40, Def: 12, Mdef: 10 }, percent: 900, own: 450 },
];
const pageOpensAt = [0, 15, 30]; // levels learnt on the page before
const stats = [['HP', '生命', 0], ['Atk', '攻击', 1], ['Def', '物防', 2], ['Mdef', '魔防', 3]], magicPower = 4;
const icons = { HP: ['health', 'recovery', 'healing'], Atk: ['attack', 'sharpness', 'rage'], Def: ['defence', 'armour', 'wall'], Mdef: ['mana', 'magic', 'star'] };
const percentIcons = { HP: 'training', Atk: 'critical', Def: 'helmet', Mdef: 'wisdom' };

// Where the ten stand, from the entrance of a page to its end; each opens with some levels of those it follows. The two
// soldiers are the gates in the middle and at the end.
const order = ['HP', 'Atk', 'Def', 'Mdef', 'soldier', 'HP%', 'Atk%', 'Def%', 'Mdef%', 'soldier'], follows = [[], [], [1], [2], [3, 4], [5], [5], [6], [7], [8, 9]];
const perMille = 10;

const SoldierBase = [], SoldierAdd = [];
classes.forEach(({ name, kinds, blocks, magic, techs }, c) => pages.forEach(({ levels, gold, crystal, points, percent, own }, p) => {
  const page = 10000 * (c + 1) + p + 1, idOf = (place) => 10000 * (c + 1) + 1000 * (p + 1) + 50 * place;
  SoldierBase.push({ ID: page, AddID: page, Lv: p + 1, Unlock: p === 0 ? '0' : `${page - 1}:${pageOpensAt[p]}` });

  const names = techs[p].split(' ');
  // Of one kind's three soldiers each has a page to itself; of two kinds both have one.
  const trained = kinds.map((kind) => soldiers.filter(({ Career }) => Career === kind)[p]);
  order.forEach((what, i) => {
    const place = i + 1, ID1 = idOf(place), tech = { ID1, Type: c + 1, Type1: page, AddID: p + 1, zuobiao: place, Unlock: follows[i].map((before) => `1:${idOf(before)}:${1 + p}`).join('|') || '0' };
    let effect, text;
    if (what === 'soldier') {
      const second = i > 4, soldier = trained[second ? trained.length - 1 : 0], at = soldier.ID - 101, onlyAttack = second && trained.length === 1;
      Object.assign(tech, { Type2: 2, Name: onlyAttack ? `${soldier.Name}·猛练` : `${soldier.Name}·特训`, Icon: soldier.Icon, Show: '0.8' });
      effect = (amount) => `${onlyAttack ? 10002 + 3 * at : 1002 + at}:${amount * perMille}`;
      text = (amount) => `${soldier.Name}${onlyAttack ? '攻击' : '全属性'}+${amount}%`;
    } else {
      const part = what.endsWith('%'), stat = what.replace('%', ''), [, word, offset] = stats.find(([one]) => one === stat);
      const keys = blocks.flatMap((block) => [offset, ...(magic && stat === 'Atk' ? [magicPower] : [])].map((key) => block + key + (part ? 5 : 0)));
      Object.assign(tech, { Type2: 1, Name: names.shift(), Icon: part ? percentIcons[stat] : icons[stat][p], Show: '1' });
      effect = (amount) => keys.map((key) => `${key}:${part ? amount * perMille : amount}`).join('|');
      text = (amount) => `${name}${magic && stat === 'Atk' ? '攻击与魔力' : word}+${amount}${part ? '%' : ''}`;
    }
    const top = points[what] ?? (what === 'soldier' ? own : percent);
    for (let Lv = 0; Lv <= levels; Lv++) {
      const amount = Lv && Math.max(Lv, Math.round(top * (Lv / levels) ** 1.3)), last = Lv === levels;
      const price = [`12:${techGold(gold + Lv)}`, ...(crystal ? [`${crystal}:${1 + Math.floor(Lv / 2)}`] : [])].join('|');
      SoldierAdd.push({ ID: ID1 + Lv, ...tech, Lv, Nextid: last ? 0 : ID1 + Lv + 1, Cost: last ? '0' : price, Effcet: Lv ? effect(amount) : '0', Text: text(amount) });
    }
  });
}));

export default { SoldierBase, SoldierAdd };
