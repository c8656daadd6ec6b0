// Castles that ask for the player's eye: a mark over each, or at the screen's edge, whose army is about to march on his
// land, with the seconds that are left; and one for each that stands open until he sends somebody in. A tap looks
// there.
#pragma once

#include <map>
#include <vector>

#include "battle/maze/field/MiGongManager.h"
#include "client/core/SubView.h"

class AttackPointers : public RQFramework::SubView {
public:
    void Update() override;
    // To whose castle somebody is sent by its mark there; none for none.
    const maze::AreaC* CastleAt(engine::Vec2 screen) const;

    // Where the way from the middle, 0, 0, to a point outside leaves the rectangle around it.
    static engine::Vec2 GetOutInRectPos(engine::Rect rect, engine::Vec2 point);

private:
    bool Waits(const maze::AreaC& area);

    std::map<const maze::AreaC*, int> openSince_;  // in steps of the rules
    std::vector<const maze::AreaC*> marked_;
};
