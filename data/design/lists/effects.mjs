// What skills can do to a fighter, and how it is said: name: [kind, what its values are, text].
// The values go into Modulus1 (f, a plain amount), Modulus2 (p, percent) and Modulus3 (n); {0} is the first of them.
// Where the battle counts in other units than people do, a factor stands behind the letter: f100 is hundredths.
export const effects = {
  // Attributes, up and down, plain and in percent
  hp: [32, 'f', '生命+{0}'], atk: [33, 'f', '攻击+{0}'], ap: [34, 'f', '魔力+{0}'], power: [35, 'f', '攻击与魔力+{0}'],
  def: [36, 'f', '物防+{0}'], mdef: [37, 'f', '魔防+{0}'], armour: [38, 'f', '双防+{0}'], dex: [39, 'f1000', '暴击率+{0}%'], reach: [40, 'f100', '射程+{0}'],
  hpUp: [41, 'p', '生命+{0}%'], atkUp: [42, 'p', '攻击+{0}%'], apUp: [43, 'p', '魔力+{0}%'], powerUp: [44, 'p', '攻击与魔力+{0}%'],
  defUp: [45, 'p', '物防+{0}%'], mdefUp: [46, 'p', '魔防+{0}%'], armourUp: [47, 'p', '双防+{0}%'], dexUp: [48, 'p', '技巧+{0}%'],
  speedUp: [49, 'p', '移速+{0}%'], hasteUp: [50, 'p', '攻击间隔-{0}%'], crit: [51, 'f', '暴击率+{0}%'], critHurt: [52, 'f', '暴击伤害+{0}%'],
  hpLess: [53, 'f', '生命上限-{0}'], atkLess: [54, 'f', '攻击-{0}'], apLess: [55, 'f', '魔力-{0}'], powerLess: [56, 'f', '攻击与魔力-{0}'],
  defLess: [57, 'f', '物防-{0}'], mdefLess: [58, 'f', '魔防-{0}'], armourLess: [59, 'f', '双防-{0}'], reachLess: [60, 'f100', '射程-{0}'],
  hpDown: [61, 'p', '生命上限-{0}%'], atkDown: [62, 'p', '攻击-{0}%'], apDown: [63, 'p', '魔力-{0}%'], powerDown: [64, 'p', '攻击与魔力-{0}%'],
  defDown: [65, 'p', '物防-{0}%'], mdefDown: [66, 'p', '魔防-{0}%'], armourDown: [67, 'p', '双防-{0}%'], speedDown: [68, 'p', '移速-{0}%'],
  hasteDown: [69, 'p', '攻击间隔+{0}%'], critLess: [70, 'f', '暴击率-{0}%'], critHurtLess: [71, 'f', '暴击伤害-{0}%'],
  infantryAtk: [150, 'p', '步兵友军攻击+{0}%'], cavalryAtk: [151, 'p', '骑兵友军攻击+{0}%'], archerAtk: [152, 'p', '弓兵友军攻击+{0}%'],
  defByLevel: [153, 'f', '账号每级物防+{0}'], atkByLevel: [154, 'f', '账号每级攻击+{0}'],

  // Defences ignored
  pierce: [72, 'f', '无视{0}点物防'], pierceMagic: [73, 'f', '无视{0}点魔防'], pierceBoth: [74, 'f', '无视{0}点双防'],
  piercePart: [75, 'p', '无视{0}%物防'], pierceMagicPart: [76, 'p', '无视{0}%魔防'], pierceBothPart: [77, 'p', '无视{0}%双防'],

  // Damage dealt and taken, in percent
  hitsLess: [87, 'p', '受到的物理伤害-{0}%'], magicHitsLess: [88, 'p', '受到的魔法伤害-{0}%'], allHitsLess: [89, 'p', '受到的伤害-{0}%'],
  dealsLess: [90, 'p', '造成的物理伤害-{0}%'], dealsMagicLess: [91, 'p', '造成的魔法伤害-{0}%'], dealsAllLess: [92, 'p', '造成的伤害-{0}%'],
  hitsMore: [123, 'p', '受到的物理伤害+{0}%'], magicHitsMore: [124, 'p', '受到的魔法伤害+{0}%'], allHitsMore: [125, 'p', '受到的伤害+{0}%'],
  dealsMore: [127, 'p', '物理伤害+{0}%'], dealsMagicMore: [128, 'p', '魔法伤害+{0}%'], dealsAllMore: [129, 'p', '造成的伤害+{0}%'],
  farHitsLess: [177, 'p', '受到的远程伤害-{0}%'], farShotsLess: [191, 'p', '受到的远程物理伤害-{0}%'], farSpellsLess: [192, 'p', '受到的远程魔法伤害-{0}%'],
  woundedMore: [121, 'p', '普攻对残血目标最多+{0}%伤害'], fasterMore: [156, 'p', '对比自己慢的目标伤害+{0}%'],
  againstKind: [184, 'fpn', '对{0}伤害+{1}%'], againstMarked: [163, 'fp', '对带印记的目标伤害+{1}%'],

  // Life: taken from others, given back
  lifesteal: [117, 'p', '物理吸血{0}%'], spellsteal: [118, 'p', '魔法吸血{0}%'], allsteal: [119, 'p', '物理与魔法吸血{0}%'],
  healByAtk: [78, 'fp', '回复{0}点与{1}%攻击的生命'], healByAp: [79, 'fp', '回复{0}点与{1}%魔力的生命'],
  healHurt: [113, 'p', '回复所受伤害的{0}%'], healLost: [136, 'p', '回复{0}%已损失生命'], healMax: [195, 'p', '回复{0}%生命'],
  regen: [116, 'fp', '每秒回复{0}点与{1}%生命'], regenByAtk: [143, 'p', '每秒回复{0}%攻击的生命'], regenByAp: [144, 'p', '每秒回复{0}%魔力的生命'],
  healAround: [169, 'fp', '{0}码内友军回复{1}%生命'], healHero: [186, 'p', '为随机英雄回复{0}%魔力的生命'], healFriend: [187, 'p', '为随机友军回复{0}%魔力的生命'],
  giveLife: [138, 'p', '献出{0}%当前生命治疗其他英雄'], healingUp: [175, 'p', '受到的治疗与护盾+{0}%'],
  revive: [148, '', '倒下后立刻复活'], rescue: [115, 'fp', '若生命低于{1}%则无敌{0}秒，每条命一次'],

  // Shields
  shieldByDef: [84, 'p', '获得{0}%物防的护盾'], shieldByMdef: [85, 'p', '获得{0}%魔防的护盾'], shieldByArmour: [86, 'p', '获得{0}%双防的护盾'],
  shieldByAtk: [134, 'p', '获得{0}%攻击的护盾'], shieldByAp: [135, 'p', '获得{0}%魔力的护盾'], shieldByHp: [157, 'p', '获得{0}%生命的护盾'],
  lifeToShield: [137, 'p', '把{0}%当前生命化为护盾'], shieldToLife: [122, '', '结束时护盾化为生命'], shieldDef: [170, 'f', '有护盾时物防+{0}'],
  shieldRegen: [171, 'p', '有护盾时每秒回复{0}%生命'], shieldSplash: [172, 'fp', '有护盾时普攻溅射{0}码，{1}%伤害'], shieldBurst: [155, 'fp', '护盾破碎时对{0}码内敌人造成{1}%物防的伤害'],

  // Thorns, misses and taunts
  thorns: [103, 'p', '反弹{0}%所受伤害'], thornsByHp: [104, 'p', '反弹{0}%自身生命的伤害'], thornsPlain: [105, 'f', '反弹{0}点伤害'], thornsMagic: [167, 'p', '受魔法伤害时反弹{0}%魔防'],
  blind: [120, 'p', '物理命中-{0}%'], evade: [126, 'p', '{0}%几率躲开攻击'], evadeAll: [130, 'p', '{0}%几率躲开攻击'], mirrorShield: [166, 'fpn', '抵挡一击并回复{1}%生命，分身会消失，每条命{2}次'],
  taunt: [139, 'f100', '嘲讽{0}码内敌人'], notice: [193, 'f', '警戒范围+{0}'], backlash: [198, 'fp', '对{3}码内敌人造成{0}点与{1}%攻击的伤害'],
  bristle: [196, 'fpn', '双防+{0}与{1}%，持续{2+1}秒'],

  // Damage around, over time and once more
  blastByAtk: [93, 'fp', '在目标{0}码内造成{1}%攻击的伤害'], blastByAp: [94, 'fp', '在目标{0}码内造成{1}%魔力的伤害'],
  blastByHp: [95, 'fp', '在目标{0}码内造成{1}%自身生命的伤害'], blastByFoe: [96, 'fp', '在目标{0}码内造成其{1}%生命的伤害'],
  corpseByAtk: [97, 'fp', '尸体在{0}码内炸出{1}%攻击的伤害'], corpseByAp: [98, 'fp', '尸体在{0}码内炸出{1}%魔力的伤害'],
  corpseByHp: [99, 'fp', '尸体在{0}码内炸出{1}%自身生命的伤害'], corpseByFoe: [100, 'fp', '尸体在{0}码内炸出其{1}%生命的伤害'],
  bleed: [101, '_pn', '流血，每秒受到它自己{0}%攻击的伤害，共{1+1}次'], wither: [102, '_pn', '枯萎，每秒受到它自己{0}%魔力的伤害，共{1+1}次'], poison: [141, 'f_n', '中毒，每秒{0}点物理伤害，共{1+1}次'],
  stun: [114, '__n', '眩晕{0+1}秒'], strikeAgain: [132, 'fp', '追加{1}%伤害'], backfire: [168, 'p', '受到它自己{0}%魔力的伤害'],
  weakSpot: [197, 'fp', '追加{0}点与{1}%攻击的伤害，目标刚中过技能则翻倍'], moreTargets: [111, 'fp', '额外攻击{0}个目标，{1}%伤害'],
  root: [174, '', '无法移动'], trail: [176, 'fp', '移动时每秒灼伤身边敌人'], cleanse: [173, '', '消除一个减益'],

  // Every kill counts
  killAtk: [106, 'fp', '每次击杀攻击+{1}%，最多{max}次'], killAp: [107, 'fp', '每次击杀魔力+{1}%，最多{max}次'], killHp: [160, 'fp', '每次击杀生命+{1}%，最多{max}次'],
  killArmour: [194, 'p', '每次击杀双防+{0}%，最多+{max}%'], killHeal: [161, 'p', '每次击杀回复{0}%生命'], killOre: [159, 'f', '每次击杀获得{0}矿石'], hitOre: [185, 'fp', '攻击时{1}%几率获得{0}矿石'],

  // Skills that help skills
  castAp: [162, 'p', '魔力+{0}%，最多{max}次'], strikeHaste: [165, 'f10', '攻击间隔-{0}秒，最多{max}次'], cooldown: [140, 'fp', '所有技能冷却-{0}秒与{1}%'],
  resetOne: [133, '', '刷新【{skill}】'], resetAll: [149, '', '刷新所有技能'], hurryOne: [108, 'f', '【{skill}】冷却-{0}秒'], hurryByKill: [178, '', '死于【{skill}】则其冷却-1秒'],
  widen: [109, 'fp', '【{skill}】范围+{1}%'], strengthen: [110, 'p', '【{skill}】效果+{0}%'], deepen: [112, 'p', '本技能的护盾+{0}%'],
  castAgain: [142, 'fp', '【{skill}】多施放{0}次，每次{1}%伤害'], execute: [145, 'p', '【{skill}】有{0}%几率直接击倒目标'],

  // Helpers on the field
  giant: [146, 'fp', '体型+{1}%，移动时踩伤身边敌人'], towerCopies: [147, 'fp', '镜塔照出{0}名英雄的分身，继承{1}%属性'], copies: [181, 'fp', '召出{0}个分身，继承{1}%属性'],
  raiseFallen: [179, 'fpn', '击杀时召唤{unit}，最多{1}个，继承{2}%属性'], callHelp: [180, 'fpn', '召唤{unit}，最多{1}个，继承{2}%属性'], callMore: [183, 'fpn', '召唤{unit}，最多{1}个，继承{2}%属性'],
  helpersHp: [182, 'f', '账号每级召唤物生命+{0}'], lendAp: [188, '_p', '随机一名英雄魔力+{0}%'], lendAtk: [189, '_p', '全体士兵攻击+{0}%'], lendDef: [190, '_p', '全体士兵物防+{0}%'],
};

// Statuses that an active skill leaves on those it hits, or on its caster: name: [kind, text]. {0} and {1} are its amounts.
export const statuses = {
  invincible: [2, '无敌'], stun: [3, '眩晕'], battleReady: [4, '攻击与物防+{0}'], silence: [5, '沉默'], hardSkin: [6, '物防+{0}'], slow: [7, '移速-{0}'],
  bright: [8, '魔力+{0}%'], swift: [10, '移速+{0}'], fierce: [11, '攻击+{0}%'], shortSight: [12, '射程-{0}'], wisdomBlade: [13, '攻击增加自身魔力的{0}%'], tired: [14, '攻击-{0}%'],
  entangle: [15, '缠绕'], cracked: [16, '物防-{0}%'], frenzy: [17, '攻速+{0}%'], fear: [18, '恐惧'], charm: [19, '魅惑'], numb: [23, '麻痹'],
  fury: [24, '攻速+{0}%'], heavyHand: [25, '攻击增加自身生命的{0}%'], crippled: [26, '攻速-{0}%'], weak: [27, '攻击-{0}%'], big: [28, '巨大化，攻击+{0}'],
  heartFire: [29, '攻击+{0}%，物防+{1}'], mindControl: [30, '倒戈'], shield: [31, '获得{0}点与{1}%魔力的护盾'],
};
