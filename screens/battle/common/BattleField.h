// The map of a battle as it is seen, whatever stands on it: the camera that the player moves, texts, sparks and sounds,
// and his touches. The battle's own field shows its things and answers taps.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"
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

    // A finger came down there, and may take hold of something that then goes with it instead of the map.
    virtual void Hold(int /*finger*/, engine::Vec2) {}
    virtual bool Holds() const { return false; }
    virtual void Drop(engine::Vec2) {}
    // He didn't mean it.
    virtual void LetGo() {}
    virtual void Tap(engine::Vec2) {}

private:
    // A finger on the map taps, until it slips too far: then it pulls whom it holds, or the map. Two pull the map
    // together. One that lies still when another comes down, at the edge of the screen or for long, is a thumb that only
    // rests there: it has no part in what the other hand does, and gives no orders.
    struct Finger {
        engine::Vec2 at;
        bool rests = false;
    };
    void TakeTouches();
    void FindThumbs();
    void BeginTouch(int pointer, engine::Vec2 at);
    void MoveTouch(Finger& finger, engine::Vec2 to);
    void EndTouch(engine::Vec2 at);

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
    bool taps_ = false;              // So far the finger that plays has only tapped.
    engine::Slip slip_;              // of the map
    bool canDrag_ = true;
};
