// What it takes to recruit troops in the mercenary camp and to raise one by a level, and which of its three forms it
// then has.
#pragma once

#include <string_view>

namespace config {

// For five cards, in one or the other. Tiers are 1 to 3; any other costs as much as the first.
struct RecruitingPrice {
    int gold, diamonds;
};
RecruitingPrice GetRecruitingPrice(int tier);

// Copies of the troop, and gold, for the step from rank 0 to 11 by quality. A quality other than 2 to 5 costs 1.
// A rank outside 0 to 11 throws std::out_of_range.
int GetTroopsUpNum(int quality, int rank);
int GetTroopsUpGold(int quality, int rank);

// What one of them, or of a hero's soldiers, takes in a battle, as Creature.Cost writes it: "1:25,2:10" is 25 ore and
// 10 gold.
struct CallingPrice {
    int ore = 0, gold = 0;
};
CallingPrice ReadCallingPrice(std::string_view cost);

constexpr int highestTroopLevel = 11;

// The Creature row of a troop: its own up to level 3, 100 further on up to level 6, then 200.
int GetTrueTroopidByBaseID(int creatureId, int level);

}  // namespace config
