// The three copies, which fill up what runs short: gold, tech points, and what equipment is made of. Ids from 1101, 1201
// and 1301; each is a stage and a map too.
export const copies = [
  { type: 1, id: 1101, key: 'gold', name: '存钱罐大劫案', levelType: 11, ground: 'Sand', picture: 'copy_gold', energy: 12, unlock: 14 },
  { type: 2, id: 1201, key: 'tech', name: '课本造反', levelType: 12, ground: 'Stone', picture: 'copy_tech', energy: 12, unlock: 17 },
  { type: 3, id: 1301, key: 'equip', name: '离家出走的盔甲', levelType: 13, ground: 'Fog', picture: 'copy_equip', energy: 12, unlock: 20 },
];

// Their ten difficulties: the account level each asks for, and the main-line stage whose strength it has.
export const copySteps = [[5, 5], [10, 10], [15, 18], [20, 25], [26, 32], [32, 40], [39, 50], [46, 58], [54, 68], [62, 78]].map(([level, stage]) => ({ level, stage }));
