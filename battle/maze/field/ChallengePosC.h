// A treasure box that appears where the player has taken an area for the first time. A hero who stands beside it for a
// while opens it; what was in it flies to him.
#pragma once

#include <vector>

#include "battle/maze/FieldThing.h"

namespace maze {

class AreaC;
class HeroUnitC;

class ChallengePosC : public FieldThing {
public:
    ChallengePosC(MiGongManager& battle, AreaC& area, Vec2 at, int index);

    AreaC& ownedAreaC;
    const int ChallengeIndex;  // from 1
    bool facesRight = true;
    // idle1, idle2 while it is being opened, open; nothing once it is gone.
    std::string AnimName = "idle1";
    float OpenPassTime = 0, OpenNeedTime = 0;
    bool isInOpening = false, isReward = false;

    struct Drop {
        int type = 0, id = 0, count = 0;  // 1 an item, 2 ore, 3 experience, 4 a skill
        std::string icon;
        Vec2 at, from, to;
        float passed = 0;
        bool landed = false;
    };
    std::vector<Drop> drops;  // in the air

    void OnUpdate(float seconds);

private:
    void Open(HeroUnitC& hero);
    void Credit();

    Ref<HeroUnitC> openedHero_;
    Vec2 openHeroOldPos_;
    std::vector<Drop> awards_;
    float flownBack_ = 0, speed_ = 0;
};

}  // namespace maze
