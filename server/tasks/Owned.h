// What a player has of all that tasks ask for and that can be counted at any time, in plain numbers. Server and client
// fill it from their records and count alike.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "server/messages/PlayerData.h"

namespace EModel {

// What tasks count, as the tables Mission, Qitask and Zhanlintask number it. Other kinds are counted as they happen.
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

struct Owned {
    int32_t stage = 0;
    std::vector<int32_t> heroLevels, heroStars;
    int32_t equipmentWorn = 0;
    std::vector<int32_t> equipmentQualities;
    int32_t stageStars = 0;
    int32_t soldierTechLevels = 0;

    void Add(const PlayerHeroData& hero);
    void Add(const PlayerSoldierTech& tech) { soldierTechLevels += tech.TechLv; }

    // Nothing for kinds that are counted as they happen. The id is a stage, level, star or quality, as the kind wants
    // it.
    std::optional<int32_t> Count(int32_t kind, int32_t id) const;
};

// The stars of each stage, 0 to 3, up to the one that he has reached. The text is that of the one-event.
std::vector<int32_t> StarsIn(std::string_view text, int32_t stageReached);

}  // namespace EModel
