// What it takes to raise a troop of the mercenary camp by one level, and which of its three forms it then has.
#pragma once

namespace config {

// Copies of the troop, and gold, for the step from rank 0 to 11 by quality. A quality other than 2 to 5 costs 1.
// A rank outside 0 to 11 throws std::out_of_range.
int GetTroopsUpNum(int quality, int rank);
int GetTroopsUpGold(int quality, int rank);

// The Creature row of a troop: its own up to level 3, 100 further on up to level 6, then 200.
int GetTrueTroopidByBaseID(int creatureId, int level);

}  // namespace config
