// The forty-five cards of the five peoples, nine each, with the unit, tower, building or spell behind them.
//
// One card is played a year, so a card must be worth a year. The measure is a squad's whole life times its damage in a
// second; at level 1 of the board and of the collection (which adds 5 to every blow) most squads come to 10,000 to 30,000.
// Farms and 繁衍 bring heads, whoever it is. So squads are many: of two strong ones each head more would be half a card,
// and the strong ones would also come as an army in the last year, which is the king's own people.
//
//   model    names the piece on the board and all its pictures (art/boardCards.mjs)
//   unit     hp, act (damage), speed (blows a second), then what is not as usual: dis (reach, hundredths), move, cri
//            (chance 0..1), criDam (thousandths), stand (1 front .. 4 back), kind (1 easy, 2 normal, 3 hard as an enemy)
//            range (area, hundredths), several: its blows hit several at once, which a law asks for
//            move: above 416 castles that aim by themselves would miss him on his way
//   tower    the same numbers for what is built; cri is a chance 0..1 for arrows and a percentage for stones and castles
//   Whoever never strikes critically has a cri of 0, so that nobody reads of a chance that he hasn't: mages, bombers, and
//   towers that grind, heal or entangle.
const castle = 1, unit = 2, tower = 3, building = 4, magic = 5, enchantment = 6;
const enhance = 1, copy = 2, consume = 3, raise = 4;
// The armies meet 4.5 to 6.5 from the board's middle tiles. Towers without a dis reach all of the field.
const toTheMelee = 700;
// 燃烧 burns around the killer, as far as his range; who shoots stands far behind those he hits.
const shoots = { dis: 300, range: 550, move: 240, stand: 4 };

export default [
  // 灯堡: order, a good line, steady growth
  { id: 10101, name: '城堡', type: castle, quality: 3, model: '1_zhucheng', tower: { act: 54, speed: 0.29, range: 200, several: true, criDam: 100 }, text: '向你点的地方扔石头，砸一片。石头是早睡的邻居捐的。' },
  { id: 10201, name: '士兵', type: unit, quality: 1, model: '1_shibing', count: 3, unit: { hp: 165, act: 12, speed: 1 }, text: '三人，底子是{body}。会排队，会说“报告”。' },
  { id: 10301, name: '重甲武士', type: unit, quality: 3, model: '1_zhongjia', count: 3, unit: { hp: 195, act: 14, speed: 0.45, move: 240, kind: 3 }, text: '三人，底子是{body}。上厕所要提前一小时。' },
  { id: 10401, name: '弓箭手', type: unit, quality: 2, model: '1_gongjian', count: 4, unit: { hp: 82, act: 17, speed: 0.65, ...shoots, dis: 340, cri: 0.1, kind: 2 }, text: '四人，底子是{body}。站在后排射最近的敌人。' },
  { id: 10501, name: '箭塔', type: tower, quality: 2, model: '1_jianta', tower: { act: 76, speed: 0.8, dis: toTheMelee, num: 1, cri: 0.1, criDam: 500 }, text: '射近处的敌人，每升一级多射一支箭。' },
  { id: 10601, name: '农场', type: building, quality: 3, model: '1_nongchang', effect: 11001, text: '每年给相邻四格的部队各添{lv}人。今年萝卜丰收。' },
  { id: 10701, name: '万能卡', type: magic, quality: 5, model: '1_wanneng', effect: 21001, does: raise, text: '让一格上的一切升1级。背面写着“随便用”。' },
  { id: 10801, name: '铁匠铺', type: building, quality: 2, model: '1_tiejiang', effect: 11002, text: '每年{lv}次，让相邻四格的攻击永久+{11002}。叮，叮，当。' },
  { id: 10901, name: '刚甲', type: enchantment, quality: 2, model: '1_gangjia', effect: 31001, does: enhance, text: '一格部队每战完全挡下{31001}次攻击。擦得亮，照得见怂。' },

  // 墨渊: many, loud, and death is only the beginning
  { id: 20101, name: '宝塔', type: castle, quality: 3, model: '5_zhucheng', tower: { act: 150, speed: 1, range: 100, cri: 0.05, criDam: 500, num: 1, count: 9 }, text: '在你点的地方召来小鬼，每战{count}个。自带锣鼓。' },
  { id: 20201, name: '轰炸者', type: unit, quality: 2, model: '5_hongzha', count: 5, unit: { hp: 60, act: 34, speed: 1, dis: 70, move: 410, cri: 0, kind: 3 }, text: '五人，底子是{body}。冲进敌群炸开，请勿拥抱。' },
  { id: 20301, name: '小鬼', type: unit, quality: 1, model: '5_xiaogui', count: 13, unit: { hp: 42, act: 5, speed: 0.45, move: 360 }, text: '十三个，底子是{body}。加攻击的好东西都给他们。' },
  { id: 20401, name: '大屠杀', type: enchantment, quality: 4, model: '5_fenshao', effect: 39011, does: enhance, text: '一格本族部队倒下时炸开，每层按自己生命的10%伤人。散场也要响。' },
  { id: 20501, name: '牺牲', type: magic, quality: 4, model: '5_xianji', effect: 29001, does: consume, text: '毁掉这一格，让相邻四格升1级。他们会想你的。' },
  { id: 20601, name: '吸血', type: enchantment, quality: 3, model: '5_xixue', effect: 32002, does: enhance, text: '一格部队挨打时，补回所受伤害的{32002}。番茄汁也行。' },
  { id: 20701, name: '绞肉塔', type: tower, quality: 4, model: '5_baoxiang', tower: { act: 80, speed: 0.3, range: 90, several: true, criDam: 500 }, text: '全场都砸得到。每年从相邻部队里吃掉{lv}人，每吃一人攻击+2。' },
  { id: 20801, name: '墓地', type: building, quality: 3, model: '5_jitan', effect: 12002, role: '20201:1', text: '相邻四格的部队倒下后，爬出小鬼替他们打。加班费面议。' },
  { id: 20901, name: '恶魔祭坛', type: building, quality: 5, model: '5_modian', effect: 12002, role: '20301:1', text: '每战召来{lv}个恶魔。本族友军倒得越多，他越来劲。' },

  // 金秤: coins in, coins out, and thieves
  { id: 30101, name: '宫殿', type: castle, quality: 3, model: '4_zhucheng', tower: { act: 1080, speed: 1, range: 100, num: 1, cri: 20, criDam: 100 }, text: '重击你点的那个敌人，首领除外。账单随后寄到。' },
  { id: 30201, name: '信标', type: building, quality: 3, model: '4_juneng', effect: 19081, text: '每年{lv}次，让相邻四格的攻速永久+{19081}。催单专用。' },
  { id: 30301, name: '金库', type: building, quality: 2, model: '4_jinkuang', effect: 13001, text: '每年收{13001}枚金币，每级多收一次。门口写着“没有钱”。' },
  { id: 30401, name: '分发塔', type: tower, quality: 3, model: '4_fenjin', tower: { act: 160, speed: 0.5, dis: toTheMelee, num: 1, cri: 10, criDam: 500 }, text: '用石头砸近处的敌人。你每得1枚金币，它就快1%。' },
  { id: 30501, name: '点金术', type: enchantment, quality: 3, model: '4_qiangjie', effect: 39021, does: enhance, text: '一格部队每击倒一个敌人，每层有3%几率摸到{39021}枚金币。顺手而已。' },
  { id: 30601, name: '抵押', type: magic, quality: 1, model: '4_dianjin', effect: 29011, does: consume, text: '收走一格上的一切，每级换{29011}枚金币。字很小，请细看。' },
  { id: 30701, name: '重金投入', type: magic, quality: 4, model: '4_touzi', effect: 29021, does: enhance, text: '花30枚金币，让一格上的一切全属性+{29021}。钱不够就少加些。' },
  { id: 30801, name: '雇佣兵', type: unit, quality: 2, model: '4_dijing', count: 1, unit: { hp: 340, act: 21, speed: 1, kind: 3 }, text: '每15枚金币来一人，零头也算，每战重新点名，钱只看不花。底子是{body}。' },
  { id: 30901, name: '盗贼', type: unit, quality: 3, model: '4_lueduo', count: 6, unit: { hp: 90, act: 24, speed: 0.8, move: 400, cri: 0.25, criDam: 800, stand: 2 }, text: '六人，底子是{body}。会绕到敌人身后，暴击很疼。' },

  // 星塔: little life, much light
  { id: 40101, name: '堡垒', type: castle, quality: 3, model: '3_zhucheng', tower: { act: 320, speed: 0.4, range: 300, several: true, cri: 10, criDam: 50 }, text: '闪电劈中你点的敌人，再跳向附近五个，一次比一次轻，劈倒谁就停下。' },
  { id: 40201, name: '法师', type: unit, quality: 3, model: '3_puke', count: 3, unit: { hp: 127, act: 40, speed: 0.55, ...shoots, dis: 380, cri: 0, kind: 3 }, text: '三人，底子是{body}。从后排放法术，看书时别叫他。' },
  { id: 40301, name: '术士', type: unit, quality: 3, model: '3_chabei', count: 3, unit: { hp: 165, act: 8, speed: 0.45, range: 120, several: true, stand: 2, kind: 2 }, text: '三人，底子是{body}。每一击都溅到周围的敌人。' },
  { id: 40401, name: '静电', type: enchantment, quality: 2, model: '3_shandian', effect: 32001, does: enhance, text: '一格部队命中时放出小闪电，跳向附近的敌人。别摸门把手。' },
  { id: 40501, name: '献祭', type: magic, quality: 4, model: '3_tunshi', effect: 22001, does: consume, text: '清空一格，换{22001}张附魔卡。旧的不去，新的不来。' },
  { id: 40601, name: '燃烧', type: enchantment, quality: 3, model: '3_zhuoshao', effect: 33001, does: enhance, text: '一格部队每击倒一个敌人，用攻击的{33001}烧到周围。备好红薯。' },
  { id: 40701, name: '萨满', type: unit, quality: 4, model: '3_lazhu', count: 4, unit: { hp: 70, act: 8, speed: 0.27, ...shoots }, text: '四人，底子是{body}。每次出手都治好一名友军，再给他加攻击，直到战斗结束。' },
  { id: 40801, name: '图书馆', type: building, quality: 4, model: '3_shizhen', effect: 12001, text: '每年{lv}次，有{12001.chance}几率给相邻部队的每种附魔加1层，各加一次。建过它，重金投入翻倍，抵押每级多1枚。' },
  { id: 40901, name: '尖塔', type: tower, quality: 2, model: '3_shuijing', tower: { act: 72, speed: 0.4, num: 2, criDam: 500 }, text: '放出治疗光束，在友军间一个接一个地传。' },

  // 青苔: slow to begin, hard to stop
  { id: 50101, name: '树人', type: castle, quality: 3, model: '2_zhucheng', tower: { act: 6, speed: 0.15, range: 140, num: 1, criDam: 100 }, text: '种下一片草地：踩上去敌人疼，友军长肉，直到战斗结束。' },
  { id: 50201, name: '菌丝', type: tower, quality: 3, model: '2_moguta', tower: { act: 42, speed: 0.08, num: 1, cri: 10, criDam: 500, count: 1 }, text: '慢慢长出会射击的小蘑菇，一局里不会枯。' },
  { id: 50301, name: '克隆', type: magic, quality: 4, model: '2_jingxiang', effect: 23001, does: copy, text: '照一格上的部队或建筑，抄出{23001}张手牌。长得一样，脾气也一样。' },
  { id: 50401, name: '精灵', type: unit, quality: 3, model: '2_jingling', count: 5, unit: { hp: 42, act: 15, speed: 0.5, ...shoots, dis: 360, cri: 0.1, kind: 2 }, text: '五人，底子是{body}。从后排专射最虚弱的敌人。' },
  { id: 50501, name: '野猪', type: unit, quality: 2, model: '2_mifeng', count: 3, unit: { hp: 105, act: 12, speed: 0.5, move: 410 }, text: '三头，底子是{body}。会驮着友军冲锋，不接受预约。' },
  { id: 50601, name: '果园', type: tower, quality: 4, model: '2_tengman', tower: { act: 1, speed: 0.12, num: 1, criDam: 500 }, text: '藤蔓缠住敌人，每次{three}个，让他们动不了还一直疼。' },
  { id: 50701, name: '繁衍', type: magic, quality: 4, model: '2_zhufu', effect: 34001, does: enhance, text: '一格部队增加{34001}人。春天来得有点突然。' },
  { id: 50801, name: '森林', type: building, quality: 2, model: '2_yuejing', effect: 16001, text: '每年{lv}次，让相邻四格部队的生命永久+{16001}。慢，但是真长。' },
  { id: 50901, name: '毒药瓶', type: enchantment, quality: 2, model: '2_duping', effect: 35001, does: enhance, text: '一格部队命中时让敌人中毒，越打毒越深。瓶上画着笑脸。' },
];

// Who fights without a card: the demon of the altar (of no kind, so that no army brings him), the dusty kings that end a run, and the visitors of rainbow years.
// The castle's shadow of each people guards the last year; it is as strong as two dozen soldiers and grows with the stage.
export const others = [
  { id: 20301, name: '恶魔', race: 2, levels: 3, kind: 0, hp: 340, act: 20, speed: 0.9 },
  { id: 10901, name: '蒙尘的城主', race: 1, kind: 4, hp: 4200, act: 85, speed: 0.7, move: 200 },
  { id: 20901, name: '干涸的墨影', race: 2, kind: 4, hp: 5700, act: 135, speed: 1, move: 260 },
  { id: 30901, name: '生锈的秤砣', race: 3, kind: 4, hp: 1700, act: 55, speed: 0.5, move: 180 },
  { id: 40901, name: '熄灭的星官', race: 4, kind: 4, hp: 800, act: 45, speed: 0.6, move: 220 },
  { id: 50901, name: '枯死的老树', race: 5, kind: 4, hp: 12000, act: 110, speed: 0.55, move: 160 },
  { id: 100101, name: '史莱姆', race: 10, levels: 3, hp: 140, act: 10, speed: 0.8 },
  { id: 100201, name: '献身羊', race: 10, levels: 3, kind: 2, hp: 280, act: 6, speed: 0.7, move: 280 },
  { id: 100301, name: '巨魔', race: 10, levels: 3, kind: 3, hp: 520, act: 26, speed: 0.5, move: 220 },
];
