// A treasure box that appears where the player has taken an area for the first time. A hero who stands beside it for a
// while opens it; what was in it flies to him.
#pragma once

#include <string>
#include <vector>

#include "battle/maze/FieldThing.h"
#include "config/rows/MazeBattle.h"

namespace maze {

class AreaC;
class HeroUnitC;

class TreasureBox : public FieldThing {
public:
    TreasureBox(MiGongManager& battle, AreaC& area, Vec2 at, int index);

    AreaC& ownedAreaC;
    const int ChallengeIndex;  // from 1
    bool facesRight = true;
    // For whoever shows it: "idle1", "idle2" while it is being opened, "open"; "" once it is gone.
    std::string AnimName = "idle1";
    // The opening, in seconds.
    float OpenPassTime = 0, OpenNeedTime = 0;
    bool isInOpening = false;

    enum Award { ore = 2, experience = 3, skill = 4 };
    struct Drop {
        int type = 0, id = 0, count = 0;  // 1 an item, or an Award
        std::string icon;                 // "ItemIcon[Icon_12]"
        Vec2 from, to, at;
        bool arrived = false;
    };
    std::vector<Drop> drops;  // in the air

    // What is in the box of such an area.
    static std::vector<Drop> AwardsOf(const config::MapStore& area);

    void OnUpdate(float seconds);

private:
    enum class Stage { Closed, Opening, Scatter, Rest, FlyBack, Over };

    HeroUnitC* Opener() const;
    void Open(HeroUnitC& hero);
    void Scatter();
    void Credit();
    void Go(Stage stage);

    Stage stage_ = Stage::Closed;
    float passed_ = 0;  // in this stage
    float speed_ = 0;
    Ref<HeroUnitC> hero_;
    Vec2 heroPlace_;
    std::vector<Drop> awards_;
};

}  // namespace maze
