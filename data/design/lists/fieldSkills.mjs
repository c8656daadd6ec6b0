// What soldiers are by nature, and what monsters and hired troops can do. Ids: 86150 and up what they do, 87010 and up
// what they are; lists/skills.mjs has the others.
import { kindNames, skill } from './skillRows.mjs';

// Soldiers' talents tell what their rows and the battle's rules do anyway, so they change nothing themselves; only
// monsters' advantage over priests is a skill's work.
const trait = (id, icon, name, says) => skill(id, icon, name, 2, { says });
const beats = { 1: [8, 'KindMelee', '打虎班'], 2: [1, 'KindRider', '居高临下'], 3: [4, 'KindArcher', '专打天上'], 4: [5, 'KindFlyer', '抢走帽子'], 5: [3, 'KindMage', '点着箭羽'],
  6: [7, 'KindPriest', '对症下药'], 8: [2, 'KindBeast', '吓马'] };
export const traits = [
  ...Object.entries(beats).map(([kind, [other, icon, name]]) => trait(87000 + 10 * kind, icon, name, `对${kindNames[other]}伤害+20%`)),
  skill(87070, 'KindFiend', '不听唠叨', 2, {}, ['againstKind', 6, 20]),
  trait(87110, 'GroundOnly', '脚踏实地', '打不到飞兵'),
  trait(87120, 'MagicBlows', '动嘴不动手', '普攻是魔法伤害，无视物防'),
  trait(87130, 'HighUp', '高高在上', '一部分地面部队打不到它'),
];

const onTarget = { to: 'target', on: 'strike' };
export const fieldSkills = [
  skill(86150, 'Venom', '毒刺', 2, {}, ['bleed', [50, 110], 2, { ...onTarget, chance: 40, time: 4 }]),
  skill(86160, 'QuickFeet', '脚底抹油', 2, {}, ['evade', [8, 20]], ['speedUp', [5, 15]]),
  skill(86170, 'IntoTheShell', '缩进壳里', 2, { cd: 14, wit: '有人在家' }, ['shieldByHp', [12, 24], { time: 8 }]),
  skill(86180, 'Bristles', '浑身是刺', 2, {}, ['thorns', [12, 30]]),
  skill(86190, 'OilPaper', '油纸外套', 3, {}, ['magicHitsLess', [20, 45]]),
  skill(86200, 'InkSpit', '吐墨', 2, { cd: 10, hit: [1.2, 1.8], range: 7, area: 2 }, ['blind', [12, 25], { to: 'target', time: 4 }]),
  skill(86210, 'ColdBreath', '哈冷气', 2, { cd: 11, hit: [1.1, 1.6], magic: true, element: 'water', range: 6, area: 2, status: ['slow', [2, 4], 1] }),
  skill(86220, 'Lullaby', '哄睡', 3, { cd: 16, hit: [0.6, 1], magic: true, element: 'light', range: 7, area: 1, status: ['stun', [1, 2]], wit: '很久没人唱了' }),
  skill(86230, 'HotSoup', '热汤', 2, { cd: 9 }, ['healAround', 5, [4, 9]]),
  skill(86240, 'GrowBack', '长回来', 2, {}, ['regen', 0, [0.2, 0.5]]),
  skill(86250, 'FlyingSparks', '火星四溅', 2, { cd: 9, hit: [1.3, 1.9], magic: true, element: 'fire', range: 7, area: 2 }),
  skill(86260, 'WoundUp', '上紧发条', 2, { cd: 14, status: ['frenzy', 6, [20, 45]] }),
  skill(86270, 'SharpEnds', '剪个口子', 3, {}, ['piercePart', [15, 40]]),
  skill(86280, 'Magnet', '都过来', 3, { cd: 15, wit: '口袋里有钥匙的站远点' }, ['taunt', 5], ['hitsLess', [15, 30], { time: 5 }]),
  skill(86290, 'RallyCry', '带头喊', 2, { cd: 15 }, ['atkUp', [10, 20], { to: 'allies', time: 7 }]),
  skill(86300, 'NotYet', '还没完', 3, {}, ['rescue', [2, 4], 30, { on: 'hurt' }]),
  skill(86310, 'DrinkColour', '吸颜色', 3, {}, ['lifesteal', [10, 30]]),
  skill(86320, 'Dazzle', '晃眼', 3, {}, ['evadeAll', [8, 18]]),
  skill(86330, 'LightsOut', '关灯', 4, { cd: 14, hit: [1.3, 1.9], magic: true, element: 'dark', range: 8, area: 4, status: ['silence', [1, 2]], wit: '谁碰的开关' }),
  skill(86340, 'Stomp', '跺脚', 3, { cd: 12, hit: [1.5, 2.1], range: 5, area: 4, status: ['slow', 3, 1] }),
  skill(86350, 'NewYearRoar', '除夕一吼', 4, { cd: 15, hit: [1.2, 1.8], range: 7, area: 5, status: ['fear', [1, 2]], wit: '怕红，怕响，怕亲戚' }),
  skill(86360, 'ShortTemper', '越打越急', 2, {}, ['woundedMore', [15, 40]], ['hasteUp', [4, 10]]),
  skill(86370, 'SweepUp', '一扫而空', 4, { cd: 13, hit: [1.7, 2.4], range: 6, area: 4, status: ['numb', 1] }),
];

// The wind of the day in the endless tower and in raids: it blows for the monsters. One of each list.
const wind = (id, icon, name, ...buffs) => skill(id, icon, name, 2, {}, ...buffs);
export const winds = [
  [wind(87210, 'WindRage', '东风：发脾气', ['atkUp', 15]), wind(87212, 'WindCrit', '东风：瞄得准', ['crit', 12]), wind(87214, 'WindHaste', '东风：赶时间', ['hasteUp', 12]), wind(87216, 'WindThirst', '东风：口渴', ['lifesteal', 15]), wind(87218, 'WindSharp', '东风：磨过牙', ['piercePart', 25])],
  [wind(87230, 'WindFat', '西风：吃饱了', ['hpUp', 25]), wind(87232, 'WindThick', '西风：穿棉袄', ['hitsLess', 18]), wind(87234, 'WindOil', '西风：披油纸', ['magicHitsLess', 18]), wind(87236, 'WindGrow', '西风：长得快', ['regen', 0, 0.8]), wind(87238, 'WindSpikes', '西风：长了刺', ['thorns', 15])],
  [wind(87250, 'WindRun', '北风：脚底凉', ['speedUp', 20]), wind(87252, 'WindDodge', '北风：站不稳', ['evade', 12]), wind(87254, 'WindFlash', '北风：晃眼睛', ['evadeAll', 8]), wind(87256, 'WindCloud', '北风：大雾', ['farHitsLess', 20]), wind(87258, 'WindGrit', '北风：嘴硬', ['allHitsLess', 10])],
];
