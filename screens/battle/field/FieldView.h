// Shows the map of a maze battle and all that stands and moves on it, and takes the player's touches on it.
#pragma once

#include <vector>

#include "engine/scene/SceneObject.h"
#include "screens/battle/MazeBattle.h"

class BuildView;
class FieldCamera;
class FieldSounds;
class FloatingTexts;
class PieceView;
class SlotView;

class FieldView : public engine::Component {
public:
    // Looks there at once.
    void FastMoveCameraTo(engine::Vec2 at);
    // Glides until this place of the map lies in this part of the screen.
    void Reveal(engine::Vec2 place, engine::Rect part);
    engine::Vec2 ScreenAt(engine::Vec2 ground) const;
    // Off while the player drags something else.
    void SetMapCanDrag(bool canDrag) { canDrag_ = canDrag; }
    // Where he could build; a newcomer learns that later.
    void ShowSlots(bool shown) { slotsShown_ = shown; }
    // The place on the map under this point of the screen.
    engine::Vec2 GroundAt(engine::Vec2 screen) const;

    void Awake() override;
    void Update() override;

private:
    void ShowNewThings();
    void ShowHappenings();
    void ShowSigns();
    void SoundWork();
    void Burst(const std::string& effect, engine::Vec2 at);
    void Celebrate(const battle::Thing& area);
    bool IsOurs(engine::Vec2 at) const;

    void TakeTouches();
    // False when nothing there answers a tap.
    bool Tap(engine::Vec2 screen);
    void EndTouch(engine::Vec2 at);
    maze::HeroUnitC* HeroAt(engine::Vec2 screen) const;

    maze::MiGongManager* battle_ = nullptr;
    engine::Ref<FieldCamera> camera_;
    engine::Ref<FloatingTexts> texts_;
    engine::Ref<FieldSounds> sounds_;
    engine::Ref<engine::SceneObject> things_, signs_;
    int newest_ = 0;  // of the things that are shown, by their ids
    std::vector<engine::Ref<PieceView>> pieces_;
    std::vector<engine::Ref<BuildView>> builds_;
    std::vector<engine::Ref<SlotView>> slots_;

    // Effects of the last moment: a crowd's blows at one place are one spark.
    struct Recent {
        std::string effect;
        engine::Vec2 at;
        double time;
    };
    std::vector<Recent> recent_;

    // The fingers on the map, in the order they came down: at most two count.
    struct Finger {
        int pointer;
        engine::Vec2 at;
    };
    std::vector<Finger> fingers_;
    bool slotsShown_ = true;
    bool canDrag_ = true;
    bool moved_ = false;  // since the first one came down: no tap any more
    engine::Vec2 pressedAt_;
    engine::Ref<maze::HeroUnitC> held_;  // by the only finger
};
