// How maps are put together: side areas across, and how many of the places below lie between the player's base and the
// boss in the opposite corner. `beside` names places that lie right next to the base.
const map = (side, res, neutral, enemy, more) => ({ side, res, neutral, enemy, boss: 1, ...more });

export const layouts = {
  first: map(2, 1, 0, 1, { beside: ['orchard', 'outpost'] }), // one orchard, one handful of enemies, one captain
  path: map(2, 1, 0, 1, { beside: ['orchard'] }),
  meadow: map(3, 3, 2, 2, { beside: ['orchard'] }),
  crossing: map(3, 2, 2, 3),
  gold: map(3, 4, 0, 3, { beside: ['goldfield'] }),
  wilds: map(3, 2, 5, 0, { beside: ['camp'] }),
  siege: map(3, 1, 1, 5, { beside: ['orchard', 'ambush'] }),
  war3: map(3, 1, 0, 6, { beside: ['siegeCamp'] }),
  hunt: map(3, 2, 2, 4, { boss: 0, beside: ['orchard'] }), // no corner to run to: its boss leads one of the enemy areas
  long: map(3, 2, 3, 2, { beside: ['orchard', 'camp'] }),
  land: map(3, 3, 3, 1, { beside: ['goldfield', 'den'] }),
  war: map(3, 1, 2, 4, { beside: ['ambush', 'siegeCamp'] }),
  // Everything at once, and the longest battle. On so many areas fewer monsters live in each.
  last: map(4, 3, 3, 8, { fewer: 3, beside: ['ambush', 'siegeCamp'] }),
};

// What an area can be. who: shapes of monsters that live there, all when the chapter has none of them; count: how many
// at the chapters' start, one more every other chapter; build: what stands there, take: what the player finds once it is
// his; chest: ore and experience in the treasure box, and whether a skill may lie in it.
export const places = {
  home: { type: 1, build: { tree: 2, gold: 1 }, chest: [0, 0] },

  orchard: { type: 2, who: ['swarm', 'fighter'], count: 2, build: { tree: 2 }, take: { tree: 2 }, chest: [60, 15] },
  goldfield: { type: 2, who: ['archer', 'rider'], count: 2, build: { gold: 2 }, take: { gold: 2 }, chest: [40, 15] },
  oldMine: { type: 2, who: ['sleeper', 'tank'], count: 1, build: { tree: 1, gold: 1 }, take: { tree: 1, gold: 2 }, chest: [80, 25] },

  camp: { type: 3, who: ['fighter', 'archer', 'healer'], count: 3, take: { tree: 1 }, chest: [60, 25] },
  den: { type: 3, who: ['sleeper', 'beast', 'proof'], count: 2, take: { gold: 1 }, chest: [120, 40], skill: true },
  lookout: { type: 3, who: ['archer', 'mage', 'flyer'], count: 3, build: { tower: 1 }, take: { tree: 1 }, chest: [80, 25] },

  outpost: { type: 4, who: [], count: 3, take: { tree: 1 }, chest: [60, 25] },
  ambush: { type: 4, who: ['rider', 'flyer', 'swarm'], count: 4, hurry: 0.6, take: { gold: 1 }, chest: [60, 25] },
  nest: { type: 4, who: ['swarm', 'flyer', 'fighter'], count: 2, build: { nest: 1 }, spawns: [5, 14], take: { tree: 1 }, chest: [90, 35] },
  battery: { type: 4, who: ['archer', 'mage'], count: 3, build: { tower: 1 }, take: { gold: 1 }, chest: [70, 30] },
  siegeCamp: { type: 4, who: ['siege', 'tank'], count: 3, hurry: 0.8, take: { tree: 1 }, chest: [90, 30] },
  court: { type: 4, who: [], count: 2, captains: 1, take: { tree: 1, gold: 1 }, chest: [120, 50], skill: true },

  lair: { type: 5, who: [], count: 3, captains: 1, spawns: [3, 20], take: { tree: 1, gold: 1 }, chest: [150, 60], skill: true },
  throne: { type: 5, who: [], count: 4, boss: true, spawns: [3, 20], take: { tree: 2, gold: 1 }, chest: [200, 80], skill: true },
};

// The order in which a map's areas of each type are chosen.
export const order = {
  res: ['orchard', 'goldfield', 'oldMine'], neutral: ['camp', 'den', 'lookout'], enemy: ['outpost', 'ambush', 'battery', 'nest', 'siegeCamp', 'court'],
};
