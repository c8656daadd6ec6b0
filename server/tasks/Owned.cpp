/*
 * Turns a player's heroes, gear, stages and soldier techs into plain counts that tasks can be
 * measured against. The caller fills an Owned first, and Count then answers for one kind of task.
 */
#include "server/tasks/Owned.h"

#include <algorithm>

#include "config/rules/Stages.h"
#include "engine/base/Text.h"

namespace EModel {
namespace {

int32_t AtLeast(const std::vector<int32_t>& numbers, int32_t least) {
    return static_cast<int32_t>(std::ranges::count_if(numbers, [=](int32_t number) { return number >= least; }));
}

}  // namespace

// Worn pieces are counted before the job check, so those on entries without a job count as well.
void Owned::Add(const PlayerHeroData& hero) {
    equipmentWorn +=
        static_cast<int32_t>(std::ranges::count_if(hero.EquipList, [](int64_t piece) { return piece != 0; }));
    // Cards of the card battle stand in the same list, but have no job.
    if (!hero.CurrentJob) return;
    heroLevels.push_back(hero.HeroLv);
    heroStars.push_back(hero.StarLevel);
}

// With hero levels 10, 30 and 45, HeroLevel with id 30 gives 2. StageReached gives only 1 or 0.
std::optional<int32_t> Owned::Count(int32_t kind, int32_t id) const {
    switch (kind) {
        case TaskCounts::StageReached:
            return stage >= id ? 1 : 0;
        case TaskCounts::HeroLevel:
            return AtLeast(heroLevels, id);
        case TaskCounts::HeroStar:
            return AtLeast(heroStars, id);
        case TaskCounts::Heroes:
            return static_cast<int32_t>(heroLevels.size());
        case TaskCounts::EquipmentWorn:
            return equipmentWorn;
        case TaskCounts::EquipmentOwned:
            return AtLeast(equipmentQualities, id);
        case TaskCounts::StageStars:
            return stageStars;
        case TaskCounts::SoldierTechLevels:
            return soldierTechLevels;
        default:
            return std::nullopt;
    }
}

// Reads no further than the stage reached: one stage past the first makes reached 2, so "3|2|1"
// gives 3 and 2. Below the first stage the list is empty, and an entry other than 1, 2 or 3 counts
// as 0.
std::vector<int32_t> StarsIn(std::string_view text, int32_t stageReached) {
    const auto reached = static_cast<size_t>(std::max(stageReached - config::firstStage + 1, 0));
    std::vector<int32_t> stars;
    for (std::string_view stage : engine::Split(text, '|')) {
        if (stars.size() == reached) break;
        stars.push_back(stage == "1" ? 1 : stage == "2" ? 2 : stage == "3" ? 3 : 0);
    }
    return stars;
}

}  // namespace EModel
