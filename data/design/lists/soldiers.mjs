// The 24 kinds of soldiers that heroes lead, as rows of Creature. Kind k (1 to 8, see docs/world.md) has the ids
// 98 + 3k to 100 + 3k, from simple to strong: 101 to 103 infantry, 104 to 106 cavalry ... 122 to 124 beasts.
export default [];
