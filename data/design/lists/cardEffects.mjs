// How much every card, law, privilege and prophecy of the card battle does. Texts name a number by its effect: "{40011}"
// in a description becomes "10%", so that what is said and what happens can't drift apart.

// Plain numbers: coins, units, cards, hits.
const plain = {
  // cards and buildings
  11001: 1, 12002: 1, 13001: 5, 21001: 1, 22001: 3, 23001: 1, 29001: 1, 29011: 30, 31001: 1, 32001: 1, 34001: 9, 35001: 1, 39011: 1, 39021: 10,
  // laws
  50011: 2, 50021: 3, 50031: 1, 50051: 9, 50101: 99, 50111: 1, 50121: 1, 50161: 2, 50191: 1, 50201: 100, 50211: 1, 50241: 2, 50251: 9, 50261: 1, 50311: 3, 50321: 1, 50341: 3,
  50361: 1, 50391: 1, 50401: 1, 50411: 1, 50421: 1, 50431: 1, 50441: 1, 50451: 1, 50461: 1, 50471: 1, 50481: 1, 50491: 1, 50501: 3, 50511: 1, 50521: 1, 50531: 1, 50541: 3, 50551: 10, 50561: 3,
  // privileges
  40013: 3, 40014: 1, 40017: 1, 40018: 1, 40019: 3, 40023: 1, 40024: 1, 40029: 1, 40031: 1, 40033: 50, 40036: 10, 40037: 1, 40038: 1, 40039: 30, 40041: 1, 40042: 1, 40044: 1, 40045: 1,
  40049: 5, 40051: 1, 40052: 3, 40056: 1, 40061: 1, 40102: 5, 40103: 3, 40104: 1, 40109: 1, 40112: 1, 40113: 1, 40114: 1, 40115: 2,
  // prophecies
  60011: 1, 60041: 1, 60051: 1,
  // levels of a card: attack, life, units, targets, a free level
  70001: 5, 70002: 10, 70003: 15, 70004: 20, 70006: 5, 70007: 10, 70008: 15, 70009: 20, 70019: 1, 70020: 2, 70021: 3, 70022: 1, 70044: 1,
};

// Percentages.
const percent = {
  // Buildings give this every year and for good, so it is little.
  11002: 2, 11003: 2, 16001: 3, 19081: 2,
  29021: 15, 32002: 25, 33001: 50,
  50041: 30, 50061: 100, 50071: 50, 50081: 30, 50091: 100, 50131: 50, 50141: 20, 50151: 100, 50171: 10, 50181: 100, 50221: 300, 50231: 50, 50271: 100, 50281: 100, 50291: 20, 50301: 100,
  50331: 100, 50351: 100, 50371: 100, 50381: 100, 502021: 100,
  40011: 10, 40012: 10, 40015: 20, 40016: 10, 40021: 10, 40022: 10, 40025: 20, 40026: 20, 40027: 20, 40028: 5, 40032: 20, 40034: 10, 40035: 2, 40043: 5, 40046: 10, 40047: 20, 40048: 10,
  40053: 10, 40054: 10, 40055: 10, 40101: 200, 40105: 5, 40106: 5, 40107: 10, 40108: 10, 40110: 10, 40111: 20,
  60021: 900, 60031: 200,
  70005: 20, 70011: 5, 70012: 10, 70013: 15, 70014: 20,
};

// From level to level a building or spell has a better chance to act once more, or twice, or three times.
const again = [[10, 1], [15, 1], [20, 1], [25, 1], [20, 2], [25, 2], [30, 2], [35, 2], [40, 2], [40, 3]];
// 万能卡 and 牺牲 raise what has three levels, where a third time finds nothing more to raise: from level 5 on their chance
// alone gets better.
const onceAgain = [30, 35, 40, 45, 50, 60];

const more = {
  12001: { Force: 50, Force_1: 50, ValueType: 1, Value: 1 }, // the library's chance each year
  40014: { RoleLv: '10601' }, 40024: { RoleLv: '20301' }, 40037: { RoleLv: '30301' }, 40056: { RoleLv: '50801' }, // the card it brings
};
// Enchantments are for units.
for (const id of [31001, 32001, 32002, 33001, 35001, 39011, 39021]) more[id] = { TargetType: '1' };
for (const first of [70024, 70034]) again.forEach(([chance, times], i) => { more[first + i] = { Force_1: chance, ValueType: 1, Value: times }; });
onceAgain.forEach((chance, i) => { more[70051 + i] = { Force_1: chance, ValueType: 1, Value: 1 }; });

const rows = {};
for (const [values, ValueType] of [[plain, 1], [percent, 2]]) for (const [id, Value] of Object.entries(values)) rows[id] = { ValueType, Value };
for (const [id, columns] of Object.entries(more)) rows[id] = { ...rows[id], ...columns };

export const effects = Object.entries(rows).map(([id, columns]) => ({ SkillId: Number(id), EffectId: id, ...columns }));

export const say = (text) => text.replace(/\{(\d+)(\.chance)?\}/g, (_, id, chance) => {
  if (!rows[id]) throw new Error(`a text names effect ${id}, which there is not: ${text}`);
  return chance ? `${rows[id].Force_1}%` : rows[id].ValueType === 2 ? `${rows[id].Value}%` : String(rows[id].Value);
});
