// Looks at the whole board while cards are played, and follows the fight as near as it can. It slides from one to the
// other.
#pragma once

#include "engine/render/Camera.h"
#include "engine/scene/Component.h"
#include "engine/time/Tween.h"

class BoardCamera : public engine::Component {
public:
    // The board and the hand below it.
    void ShowBoard();
    // What is worth seeing now; called each frame of a fight.
    void ShowFight(engine::Rect around);

    engine::Vec2 PlaceAt(engine::Vec2 screen) const;
    engine::Vec2 ScreenAt(engine::Vec2 place) const;
    // The ground trembles.
    void Shake(float strength);

    void OnAttached() override;
    void Update() override;

private:
    struct Look {
        engine::Vec2 at;
        float size;  // half the height of what is seen
    };
    static Look LookAtBoard();
    void SlideTo(bool fight);

    engine::Ref<engine::Camera> camera_;
    Look now_{}, from_{}, fight_{};
    engine::Tween slide_;
    float share_ = 1, shakes_ = 0;
    bool fights_ = false;
};
