// What the player's heroes and soldiers are worth when they come to a battle: levels, stars, gear and enchantments, and
// what was trained outside. Nothing of it changes while he fights, so each is worked out once.
#pragma once

#include <utility>
#include <vector>

#include "battle/common/InOrder.h"
#include "battle/maze/MazeSetup.h"
#include "battle/maze/combat/Stats.h"
#include "client/player/PropUtil.h"
#include "server/messages/PlayerData.h"

namespace maze {

struct HeroRoster {
    BaseHData bare;  // without gear
    BaseHData full;
    RQFramework::PropDic gear;
    RQFramework::PropDic army;  // what his stars give to the kinds of soldiers that he leads
};

struct SoldierRoster {
    BaseHData stats;   // all but Dex, which is his hero's
    BaseHData troops;  // the part that tasks of the battle raise by percent
};

class RosterStats {
public:
    // Both stay with whoever made them. `techs` are those of this battle; `home` tells what heroes wear and how far his
    // mercenaries are.
    RosterStats(const RQFramework::PropUtil::BattleTechs& techs, const Home& home) : techs_(techs), home_(home) {}

    const HeroRoster& Hero(const EModel::PlayerHeroData& hero);
    // `leader` is none for one who follows nobody of the player's.
    const SoldierRoster& Soldier(const config::Creature& soldier, const EModel::PlayerHeroData* leader);

    // How much stronger a soldier is, in percent, who helped to fell so many.
    struct KillLevel {
        int kills = 0;
        float percent = 0;
    };
    const std::vector<KillLevel>& KillLevels();

private:
    const RQFramework::PropUtil::BattleTechs& techs_;
    const Home& home_;
    InOrder<int, HeroRoster> heroes_;
    InOrder<std::pair<int, int>, SoldierRoster> soldiers_;  // by soldier and leader
    std::vector<KillLevel> killLevels_;
};

}  // namespace maze
