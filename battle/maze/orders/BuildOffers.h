// What the player can build on a slot, and do with a building: the next level, a sale, or the works of a main city. The
// battle's screen shows it as a ring of buttons.
#pragma once

#include <string>
#include <vector>

#include "battle/maze/FieldThing.h"
#include "config/rows/MazeBattle.h"

namespace maze {

class BaseCityBuildC;
class BuildC;
class EmptyBuildC;

struct BuildOffer {
    enum class Kind { Build, Upgrade, Tech, Sell };
    Kind kind = Kind::Build;
    BuildType type = BuildType::None;
    const config::FightUp* row = nullptr;  // what he would get; at the top level what he has
    bool isMax = false;
    int cost = 0;           // for a sale, what he gets
    int ownedLevel = 0;     // shown as dots
    std::string lockedTip;  // why not yet; "" when it is open
};

class BuildOffers {
public:
    explicit BuildOffers(MiGongManager& battle) : battle_(battle) {}

    // 1 plain towers, 2 high ones.
    int curTowerType = 1;
    std::vector<BuildOffer> For(const EmptyBuildC& slot) const;
    std::vector<BuildOffer> For(const BuildC& build) const;
    // He has chosen it for this battle, and it is open to him.
    bool MayBuild(BuildType type) const;
    // One of his can get better.
    bool MayRaise(BuildType type) const;

    // The player pays; what can't be done he is told.
    bool Buy(EmptyBuildC& slot, const BuildOffer& offer);
    bool Buy(BuildC& build, const BuildOffer& offer);

private:
    // Tells him why not.
    bool CanBuy(const BuildOffer& offer);
    bool Work(BaseCityBuildC& city, int work);

    MiGongManager& battle_;
};

}  // namespace maze
