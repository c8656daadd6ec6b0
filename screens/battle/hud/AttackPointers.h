// Where an attack will come from: a mark at the screen's edge for each castle whose army is about to march on the
// player's land, with the seconds that are left. A tap on it looks there.
#pragma once

#include "battle/maze/field/MiGongManager.h"
#include "client/core/SubView.h"

class AttackPointers : public RQFramework::SubView {
public:
    void Update() override;

    // Where the way from the middle, 0, 0, to a point outside leaves the rectangle around it.
    static engine::Vec2 GetOutInRectPos(engine::Rect rect, engine::Vec2 point);
};
