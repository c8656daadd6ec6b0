// How equipment is rolled, levelled and enchanted. The pieces themselves are items, see Items.mjs.
import { equipmentShare, heroBase, heroGrowth, maxLevel } from './curves.mjs';
import { classes, equipment, materials, slots } from './lists/equipment.mjs';
import { equipmentSkills } from './lists/equipmentSkills.mjs';

const qualities = [1, 2, 3, 4];

// Whatever is rolled helps whoever may wear the piece, so nothing here is for blows or for magic alone: attack gives
// magic power too to those who strike with it. First stats that grow with the level of the piece, then those in percent
// (tenths of it), least and most by quality.
const flat = { 1: heroBase.HP, 2: heroBase.Atk, 3: heroBase.Def, 27: heroBase.Mdef, 28: heroBase.Dex };
const small = [[10, 15], [15, 22], [22, 32], [32, 45]], large = [[15, 25], [25, 40], [40, 60], [60, 90]];
const percent = { 8: small, 9: large, 12: small, 13: large, 18: small, 31: large, 33: large, 35: large };

const range = (least, most) => `${Math.round(10 * least)}:${Math.round(10 * most)}`; // tables hold tenths
const Equipatt = materials.flatMap(({ level }, step) => {
  const row = (type, ranges) => ({ Id: 1000 + 100 * step + Number(type), Equiplv: level, Type: Number(type), ...Object.fromEntries(ranges.map((text, i) => [`Attributes${i + 1}`, text])) });
  return [
    ...Object.entries(flat).map(([type, base]) => row(type, equipmentShare.map((share) => {
      const value = base * (1 + heroGrowth * level) * share;
      return range(Math.max(1, 0.8 * value), Math.max(1, 1.2 * value));
    }))),
    ...Object.entries(percent).map(([type, ranges]) => row(type, ranges.map(([least, most]) => range(least, most)))),
  ];
});

// Better pieces carry a skill more often, and a better one; its level follows the material.
const Equipskill = materials.flatMap(({ level }, step) => Object.values(slots).map((slot) => {
  const ofSlot = equipmentSkills.slice(3 * [3, 4, 5, 2].indexOf(slot)).slice(0, 3).map(({ id }) => id + Math.floor(step / 3));
  return { Id: 10 * (step + 1) + slot, Equiplv: level, Type: slot, Probability1: 0, Probability2: 150, Probability3: 400, Probability4: 1000,
    Skill1: '0', Skill2: String(ofSlot[0]), Skill3: ofSlot.slice(0, 2).join('|'), Skill4: ofSlot.join('|') };
}));

// Levels of a piece: experience to the next, and what its next star costs.
const EquipLv = Array.from({ length: maxLevel }, (_, i) => i + 1).flatMap((Lv) => qualities.map((Quality) => (
  { ID: 10 * Lv + Quality, Lv, LvMax: maxLevel, Quality, Star: Math.ceil(Lv / 20), SkillLv: Math.min(3, Math.ceil(Lv / 27)), Exp: 20 * Lv * Quality, Maxexp: 10 * Lv * (Lv + 1) * Quality,
    StarCast: `10201:${Quality * Math.ceil(Lv / 10)}|12:${200 * Lv * Quality}` })));

// What each slot is made for, in shares of a rolled stat; the classes lean to life, blows and magic.
const leaning = { 1: [1.3, 1, 0.5, 1.3, 1, 0.8], 2: [1, 1.3, 0.6, 0.9, 0.9, 1.4], 3: [0.8, 0.5, 1.4, 0.7, 1.3, 1] };
const purpose = { 2: [0.5, 0.4, 0.4, 0, 0.6, 1], 3: [0, 1, 1, 0, 0, 0.4], 4: [1, 0, 0, 1, 0.6, 0], 5: [0.6, 0, 0, 0.6, 0.6, 0.8] };
const EquipAdd = qualities.flatMap((Quality) => Object.values(slots).flatMap((Type) => Object.values(classes).map((TypeHero) => {
  const stats = ['HP', 'Atk', 'Ap', 'Def', 'Mdef', 'Dex'], columns = ['Hp', 'Atk', 'Apk', 'Pdef', 'Mdef', 'Tec'];
  const row = { ID: 100 * Quality + 10 * Type + TypeHero, Quality, Type, TypeHero };
  stats.forEach((stat, i) => {
    const value = heroBase[stat] * equipmentShare[Quality - 1] * leaning[TypeHero][i] * purpose[Type][i];
    row[columns[i]] = Math.round(10 * value) / 10;
    row[`${columns[i]}up`] = Math.round(100 * value * heroGrowth) / 100;
  });
  return { ...row, Coldcast: 100 * Quality };
})));

// Enchantments: a piece belongs to a set and has a few lines of it; two and four worn pieces of a set add a little more.
const sets = [
  ['fire', '炉火', 9, 30, 9, 60], ['storm', '雷雨', 12, 30, 13, 80], ['frost', '霜花', 35, 40, 8, 30], ['forest', '林荫', 31, 40, 31, 60], ['sea', '潮声', 9, 30, 35, 60],
  ['night', '守夜', 18, 20, 12, 40], ['soul', '旧影', 13, 40, 13, 100], ['stone', '磐石', 33, 40, 8, 40], ['wind', '穿堂风', 18, 20, 9, 60], ['sun', '晒被子', 31, 30, 33, 60],
];
const named = { 8: '物免', 9: '普攻增伤', 12: '暴击', 13: '暴伤', 18: '闪避', 31: '生命', 33: '物防', 35: '魔防' };
const says = (type, value) => `${named[type]}+${value / 10}%`;
const grades = [
  { lines: '1:2', cost: '10201:6|12:1000', lock: '11001:10' },
  { lines: '2:3', cost: '10201:15|15001:1|12:4000', lock: '11001:30' },
  { lines: '3:3', cost: '10201:30|15002:1|12:12000', lock: '11001:80' },
];
const EquipEnchant = grades.flatMap(({ lines, cost, lock }, grade) => sets.map(([icon, name, type2, value2, type4, value4], i) => (
  { id: 100 * (grade + 1) + i + 1, Enchantid: i + 1, Enchanttype: grade + 1, Icon: icon, Name: name, Attnum: lines, Setattribute1: `${type2}|${value2}`, Condition1: 2,
    Desc1: `2件：${says(type2, value2)}`, Setattribute2: `${type4}|${value4}`, Condition2: 4, Desc2: `4件：${says(type4, value4)}`, Consume: cost, Econsume: lock })));

// Weapons roll blows, clothes roll armour; the rarer a line, the more it is worth.
const rolls = { 2: { 9: 100, 12: 80, 13: 80, 31: 100, 35: 60 }, 3: { 9: 100, 12: 60, 13: 60, 31: 60 }, 4: { 31: 100, 33: 100, 35: 100, 8: 60 }, 5: { 18: 60, 31: 100, 33: 80, 35: 80, 12: 40 } };
const EquipNewRand = Object.entries(rolls).flatMap(([slot, stats]) => Object.entries(stats).map(([type, Qzhong]) => {
  const of = percent[type];
  return { Randid: 100 * slot + Number(type), Equiptype: Number(slot), Type: Number(type), Qzhong, Attinterval1: of[0].join(':'), Attinterval2: `${of[0][1]}:${of[1][1]}`, Attinterval3: `${of[1][1]}:${of[2][1]}`, Xishu: 10, Numvalue: 10 };
}));

// Equipment boxes: their pieces by quality, and the plain stats that they show.
const boxes = [['纸箱', 'chest', 200, '60|30|9|1'], ['木匣', 'chest', 400, '20|50|25|5'], ['百宝箱', 'chestOpen', 800, '0|30|50|20']];
const BoxReward = boxes.map(([boxName, Icon, Price, EquipPercent], i) => ({ BoxId: i + 1, boxName, Icon, Price, BoxPercent: 100, EquipPercent, StarPercent: '70|20|10', BoxExp: 10 * (i + 1) }));
const EquipRand = Object.entries(flat).map(([type, base], i) => ({ RandId: i + 1, Type: Number(type),
  ...Object.fromEntries([10, 20, 30, 40, 50].map((level) => [`Lv${level}`, Math.max(1, Math.round(base * (1 + heroGrowth * level) * equipmentShare[1]))])), XiShu: 10, NumValue: 10 }));

// What drops together: for each material, all pieces of one quality. Number 11 is paper of quality 1, 94 stars of quality 4.
const Droppool = materials.flatMap((_, step) => qualities.map((quality) => (
  { Id: 10 * (step + 1) + quality, Reward: Object.values(classes).flatMap((type) => Object.values(slots).map((slot) => equipment(step, type, slot, quality))).join('|') })));

export default { Equipatt, Equipskill, EquipLv, EquipAdd, EquipEnchant, EquipNewRand, BoxReward, EquipRand, Droppool };
