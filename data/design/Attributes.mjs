// What every kind of stat is called. Type 1 is a plain number, type 2 a percentage (Attdesc keeps tenths of it).
import { kindNames } from './lists/skillRows.mjs';
import soldiers from './lists/soldiers.mjs';

const row = (Attributeid, type, Desc, more) => ({ Attributeid, type, Desc, ...more });
const list = (first, text) => text.split(' ').map((entry, i) => row(first + i, entry.endsWith('%') ? 2 : 1, entry.replace(/%$/, '')));

const heroes = list(1, '生命 攻击 物防 魔力 移速 射程 攻速 物免% 普攻增伤% 魔免% 法术增伤% 暴击% 暴伤% 吸血 物穿 韧性 魔穿 闪避% 命中% 反伤 真实伤害 士兵生命 士兵攻击 士兵物防 英雄生命恢复 士兵生命恢复 魔防 技巧 士兵魔攻 士兵魔防 '
  + '生命% 物攻% 物防% 魔攻% 魔防% 士兵生命百分比% 士兵攻击百分比% 士兵防御百分比% 士兵魔防百分比% 士兵魔力百分比%');

// Blocks of ten, one a kind of soldier: life, attack, defence, magic defence and magic power, plain and in percent.
// The first kind's last one counts as plain; nothing raises it.
const kinds = [1, 2, 3, 4, 6, 5, 8, 7].flatMap((kind, block) => ['生命', '攻击', '物防', '魔防', '魔力'].flatMap((stat, i) => [0, 5].map((step) =>
  row(101 + 10 * block + i + step, step && (block || i < 4) ? 2 : 1, kindNames[kind] + stat, { TypeHero: kind })))).sort((a, b) => a.Attributeid - b.Attributeid);

// Each of the 24 soldiers by itself: all its stats, and three of them alone. The first row is the first soldier's life.
const nameOf = (id) => soldiers.find(({ ID }) => ID === id)?.Name ?? `${kindNames[Math.ceil((id - 100) / 3)]}士兵`;
const ids = Array.from({ length: 24 }, (_, i) => 101 + i);
const oneSoldier = [
  row(1001, 2, `${nameOf(101)}生命`, { SoldierId: 101, type1: 1 }),
  ...ids.map((id, i) => row(1002 + i, 2, `${nameOf(id)}全属性`, { SoldierId: id, type1: 5 })),
  ...ids.flatMap((id, i) => [['物防', 3], ['攻击', 2], ['魔防', 4]].map(([stat, type1], k) => row(10001 + 3 * i + k, 2, nameOf(id) + stat, { SoldierId: id, type1 }))),
];

const Scienceatt = list(101, '初始金币增加 每秒金币增加 建造速度增加%% 建造消费减少 每存活一个英雄，每秒金币增加 基地物防增加 基地减少固定受伤 基地减少百分比受伤% 基地血量增加 基地回血增加 士兵购买消费减少 士兵复活时间减少% '
  + '士兵魔防增加%% 士兵物防增加%% 士兵双防增加%% 士兵生命增加 士兵回血增加 士兵攻击增加%% 士兵造成伤害增加%% 英雄初始携带士兵上限增加 英雄攻击增加 英雄生命增加 英雄物防增加 英雄魔防增加 英雄初始携带士兵数量增加 '
  + '英雄双防，攻击增加 英雄回血增加 英雄移速增加% 英雄攻速增加% 英雄死亡时概率立刻复活% 击杀怪物额外获得金矿 士兵增加固定攻击力 士兵增加固定物防 士兵增加固定魔防 英雄增加固定攻击与魔防');

export default { Attdesc: [...heroes, ...kinds, ...oneSoldier], Scienceatt };
