// What the player builds and learns during a maze battle: buildings (FightUp), technologies, the drill of his soldiers,
// and the battle's constants. Texts are made from the numbers.
import { fight } from './battle.mjs';
import skills from './Skills.mjs';

const detailOf = new Map(skills.Skills.map((row) => [row.ID, row.Detail]));
const basic = 1, high = 2, noCategory = 0;

// Buildings on free sites, three levels each. build: the kind's number; looks: its model and button; unlock: the stage to
// be reached first; most: how many may stand, and of towers that teach a skill never more than one, as a second would add
// nothing; effect: what each level does, in the words of `says`.
const kinds = [
  { id: 8001, build: 5, name: '箭塔', look: 'JianTower', list: basic, cost: [60, 90, 130], hp: 900, Atk: [22, 30, 40], AtkCd: 12, Range: 780,
    effect: [[1, 0, 60], [2, 6, 80], [3, 14, 100]], says: (n, flat, part) => `射击${n}个敌人，每箭另外打掉${flat ? `${flat}点与` : ''}他当前生命的${part / 10}%`, wit: '它从不睡觉，只是偶尔发呆。' },
  { id: 3001, build: 3, name: '兵营', look: 'Factory', list: basic, unlock: 13, most: 2, cost: [80, 110, 150], hp: 800, effect: [[1], [2], [3]], says: (n) => `每名英雄可多带${n}个士兵`, wit: '多加一张床的事。' },
  { id: 7001, build: 7, name: '医疗帐', look: 'Hospital', list: basic, unlock: 14, cost: [70, 100, 140], hp: 1000, effect: [[5, 70], [4, 90], [3, 110]], says: (s, part) => `每${s}秒为区域内友军回复${part}点生命`, wit: '苦药管够。' },
  { id: 4001, build: 4, name: '训练场', look: 'Train', list: basic, unlock: 16, cost: [80, 110, 150], hp: 800, effect: [[160, 16, 5], [320, 32, 10], [560, 56, 18]], says: (hp, atk, def) => `场上士兵生命+${hp}，攻击+${atk}，双防+${def}`, wit: '先跑十圈棋盘。' },
  { id: 10081, build: 18, name: '集市', look: 'MineralBuild', list: basic, unlock: 18, most: 2, cost: [90, 120, 160], hp: 700, effect: [[8, 5], [7, 7], [6, 9]], says: (s, gold) => `每${s}秒获得${gold}金币`, wit: '秤王抽成。' },

  { id: 6001, build: 9, name: '血塔', look: 'Tower_Vampire', list: high, skill: 84620, to: '近战士兵' },
  { id: 5001, build: 8, name: '雷塔', look: 'Tower_Thunder', list: high, unlock: 15, skill: 84610, to: '士兵' },
  { id: 10001, build: 10, name: '盾塔', look: 'Tower_Shield', list: high, unlock: 19, skill: 84630, to: '近战士兵' },
  { id: 10011, build: 11, name: '灵塔', look: 'Tower_Spirit', list: high, unlock: 22, skill: 84640, to: '远程士兵' },
  { id: 10041, build: 12, name: '复苏塔', look: 'Tower_Relive', list: high, unlock: 26, skill: 84650, to: '英雄与士兵' },
  { id: 10031, build: 13, name: '巨人塔', look: 'Tower_JuRen', list: high, unlock: 31, skill: 84660, to: '近战士兵' },
  { id: 10021, build: 14, name: '分裂塔', look: 'Tower_FenLie', list: high, unlock: 36, skill: 84670, to: '远程士兵' },
  { id: 10051, build: 15, name: '魔塔', look: 'Tower_MoFa', list: high, unlock: 41, skill: 84680, to: '远程士兵' },
  { id: 10061, build: 16, name: '洞察塔', look: 'Tower_Crit', list: high, unlock: 46, skill: 84690, to: '近战士兵' },
  { id: 10071, build: 17, name: '镜塔', look: 'Tower_Mirror', list: high, unlock: 51, skill: 84700, to: '英雄' },
];
const towerCost = [100, 140, 190];

const FightUp = [];
kinds.forEach(({ id, build, name, look, list, unlock = 0, most = list === high ? 1 : 0, cost = towerCost, hp = 900, effect, says, skill, to, wit = '', Atk, AtkCd = 0, Range = 0 }, i) => {
  let paid = 0;
  cost.forEach((price, at) => {
    paid += price;
    const values = effect?.[at] ?? [0], row = skill && skill + at;
    // The hospital heals by thousandths of its own life.
    const text = skill ? `${to}：${detailOf.get(row)}` : `${says(...(build === 7 ? [values[0], (hp * values[1]) / 1000] : values))}。${wit}`;
    FightUp.push({
      ID: id + at, BuildId: id, Concern: 0, Name: name, LvTipe: list, Sort: i + 1, Unlock: String(unlock), Unlock1: '1', Num: most, Lv: at + 1, Cost: price, Type: 1, Type1: build, Build: look, Skeleton: look,
      Effice: `{${values.join(':')}}`, Skill: String(row ?? 0), DefBuild: 2 + at, Hp: hp, Atk: Atk?.[at] ?? 0, AtkCd, Range, Def: 5, Mdef: 5, HpRise: 2, Sell: Math.round(paid / 2), Text: text, Text1: text, Edit: 1,
    });
  });
});

// What stands there anyway: the player's city, fortresses, what miners dig in, and the holes that monsters come out of.
const given = (ID, Type1, Name, look, more) => ({ ID, BuildId: ID, Concern: 0, Name, LvTipe: noCategory, Unlock: '0', Unlock1: '0', Lv: 1, Type1, Build: look, Skeleton: look, Effice: '0', Skill: '0', Text: Name, Text1: Name, ...more });
FightUp.push(
  given(1001, 1, '主城', 'BaseCity', { DefBuild: 4, Hp: 2800, HpRise: 4, RangeRise: 0.02, RiseArea: 600 }),
  given(10091, 19, '要塞', 'FortressCity', { DefBuild: 2, Hp: 1000, HpRise: 3, RangeRise: 0.002, RiseArea: 400 }),
  given(11001, 21, '结晶树', 'FruitTree', { Hp: 500, Volume: 300, Reply: 30000, Text: '结的不是果子，是矿石', Text1: '结的不是果子，是矿石' }),
  given(11011, 22, '金脉', 'GoldMineral', { Hp: 500, Volume: 180, Reply: 45000, Text: '挖得到金币，偶尔挖得到勺子', Text1: '挖得到金币，偶尔挖得到勺子' }),
  given(11021, 20, '尘洞', 'MonsterFactory', { DefBuild: 3, Hp: 900, Text: '灰棋子从这里爬出来', Text1: '灰棋子从这里爬出来' }),
);

// Orders at a city, in the player's base and in fortresses alike.
[[1001, 1], [10091, 19]].forEach(([Concern, Type1], family) => {
  const order = (ID, BuildId, Name, Lv, Cost, Text, more) => FightUp.push({ ID: ID + 100 * family, BuildId, Concern, Name, Sort: Lv, Unlock: '0', Unlock1: '0', Lv, Cost, NeedLv: 1, Type: 2, Type1, Build: '0', Effice: '0', Skill: '0', Text, Text1: Text, ...more });
  order(101, 101, '采晶工', 1, 30, '多雇一名工人采集矿石');
  order(102, 102, '淘金工', 1, 40, '多雇一名工人淘金币', { Unlock: '13' });
  [[50, 800], [80, 1500], [120, 2600]].forEach(([Cost, Hp], i) => order(9001 + i + 80000, 9001, '围墙', i + 1, Cost, `立起围墙，破的也修好，每段生命${Hp}`, { Hp, DefBuild: 3 + i }));
});

// Technologies, by tab. The effect's kind is what the battle knows it by; steps are its amounts, level by level.
const fighters = 1, economy = 2;
const technologies = [
  [1, [
    ['磨刀课', fighters, 1, [5, 12, 20, 30, 45], '近战士兵攻击+{0}'], ['搓箭课', fighters, 3, [5, 12, 20, 30, 45], '远程士兵攻击+{0}'],
    ['补锅课', fighters, 2, [2, 5, 9, 14, 20], '近战士兵物防+{0}'], ['护腕课', fighters, 4, [2, 5, 9, 14, 20], '远程士兵物防+{0}'],
    ['齐步走', fighters, 9, [15, 30, 45], '英雄与士兵移速+{0}', 100], ['深呼吸', fighters, 10, [1, 2, 3], '英雄与士兵每5秒回复{0}%生命，最多100点'],
    ['一起喊', fighters, 5, [5, 10, 15, 20, 25], '近战英雄与士兵伤害+{0}%'], ['先瞄准', fighters, 7, [5, 10, 15, 20, 25], '远程英雄与士兵伤害+{0}%'],
    ['肩并肩', fighters, 6, [6, 12, 18, 24, 30], '近战英雄与士兵物防+{0}%'], ['踮起脚', fighters, 8, [30, 60, 90], '远程英雄与士兵射程+{0}', 100],
  ]],
  [2, [
    ['大篮子', economy, 11, [16, 33, 50, 66], '每趟矿石+{0}%'], ['硬毛刷', economy, 14, [16, 33, 50, 66], '每趟金币+{0}%'],
    ['施肥', economy, 12, [20, 40, 60], '结晶树容量+{0}%'], ['深挖', economy, 15, [20, 40, 60], '金脉容量+{0}%'],
    ['催芽歌', economy, 13, [15, 30, 45], '结晶树重长时间-{0}%'], ['敲石头', economy, 16, [15, 30, 45], '金脉重生时间-{0}%'],
  ]],
  [3, [
    ['战场笔记', economy, 17, [10, 20, 30, 40], '英雄经验+{0}%'], ['低头走路', economy, 18, [[10, 3], [15, 4], [20, 5], [25, 6]], '击倒敌人时{0}%几率捡到{1}金币'], ['双层砖', economy, 19, [3, 7, 12, 18], '建筑每次受到的伤害-{0}'],
  ]],
];
const Technology = [];
for (const [tab, list] of technologies) {
  list.forEach(([Name, Target, kind, steps, text, unit = 1], i) => {
    const Tid = 100 * tab + i + 1, zero = text.replace('{0}', '0').replace('{1}', '0');
    [0, ...steps].forEach((step, Lv) => {
      const values = [step].flat();
      Technology.push({
        Id: Tid * 10 + Lv, Tid, Target, Name, Type: tab, Lv, Max: steps.length, Cost: Lv && 30 + 10 * i + 35 * (Lv - 1), Cost1: Lv > 1 ? 10 * (Lv - 1) : 0, Value: Lv ? [kind, ...values].join(':') : '0',
        Desc: Lv ? text.replace('{0}', values[0] / unit).replace('{1}', values[1]) : zero, Add: 15 * Lv,
      });
    });
  });
}

// The soldiers' drill: so many called in one battle, and all of them learn something.
const drills = [[4, 5, '头一排', '会站队了'], [8, 6, '第二排', '会报数了'], [12, 8, '小方阵', '走路不踩脚后跟'], [16, 10, '大方阵', '转弯不撞墙'], [20, 12, '棋盘军', '听得懂口令'], [26, 14, '双棋盘军', '不用口令也行'], [33, 16, '满桌军', '桌腿都在抖'], [42, 20, '一盒子兵', '盒子装不下了']];
const Soldiers = drills.map(([Content, Attup, Title, joke], i) => ({
  Id: 1001 + i, Nextid: i + 1 < drills.length ? 1002 + i : 0, type: 1, Content: String(Content), Attup, Attdesc: `${Attup}%`, Title, Badge: `badge${i + 1}`, Desc: `召唤士兵{0}/{1}，${joke}` }));

export default { Fight: [fight], FightUp, Technology, Soldiers };
