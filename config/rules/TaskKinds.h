// What tasks count, as the tables Mission, Qitask and Zhanlintask number it.
#pragma once

#include <cstdint>

namespace EModel {

// What he has can be counted at any time.
namespace TaskCounts {
constexpr int32_t StageReached = 1;
constexpr int32_t HeroLevel = 2;
constexpr int32_t HeroStar = 3;
constexpr int32_t Heroes = 4;
constexpr int32_t EquipmentWorn = 9;
constexpr int32_t EquipmentOwned = 10;
constexpr int32_t OtherTasks = 13;
constexpr int32_t StageStars = 14;
constexpr int32_t SoldierTechLevels = 17;
}  // namespace TaskCounts

// What he does is counted as it happens.
enum class Deed : int {
    GoldCopy = 5,
    TechCopy = 6,
    EquipmentCopy = 7,
    Summon = 8,
    Battle = 11,
    EnergySpent = 12,
    RankRaised = 15,
    TechLearnt = 16,
    PassGiftBought = 18,
    Purchase = 19,
    EquipmentRaised = 20,  // in level, or by an enchantment
    HeroRaised = 21,
    ArenaFight = 22,  // nobody is there to fight yet
    TroopRaised = 25,
    StageEnded = 29,  // won, lost or swept; only daily tasks ask for it
};

// A summon counts as ten, whether it was for one hero or for ten.
constexpr int32_t countOfASummon = 10;

}  // namespace EModel
