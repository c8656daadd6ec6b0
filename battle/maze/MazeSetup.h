// With what a maze battle begins: the stage, who fights, and what he brings from home. The rules know nothing else of
// the player, so the same setup, seed and orders always end the same, whatever he does meanwhile.
#pragma once

#include <vector>

#include "battle/common/InOrder.h"
#include "client/player/PropUtil.h"
#include "server/messages/PlayerData.h"

namespace maze {

// What the rules ask of the player, as it was when he set out.
struct Home {
    int PlayerLevel = 1, PveMaxLevel = 11;
    // The buildings that he takes along, by their ids.
    std::vector<int> Towers, HighTowers;
    // All that his heroes wear.
    std::vector<EModel::PlayerItemData> equipment;
    // Of his mercenaries, by the id that a troop has at its level.
    battle::InOrder<int, int> troopLevels;
};

// One hero as he comes to the battle.
struct HeroSetup {
    int heroId = 0;
    EModel::PlayerHeroData playerHeroData;
    // Mercenaries among his soldiers, and how many of each he can lead at once.
    battle::InOrder<int, int> mercenaries;
    // How many soldiers he can lead without any building.
    int soldierNumMax = 0;
    // Ids of skills: his talent, and what else he brings with him.
    int talentSkillId = 0;
    std::vector<int> outSideSkills;
};

struct MazeSetup {
    int migongId = 11;
    std::vector<HeroSetup> heroes;
    Home home;
    // What his techs give to this battle.
    RQFramework::PropUtil::BattleTechs techs;
};

}  // namespace maze
