// The sign over an area: who holds it, how strong he is and when he comes; over the player's own, his power and how
// many work there. It is written anew once a second. As long as its area is seen, it can be read: it never shrinks
// beyond that, stays out from under counters and lists, and says less where its neighbours leave no room for more.
#pragma once

#include <optional>

#include "battle/maze/field/AreaC.h"
#include "engine/assets/KeyList.h"
#include "engine/ui/Button.h"

class AreaSign : public engine::Component {
public:
    static AreaSign* Create(maze::AreaC& area, engine::SceneObject& canvas, engine::SceneObject& anchor);

    // Folds up or opens when it was tapped there.
    bool Tap(engine::Vec2 screen);
    bool IsAt(engine::Vec2 screen) const;
    // Of the screen, when it is at its largest.
    engine::Rect Covers() const { return covers_; }

    void Update() override;
    void LateUpdate() override;

private:
    void Write() const;
    engine::Button* ButtonAt(engine::Vec2 screen) const;
    // Half of what it covers when it isn't folded up; brief if it says less.
    engine::Vec2 Half(bool brief) const;
    // Its middle, when it can be read there; half is half its size. Seen from far above it stands over the castle.
    std::optional<engine::Vec2> PlaceOnScreen(engine::Vec2 half, bool far) const;
    template <class T>
    T& Get(std::string_view key) const {
        return *Owner().Get<engine::KeyList>()->Get<T>(key);
    }

    maze::AreaC* area_ = nullptr;
    engine::Ref<engine::SceneObject> place_;
    engine::Rect covers_;
    maze::BattleTeam team_ = maze::BattleTeam::None;
    bool closed_ = false, brief_ = false;
    int judgedFor_ = 0;
    float written_ = 0.8f;  // seconds ago; the guards come with the first step
};
