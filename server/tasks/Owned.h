// What a player has of all that tasks ask for and that can be counted at any time, in plain numbers. Server and client
// fill it from their records and count alike.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "config/rules/TaskKinds.h"
#include "server/messages/PlayerData.h"

namespace EModel {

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
    // How far a task is: what he has now, or what was counted as it happened.
    int32_t Count(int32_t kind, int32_t id, int32_t counted) const { return Count(kind, id).value_or(counted); }
};

// The stars of each stage, 0 to 3, up to the one that he has reached. The text is that of the one-event.
std::vector<int32_t> StarsIn(std::string_view text, int32_t stageReached);

}  // namespace EModel
