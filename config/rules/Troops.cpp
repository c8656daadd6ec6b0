/*
 * Answers what troops cost to recruit, call and raise, and which creature id stands for a troop at
 * its level. Copies and gold for a raise come from parallel tables that share one lookup by
 * quality and rank.
 */
#include "config/rules/Troops.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <stdexcept>
#include <vector>

#include "engine/base/Text.h"

namespace config {
namespace {

using Steps = std::array<int, 12>;

// The place in a table is the rank before the raise, from 0 to 11. The digit in the name is the
// quality, and the tables for 4 serve quality 5 too.
constexpr Steps kCopies2 = {1, 2, 3, 8, 16, 32, 48, 64, 80, 96, 112, 118};
constexpr Steps kCopies3 = {1, 2, 3, 6, 10, 16, 32, 40, 48, 52, 56, 60};
constexpr Steps kCopies4 = {1, 2, 3, 4, 6, 8, 10, 12, 16, 18, 24, 30};

constexpr Steps kGold2 = {100, 200, 400, 800, 2000, 4000, 8000, 16000, 18000, 20000, 24000, 30000};
constexpr Steps kGold3 = {200, 2000, 4000, 8000, 12000, 26000, 30000, 40000, 48000, 52000, 56000, 60000};
constexpr Steps kGold4 = {3000, 6000, 10000, 16000, 32000, 64000, 80000, 88000, 96000, 124000, 162000, 220000};

int Cost(int quality, int rank, const Steps& two, const Steps& three, const Steps& fourAndFive) {
    // Other qualities cost 1 of either kind, whatever the rank, since this comes before the range
    // check.
    if (quality < 2 || quality > 5) return 1;
    const Steps& steps = quality == 2 ? two : quality == 3 ? three : fourAndFive;
    if (rank < 0 || rank >= static_cast<int>(steps.size())) {
        throw std::out_of_range(fmt::format("troops have no step from rank {}", rank));
    }
    // Quality 5 at rank 3 needs 4 copies and 16000 gold.
    return steps[static_cast<size_t>(rank)];
}

}  // namespace

RecruitingPrice GetRecruitingPrice(int tier) {
    if (tier == 3) return {4000, 1000};
    // Every tier except 2 and 3 gets the lowest price.
    return tier == 2 ? RecruitingPrice{3000, 800} : RecruitingPrice{2000, 500};
}

CallingPrice ReadCallingPrice(std::string_view cost) {
    CallingPrice price;
    if (cost.empty() || cost == "0") return price;
    for (const std::string_view entry : engine::Split(cost, ',')) {
        const std::vector<int> parts = engine::ParseInts(entry, ':');
        // An entry that isn't a pair is skipped, and so is a kind other than 1 and 2. "1:20,2:500"
        // is 20 ore and 500 gold; if a kind is repeated, the last entry counts.
        if (parts.size() != 2) continue;
        if (parts[0] == 1) price.ore = std::max(parts[1], 0);
        if (parts[0] == 2) price.gold = std::max(parts[1], 0);
    }
    return price;
}

int GetTroopsUpNum(int quality, int rank) {
    return Cost(quality, rank, kCopies2, kCopies3, kCopies4);
}

int GetTroopsUpGold(int quality, int rank) {
    return Cost(quality, rank, kGold2, kGold3, kGold4);
}

int GetTrueTroopidByBaseID(int creatureId, int level) {
    // The id changes after levels 3 and 6: creature 3001 is 3001 up to level 3, 3101 from 4 to 6,
    // and 3201 from 7 on.
    if (level > 6) return creatureId + 200;
    return level > 3 ? creatureId + 100 : creatureId;
}

}  // namespace config
