// All skills that belong to nobody alone. Ids: 80010 and up heroes' own, 81010 and up their talents (both in
// heroes.mjs), 82k10 and up learnt by heroes of kind k, 83k10 and up offered to them in battle, 84010 and up offered to
// every hero in battle, 84310 and up to soldiers, 84510 followers, 84610 towers, 84710 bonds,
// 84810 forms, 86010 monsters; 86150 and up and 87010 and up stand in fieldSkills.mjs. 85010 to 85990 and 88010 and up are free.
import { skill } from './skillRows.mjs';

// Learnt with a job and carried into battle; the skill books are drawn from these and the heroes' own.
export const learnt = [
  // 步兵
  skill(82110, 'ShieldBash', '盾击', 2, { cd: 8, hit: [1.3, 1.9], range: 4, area: 1, status: ['stun', [1, 2]], chance: [50, 80] }),
  skill(82120, 'HoldTheLine', '站稳了', 2, { cd: 12 }, ['armourUp', [20, 40], { to: 'troop', time: 8 }], ['taunt', 4]),
  skill(82130, 'Whirlwind', '转圈圈', 3, { cd: 9, hit: [1.6, 2.4], range: 4, area: 3, wit: '别学，会晕' }),
  skill(82140, 'Spikes', '别碰我', 2, {}, ['thorns', [8, 20]], ['thornsPlain', [4, 10]]),
  skill(82150, 'Execution', '收尾', 3, { cd: 10, hit: [1.8, 2.7], range: 4 }, ['execute', [5, 15], { to: 'target', time: 2 }]),
  skill(82160, 'SecondWind', '还能打', 4, {}, ['rescue', [2, 4], 25, { on: 'hurt' }], ['healHurt', [8, 16], { on: 'hurt', chance: 25 }]),
  // 骑兵
  skill(82210, 'Charge', '冲锋', 2, { cd: 9, hit: [1.6, 2.4], range: 7, area: 1, status: ['slow', 3, 1] }),
  skill(82220, 'Gallop', '撒开跑', 2, { cd: 12 }, ['speedUp', [15, 35], { to: 'troop', time: 6 }], ['evade', [8, 16], { time: 6 }]),
  skill(82230, 'Trample', '踩过去', 3, { cd: 10, hit: [1.7, 2.5], range: 6, area: 3, status: ['cracked', 5, [10, 25]] }),
  skill(82240, 'Momentum', '刹不住', 2, {}, ['fasterMore', [8, 20]], ['speedUp', [4, 10]]),
  skill(82250, 'Vanguard', '先锋号', 3, { cd: 14 }, ['cavalryAtk', [15, 30], { to: 'allies', time: 8 }], ['hasteUp', [8, 16], { to: 'troop', time: 8 }]),
  skill(82260, 'RideThrough', '一骑当千步', 4, { cd: 11, hit: [2.1, 3.1], range: 8, area: 2 }, ['piercePart', [40, 90], { time: 5 }]),
  // 弓兵
  skill(82310, 'AimedShot', '瞄一下', 2, { cd: 8, hit: [1.8, 2.7], range: 10 }, ['critLess', 5, { to: 'target', time: 4 }]),
  skill(82320, 'Volley', '齐射', 2, { cd: 9, hit: [1.3, 1.9], range: 9, area: 3 }),
  skill(82330, 'HeadStart', '先手', 3, {}, ['dealsMore', [5, 14]], ['reach', [0.3, 1]]),
  skill(82340, 'Quickdraw', '快手', 3, { cd: 13 }, ['hasteUp', [20, 40], { time: 6 }], ['atkUp', [8, 16], { time: 6 }]),
  skill(82350, 'MarkedPrey', '记号笔', 3, {}, ['hitsMore', [6, 14], { to: 'target', on: 'strike', time: 4 }]),
  skill(82360, 'PinningArrow', '钉影子', 4, { cd: 12, hit: [1.9, 2.9], range: 10, area: 1, status: ['entangle', [2, 4]] }, ['root', { to: 'target', time: [2, 4] }]),
  // 飞兵
  skill(82410, 'Swoop', '掠过', 2, { cd: 8, hit: [1.5, 2.3], range: 8 }, ['evade', [10, 20], { time: 4 }]),
  skill(82420, 'FeatherRain', '掉毛', 2, { cd: 9, hit: [1.3, 1.9], range: 8, area: 3, wit: '换季了' }),
  skill(82430, 'TailwindWings', '借个风', 3, { cd: 13 }, ['speedUp', [12, 25], { to: 'heroes', time: 7 }], ['cooldown', 1, 0, { to: 'heroes', time: 7 }]),
  skill(82440, 'OutOfReach', '够不着', 3, {}, ['hitsLess', [5, 12]], ['farHitsLess', [4, 10]]),
  skill(82450, 'Thermal', '上升气流', 3, {}, ['regen', [2, 6], [0.2, 0.5]], ['crit', [1, 3]]),
  skill(82460, 'SkyFall', '天塌了', 4, { cd: 13, hit: [2.2, 3.3], range: 9, area: 4, status: ['stun', 1] }),
  // 法师
  skill(82510, 'Fireball', '火球', 2, { cd: 7, hit: [1.7, 2.5], magic: true, element: 'fire', range: 9, area: 2 }),
  skill(82520, 'IceNeedle', '冰锥', 2, { cd: 8, hit: [1.5, 2.2], magic: true, element: 'water', range: 9, area: 1, status: ['slow', [2, 4], 2] }),
  skill(82530, 'Lightning', '打雷啦', 3, { cd: 9, hit: [2, 3], magic: true, element: 'wind', range: 10, area: 1, status: ['numb', 1], chance: [30, 60] }),
  skill(82540, 'Overheat', '脑子发烫', 3, {}, ['dealsMagicMore', [5, 14]], ['apUp', [4, 10]]),
  skill(82550, 'MagicLeak', '漏魔', 3, {}, ['magicHitsMore', [5, 12], { to: 'target', on: 'anyHit', time: 4 }], ['mdefLess', [2, 6], { to: 'target', on: 'anyHit', time: 4 }]),
  skill(82560, 'Yunshitianjiang', '陨石天降', 4, { cd: 16, hit: [0.6, 0.9], magic: true, element: 'fire', range: 10, rain: true, wit: '带伞没用' }),
  // 牧师
  skill(82610, 'Mend', '吹一吹', 2, { cd: 8, wit: '不疼了' }, ['healAround', 5, [6, 11]]),
  skill(82620, 'Blessing', '摸摸头', 2, { cd: 12 }, ['power', [8, 20], { to: 'heroes', time: 8 }], ['cleanse', { to: 'heroes' }]),
  skill(82630, 'PaperWall', '护身符', 3, { cd: 12 }, ['shieldByMdef', [300, 600], { to: 'heroes', time: 8 }], ['magicHitsLess', [10, 20], { to: 'heroes', time: 8 }]),
  skill(82640, 'Zhiliaozhihuan', '驱尘光环', 3, { aura: 'Zhiliaozhihuan', hit: [0.2, 0.4], magic: true, element: 'light', area: 3 }),
  skill(82650, 'SharedSoup', '大锅汤', 3, { cd: 14 }, ['regenByAtk', [10, 20], { to: 'allies', time: 6 }], ['hpUp', [6, 12], { to: 'allies', time: 10 }]),
  skill(82660, 'GetUp', '起来，还早', 4, { cd: [45, 30] }, ['revive', { to: 'heroes', time: 5 }], ['healLost', [10, 20], { to: 'heroes' }]),
  // 魔物
  skill(82710, 'Scare', '吓你一跳', 2, { cd: 10, hit: [1.2, 1.8], range: 5, area: 2, status: ['fear', [1, 2]] }),
  skill(82720, 'Bite', '咬一口', 2, { cd: 7, hit: [1.6, 2.4], range: 4, wit: '没熟' }, ['healByAtk', [10, 30], [20, 50]]),
  skill(82730, 'Huoyanfengbao', '火苗围身', 3, { aura: 'Huoyanfengbao', hit: [0.2, 0.4], magic: true, element: 'fire', area: 3 }),
  skill(82740, 'BadDeal', '亏本买卖', 3, { cd: 12 }, ['lifeToShield', [15, 25]], ['atkUp', [20, 40], { time: 6 }]),
  skill(82750, 'DarkPuddle', '黑水坑', 3, { cd: 11, hit: [1.6, 2.4], magic: true, element: 'dark', range: 7, area: 3, status: ['crippled', 4, [15, 30]] }),
  skill(82760, 'SoulReceipt', '收条', 4, {}, ['killAtk', 0, [1, 3], { max: 20 }], ['killHeal', [2, 5]]),
  // 野兽
  skill(82810, 'Daxingdanwei', '挡路的树', 2, { levels: 1, aura: 'Daxingdanwei', says: '走过的地方，树木倒下让路', wit: '对不起，树' }),
  skill(82820, 'Claw', '挠', 2, { cd: 7, hit: [1.5, 2.2], range: 4 }, ['bleed', [60, 120], 3, { to: 'target', time: 6 }]),
  skill(82830, 'Guwu', '低吼', 3, { aura: 'Guwu', area: 4, status: ['tired', 2, [6, 14]] }),
  skill(82840, 'Ziyushu', '舔伤口', 3, { aura: 'Ziyushu', base: [6, 14], says: '每秒回复{0}%生命' }),
  skill(82850, 'PackHunt', '一起上', 3, { cd: 14 }, ['atkUp', [12, 24], { to: 'troop', time: 8 }], ['crit', [5, 12], { to: 'troop', time: 8 }]),
  skill(82860, 'GrowBig', '吃太多了', 4, {}, ['giant', 0, [10, 25]], ['hpUp', [8, 15]]),
];

// Offered when a hero of the kind gains a level in battle.
export const career = [
  skill(83110, 'IronSkin', '铁皮', 2, {}, ['defUp', [27, 60]]),
  skill(83120, 'ShieldWall', '盾墙', 3, {}, ['shieldSplash', 2, [20, 50]], ['allHitsLess', [7, 15]]),
  skill(83130, 'Shenfa', '正气', 4, { aura: 'Shenfa', hit: [0.25, 0.45], magic: true, element: 'light', area: 3 }),
  skill(83210, 'Horseshoe', '新蹄铁', 2, {}, ['speedUp', [8, 20]]),
  skill(83220, 'LanceTip', '枪尖', 3, {}, ['piercePart', [18, 38]]),
  skill(83230, 'NeverStop', '一路踩', 4, {}, ['giant', 0, [8, 20]], ['fasterMore', [14, 30]]),
  skill(83310, 'LongBow', '长一截的弓', 2, {}, ['reach', [0.5, 1.5]]),
  skill(83320, 'Ricochet', '两支一起', 3, {}, ['moreTargets', 1, [30, 60], { on: 'attack' }]),
  skill(83330, 'EagleEye', '鹰眼', 4, {}, ['crit', [11, 24]], ['critHurt', [27, 52]]),
  skill(83410, 'HollowBones', '骨头轻', 2, {}, ['evade', [9, 18]]),
  skill(83420, 'Talons', '磨爪子', 3, {}, ['atkUp', [14, 30]], ['againstKind', 5, [10, 25]]),
  skill(83430, 'StormWings', '翅膀带风', 4, {}, ['blastByAtk', 2, [25, 50], { on: 'attack', chance: 25 }]),
  skill(83510, 'ThickBook', '厚书', 2, {}, ['apUp', [14, 30]]),
  skill(83520, 'QuickTongue', '念得快', 3, {}, ['cooldown', 0, [5, 15]]),
  skill(83530, 'ChainReaction', '连锁反应', 4, {}, ['corpseByAp', 3, [40, 90], { to: 'target', on: 'kill', time: 3 }]),
  skill(83540, 'BrokenLens', '碎镜片', 3, {}, ['pierceMagic', [7, 15]], ['pierceMagicPart', [11, 22]]),
  skill(83610, 'Bandage', '绷带', 2, {}, ['healFriend', [9, 18], { on: 'attack' }]),
  skill(83620, 'KindHeart', '心软', 3, {}, ['healingUp', [14, 30], { to: 'heroes' }], ['regen', 0, [0.2, 0.5]]),
  skill(83630, 'Halo', '头顶有光', 4, {}, ['magicHitsLess', [11, 21], { to: 'heroes' }]),
  skill(83710, 'RedInk', '红墨水', 2, {}, ['allsteal', [7, 15]]),
  skill(83720, 'Grudge', '记仇本', 3, {}, ['thornsByHp', [1, 2]], ['atkUp', [9, 18]]),
  skill(83730, 'InkBrothers', '墨点兄弟', 4, {}, ['raiseFallen', 119, [2, 4], 35], ['helpersHp', [9, 18]]),
  skill(83810, 'ThickFur', '毛厚', 2, {}, ['hitsLess', [10, 21]]),
  skill(83820, 'WildBlood', '野性', 3, {}, ['woundedMore', [27, 52]], ['hasteUp', [7, 15]]),
  skill(83830, 'HerdCall', '呼朋唤友', 4, { every: 15 }, ['callMore', 122, [2, 4], 35]),
];

// Offered to every hero in battle.
export const common = [
  skill(84010, 'SharpEdge', '磨刀石', 2, {}, ['atkUp', [11, 22]]),
  skill(84020, 'BigLunch', '多吃一碗', 2, {}, ['hpUp', [14, 30]]),
  skill(84030, 'WarmScarf', '围巾', 2, {}, ['mdefUp', [36, 75]]),
  skill(84040, 'Leather', '补丁甲', 2, {}, ['armourUp', [22, 45]]),
  skill(84050, 'NimbleFingers', '手指操', 2, {}, ['hasteUp', [7, 15]]),
  skill(84060, 'LuckyCoin', '幸运币', 2, {}, ['crit', [5, 14]]),
  skill(84070, 'LightShoes', '轻便鞋', 2, {}, ['speedUp', [5, 15]]),
  skill(84080, 'SweetTea', '甜茶', 3, {}, ['regen', 0, [0.6, 1.4]]),
  skill(84090, 'RustSpray', '锈水', 3, {}, ['armourLess', [5, 12], { to: 'target', on: 'strike', time: 4 }]),
  skill(84110, 'MinersLamp', '矿灯', 3, {}, ['killOre', [2, 6]]),
  skill(84120, 'Stubborn', '嘴硬', 3, {}, ['allHitsLess', [7, 15]]),
  skill(84130, 'BothHands', '左右开弓', 3, {}, ['powerUp', [11, 22]]),
  skill(84140, 'LastCandy', '最后一颗糖', 4, {}, ['healMax', [20, 40], { on: 'nearDie', chance: 40 }]),
  skill(84150, 'Snowball', '越滚越大', 4, {}, ['killHp', 0, [2, 4], { max: 15 }], ['killAtk', 0, [1, 2], { max: 15 }]),
  skill(84160, 'BorrowedTime', '借来的钟', 4, {}, ['resetAll', { on: 'attack', chance: [2, 5] }]),
];

// Offered to all soldiers when their task is done.
export const soldiersInBattle = [
  skill(84310, 'DrillAttack', '操练：挥', 2, {}, ['atkUp', [10, 25]]),
  skill(84320, 'DrillDefend', '操练：挡', 2, {}, ['defUp', [15, 40]]),
  skill(84330, 'DrillRun', '操练：跑', 2, {}, ['speedUp', [8, 20]]),
  skill(84340, 'DoubleRations', '双份口粮', 2, {}, ['hpUp', [12, 30]]),
  skill(84350, 'CottonLining', '棉衬里', 2, {}, ['mdefUp', [15, 40]]),
  skill(84360, 'MarchingSong', '行军歌', 3, {}, ['hasteUp', [6, 15]]),
  skill(84370, 'FieldMedic', '随身药包', 3, {}, ['regen', 0, [0.5, 1.2]]),
  skill(84380, 'SpareSpear', '备用枪头', 3, {}, ['piercePart', [15, 40]], ['pierceMagic', [5, 15]]),
  skill(84390, 'TrophyBag', '战利品袋', 3, {}, ['killHeal', [5, 12]]),
  skill(84400, 'HedgehogRow', '刺猬阵', 3, {}, ['thorns', [10, 25]]),
  skill(84410, 'BigTargets', '专挑大的', 4, {}, ['blastByFoe', 2, [1, 2.5], { on: 'attack', chance: 15 }]),
  skill(84420, 'ForKing', '为了下班', 4, {}, ['dealsAllMore', [8, 20]], ['allsteal', [3, 8]]),
];

// What the player's follower gives to all his heroes, by how fond it is of him.
const kingsHeroes = { whom: '英雄' };
export const followers = [
  skill(84510, 'FollowCat', '暖脚', 2, kingsHeroes, ['hpUp', [3, 10]]),
  skill(84520, 'FollowOwl', '守夜', 2, kingsHeroes, ['crit', [1, 5]]),
  skill(84530, 'FollowFox', '引路', 3, kingsHeroes, ['speedUp', [3, 10]]),
  skill(84540, 'FollowRobot', '上发条', 3, kingsHeroes, ['hasteUp', [2, 8]]),
  skill(84550, 'FollowPanda', '分竹子', 3, kingsHeroes, ['regen', 0, [0.1, 0.5]]),
  skill(84560, 'FollowUnicorn', '许个愿', 4, kingsHeroes, ['apUp', [4, 12]]),
  skill(84570, 'FollowTurtle', '不着急', 3, kingsHeroes, ['armourUp', [4, 14]]),
  skill(84580, 'FollowPhoenix', '小火星', 4, kingsHeroes, ['powerUp', [4, 12]]),
];

// What towers give to the units that may have it, by the tower's level.
export const towers = [
  skill(84610, 'TowerThunder', '雷塔余电', 2, {}, ['strikeAgain', 2, [15, 35], { to: 'target', on: 'strike', chance: 30, time: 2 }]),
  skill(84620, 'TowerVampire', '血塔回响', 2, {}, ['lifesteal', [6, 15]]),
  skill(84630, 'TowerShield', '盾塔庇护', 2, {}, ['shieldByHp', [10, 20], { on: 'hurt', chance: 12 }]),
  skill(84640, 'TowerSpirit', '灵塔低语', 2, {}, ['dealsMagicMore', [8, 20]], ['dealsMore', [5, 12]]),
  skill(84650, 'TowerRelive', '复苏之雨', 3, {}, ['regen', [4, 10], [0.3, 0.8]]),
  skill(84660, 'TowerGiant', '巨人之力', 3, {}, ['giant', 0, [10, 20]], ['hpUp', [8, 18]]),
  skill(84670, 'TowerSplit', '分裂之箭', 3, {}, ['moreTargets', [1, 2], [30, 50], { on: 'attack' }]),
  skill(84680, 'TowerMagic', '魔塔共鸣', 3, {}, ['powerUp', [8, 20]]),
  skill(84690, 'TowerCrit', '弱点洞察', 3, {}, ['crit', [5, 12]], ['critHurt', [10, 25]]),
  skill(84700, 'TowerMirror', '镜塔倒影', 4, {}, ['towerCopies', [1, 3], [30, 50]]),
];

// A hero who has reached the end of a road in its jobs can turn into something else for a while: two forms a kind, one
// for each road.
export const forms = [
  skill(84810, 'StoneStatue', '变石像', 4, { cd: [25, 20], status: ['invincible', [2, 4]], wit: '鸽子来了别动' }),
  skill(84820, 'FullArmour', '变铁罐头', 2, { cd: 16, status: ['hardSkin', 8, [10, 30]] }),
  skill(84830, 'Hurricane', '变一阵风', 2, { cd: 14, status: ['swift', 6, [1, 2]] }, ['evadeAll', [10, 20], { time: 6 }]),
  skill(84840, 'WarHorse', '变战马', 3, { cd: 16, status: ['battleReady', 8, [10, 30]] }),
  skill(84850, 'HundredHands', '变百手', 3, { cd: 18, status: ['frenzy', 6, [30, 60]] }),
  skill(84860, 'Falcon', '变猎鹰', 3, { cd: 16, status: ['fierce', 8, [15, 35]] }, ['reach', 1, { time: 8 }]),
  skill(84870, 'Hummingbird', '变蜂鸟', 4, { cd: 20, status: ['fury', 5, [50, 90]], wit: '看不清翅膀' }),
  skill(84880, 'Cloud', '变一朵云', 2, { cd: 18 }, ['evadeAll', [20, 40], { time: 5 }]),
  skill(84890, 'LivingLamp', '变大灯泡', 3, { cd: 16, status: ['bright', 8, [20, 45]] }),
  skill(84900, 'SpellBlade', '变法剑', 2, { cd: 16, status: ['wisdomBlade', 8, [15, 35]] }),
  skill(84910, 'Guardian', '变守护灵', 3, { cd: 18, status: ['shield', 8, [60, 150], [100, 200]] }),
  skill(84920, 'HeartFire', '变心灯', 4, { cd: 18, status: ['heartFire', 8, [20, 40], [8, 20]] }),
  skill(84930, 'BigDevil', '变大恶魔', 4, { cd: 20, status: ['big', 8, [15, 40]], wit: '裤子没跟着变' }),
  skill(84940, 'ManyShadows', '变一群我', 3, { cd: 22 }, ['copies', [1, 2], [25, 45], { time: 12 }]),
  skill(84950, 'BigBelly', '变大肚皮', 2, { cd: 16, status: ['heavyHand', 8, [2, 6]] }),
  skill(84960, 'WholeForest', '变一片林子', 4, { cd: 24 }, ['callHelp', 123, [2, 4], [35, 45], { time: 15 }]),
];

// For what comes out of the dust: monsters and bosses.
export const dust = [
  skill(86010, 'DustCloud', '扬尘', 1, {}, ['dealsLess', [5, 15], { to: 'target', on: 'strike', time: 3 }], ['dealsMagicLess', [5, 15], { to: 'target', on: 'strike', time: 3 }]),
  skill(86020, 'GreyTouch', '褪色', 1, {}, ['powerLess', [3, 12], { to: 'target', on: 'strike', time: 4 }]),
  skill(86030, 'Forgetting', '遗忘', 1, {}, ['powerLess', [4, 14], { to: 'target', on: 'anyHit', time: 4 }], ['armourLess', [2, 8], { to: 'target', on: 'anyHit', time: 4 }]),
  skill(86040, 'HeavyDust', '积灰', 1, {}, ['hpDown', [4, 10], { to: 'target', on: 'strike', time: 5 }], ['powerDown', [4, 12], { to: 'target', on: 'strike', time: 5 }]),
  skill(86050, 'Cobweb', '蛛网', 1, { cd: 12, hit: 1.2, range: 6, area: 2, status: ['entangle', [2, 3]] }, ['hpLess', [20, 80], { to: 'target', time: 5 }]),
  skill(86060, 'MothWings', '蛾粉', 1, {}, ['apDown', [6, 16], { to: 'target', on: 'strike', time: 4 }], ['mdefDown', [8, 20], { to: 'target', on: 'strike', time: 4 }]),
  skill(86070, 'Splinters', '木刺', 1, {}, ['allHitsMore', [5, 12], { to: 'target', on: 'strike', time: 3 }], ['critHurtLess', [10, 25], { to: 'target', on: 'strike', time: 3 }]),
  skill(86080, 'HardVarnish', '厚漆', 1, {}, ['farSpellsLess', [15, 35]], ['defByLevel', [0.3, 1]]),
  skill(86090, 'PackLeader', '领头', 1, {}, ['infantryAtk', [10, 25], { to: 'allies' }], ['pierceMagic', [4, 15]], ['pierceBothPart', [8, 20]]),
  skill(86100, 'OldGrudge', '旧账', 1, { cd: 10, hit: [1.4, 2], range: 5 }, ['hitsMore', 5, { to: 'target', time: 6 }], ['againstMarked', [15, 35], { time: 6 }]),
  skill(86110, 'RottenLid', '烂盖子', 1, { cd: 14 }, ['shieldByAtk', [300, 800], { time: 8 }], ['deepen', 20, { time: 8 }], ['blastByHp', 3, [3, 8]]),
  skill(86120, 'LastBreath', '最后一口灰', 1, {}, ['corpseByFoe', 3, [4, 10], { to: 'target', on: 'kill', time: 3 }], ['hurryByKill', { to: 'target', on: 'kill', time: 3, about: 86140 }], ['hurryOne', 2, { on: 'cast', chance: 30, about: 86140 }]),
  skill(86130, 'DustStorm', '灰暴', 1, { cd: 15, hit: [1.6, 2.4], magic: true, element: 'earth', range: 8, area: 5, status: ['slow', 3, 1] }),
  skill(86140, 'Slam', '砸', 1, { cd: 12, hit: [1.8, 2.6], range: 5, area: 3, status: ['stun', 1], chance: 60 }),
];

// Skills that do more when they are owned together: what they give, and which they are.
export const bonds = [
  { id: 1, quality: 5, skills: [80060, 80110, 80160], gives: skill(84710, 'BondDawn', '从夜到晨', 1, {}, ['powerUp', 12]) },
  { id: 2, quality: 5, skills: [80260, 80300, 80340, 80380], gives: skill(84712, 'BondLegend', '睡前故事', 1, {}, ['hpUp', 15]) },
  { id: 3, quality: 4, skills: [82510, 82520, 82530], gives: skill(84714, 'BondElements', '冷热不均', 1, {}, ['apUp', 10]) },
  { id: 4, quality: 4, skills: [82110, 82120, 82140], gives: skill(84716, 'BondWall', '一堵好墙', 1, {}, ['armourUp', 12]) },
  { id: 5, quality: 4, skills: [82610, 82620, 82650], gives: skill(84718, 'BondKitchen', '妈妈的味道', 1, {}, ['healingUp', 12, { to: 'heroes' }]) },
  { id: 6, quality: 4, skills: [82710, 82750, 80320], gives: skill(84720, 'BondInk', '白纸黑字', 1, {}, ['allsteal', 6]) },
  { id: 7, quality: 3, skills: [82310, 82320, 82340], gives: skill(84722, 'BondQuiver', '满满一筒', 1, {}, ['hasteUp', 6]) },
  { id: 8, quality: 3, skills: [82210, 82220, 82230], gives: skill(84724, 'BondStable', '马厩早操', 1, {}, ['speedUp', 8]) },
  { id: 9, quality: 3, skills: [82410, 82420, 82430], gives: skill(84726, 'BondSky', '风的朋友', 1, {}, ['evade', 5]) },
  { id: 10, quality: 3, skills: [82820, 82830, 82850], gives: skill(84728, 'BondDen', '一窝的', 1, {}, ['atkUp', 8]) },
];

// The chaos magic's two outcomes, which the battle asks for by these numbers.
export const chaos = [
  skill(116, 'Hundun', '乱成一团', 1, { cd: 10, hit: 1, magic: true, element: 'dark', range: 8, area: 3, status: ['stun', 1] }),
  skill(503, 'HundunRain', '乱掉东西', 1, { cd: 10, hit: 0.6, magic: true, element: 'fire', range: 8, rain: true }),
];
