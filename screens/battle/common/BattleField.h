// The map of a battle as it is seen, whatever stands on it: the camera that the player moves, texts, sparks and sounds,
// and his touches. The battle's own field shows its things and answers taps.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Slip.h"
#include "screens/battle/common/FieldCamera.h"
#include "screens/battle/common/FieldSounds.h"
#include "screens/battle/common/FloatingTexts.h"

class BattleField : public engine::Component {
public:
    // Looks there at once.
    void FastMoveCameraTo(engine::Vec2 at) { camera_->LookAt(at); }
    // The same, from near by.
    void ComeTo(engine::Vec2 at) { camera_->ComeTo(at); }
    // Glides until this place of the map lies in this part of the screen.
    void Reveal(engine::Vec2 place, engine::Rect part);
    engine::Vec2 ScreenAt(engine::Vec2 ground) const { return camera_->ScreenAt(ground); }
    // The place on the map under this point of the screen.
    engine::Vec2 GroundAt(engine::Vec2 screen) const { return camera_->GroundAt(screen); }
    // Half the height of what is seen.
    float CameraSize() const { return camera_->Size(); }
    // Off while the player drags something else.
    void SetMapCanDrag(bool canDrag) { canDrag_ = canDrag; }
    // As near as the map is now, the next battle begins.
    void KeepSize() const { camera_->KeepSize(); }

    void Awake() override;
    void Update() override;

protected:
    FieldCamera& Camera() const { return *camera_; }
    FloatingTexts& Texts() const { return *texts_; }
    FieldSounds& Sounds() const { return *sounds_; }
    // Where pictures of things go, and what is written over the map.
    engine::SceneObject& Things() const { return *things_; }
    engine::SceneObject& Signs() const { return *signs_; }

    // An effect of the art. Those of a crowd at one place are one spark.
    void Burst(const std::string& effect, engine::Vec2 at);

    // A finger came down there. True where it touches somebody who would go with it instead of the map.
    virtual bool Hold(engine::Vec2) { return false; }
    virtual bool Holds() const { return false; }
    // He is in its hand, and gives up what he does.
    virtual void Pull(int /*finger*/) {}
    // A thumb only lies on him: he goes on, until it pulls him.
    virtual void LetBe() {}
    virtual void Drop(engine::Vec2) {}
    // He didn't mean it.
    virtual void LetGo() {}
    // So many seconds after he pressed there.
    virtual void Tap(engine::Vec2, double /*seconds*/) {}

private:
    // A finger that is lifted where it came down taps that place. One that goes on pulls whom it holds, or the map; two
    // zoom. But thumbs rest at the edges: beside one that doesn't move, the other hand taps and pulls as if alone. One
    // that lay there for long, or stayed when another finger had done something, gives no order when it leaves.
    struct Finger {
        engine::Vec2 at;
        double tapsWithin = 5;  // so many seconds: nobody presses longer
        bool rests = false, pulls = false;
        engine::Slip slip;
    };
    void TakeTouches();
    void BeginTouch(int pointer, engine::Vec2 at);
    void MoveTouch(int pointer, engine::Vec2 to);
    void EndTouch(int pointer, const engine::EventSystem::Touch& touch);
    void Rest(int pointer);
    // Somebody has left his place in the player's hand.
    bool PullsHim() const;
    // The other finger that pulls; none for none.
    const Finger* Partner(int pointer) const;

    engine::Ref<FieldCamera> camera_;
    engine::Ref<FloatingTexts> texts_;
    engine::Ref<FieldSounds> sounds_;
    engine::Ref<engine::SceneObject> things_, signs_;

    // Effects of the last moment.
    struct Recent {
        std::string effect;
        engine::Vec2 at;
        double time;
    };
    std::vector<Recent> recent_;

    std::map<int, Finger> fingers_;  // by their pointers
    int holder_ = -1;                // which of them holds somebody, or held him last
    float pullsFor_ = 0;             // seconds since one of them last began to pull
    bool canDrag_ = true;
};
