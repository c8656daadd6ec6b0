// All skills, the buffs that they give, and the bonds between them. Skills are written in lists/; other lists join by a
// line in `groups`, at its end, so that the buffs before them keep their numbers.
import { equipmentSkills } from './lists/equipmentSkills.mjs';
import { fieldSkills, traits, winds } from './lists/fieldSkills.mjs';
import heroes, { poolOf } from './lists/heroes.mjs';
import { bonds, career, chaos, common, dust, followers, forms, learnt, soldiersInBattle, towers } from './lists/skills.mjs';
import { expand } from './lists/skillRows.mjs';

// What `Type` says: where a skill is found. 3, 4 and 7 are offered in battle.
const own = 1, talent = 2, anyHero = 3, oneKind = 4, soldier = 7, hidden = 8;
// `PoolKind`: the shelf that a skill's book stands on.
const shelves = { warrior: 1, mage: 2, leader: 3, form: 4 };
const shelfOfKind = (id) => poolOf(Math.floor((id % 1000) / 100));

const groups = [
  [heroes.map((hero) => hero.skill), { Type: own, levels: 5 }, (id) => poolOf(heroes.find((hero) => hero.skill.id === id).kind)],
  [heroes.map((hero) => hero.talent), { Type: talent, levels: 6 }],
  [learnt, { Type: own, levels: 5 }, shelfOfKind],
  [career, { Type: oneKind, levels: 3 }, shelfOfKind],
  [common, { Type: anyHero, levels: 3 }, () => shelves.warrior],
  [soldiersInBattle, { Type: soldier, levels: 3 }, () => shelves.leader],
  [forms, { Type: own, levels: 5 }, () => shelves.form],
  [followers, { Type: hidden, levels: 5 }],
  [towers, { Type: hidden, levels: 3 }],
  [bonds.map(({ gives }) => gives), { Type: hidden, levels: 1 }],
  [chaos, { Type: hidden, levels: 1 }],
  [dust, { Type: hidden, levels: 3 }],
  [fieldSkills, { Type: hidden, levels: 3 }],
  [equipmentSkills, { Type: hidden, levels: 3 }],
  [winds.flat(), { Type: hidden, levels: 1 }],
  [traits, { Type: hidden, levels: 1 }],
];
const names = groups.flatMap(([skills]) => skills);

const Skills = [], Buff = [];
for (const [skills, common, shelf] of groups) {
  const { rows, buffRows } = expand(skills, { ...common, firstBuff: 1001 + Buff.length, names });
  Skills.push(...rows.map((row) => (shelf ? { ...row, PoolKind: shelf(row.skillid) } : row)));
  Buff.push(...buffRows);
}
if (Buff.at(-1).ID >= 3000) throw new Error('the buffs of skills run into those of others, which begin at 3001');

const SkillGroup = bonds.map(({ id, quality, skills, gives }) => (
  { ID: id, DoSkill: gives.id, Name: gives.name, Quality: quality, Icon: gives.icon, SkillNum: skills.length, SkillChild: skills.join('+') }));

export default { Skills, Buff, SkillGroup };
