// Buildings, and the places where the player can build, as they are seen: of the look that fits their kind, level and
// side, with their life and what counts down over them.
#pragma once

#include "battle/maze/buildings/BuildC.h"
#include "battle/maze/buildings/EmptyBuildC.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/SceneObject.h"
#include "screens/battle/common/Countdown.h"
#include "screens/battle/common/LifeBar.h"

class BuildView : public engine::Component {
public:
    static BuildView& Create(maze::BuildC& build, engine::SceneObject& parent);

    const engine::Ref<maze::BuildC>& Build() const { return build_; }
    // What can be tapped, on the map.
    engine::Rect Area() const;
    // Not walls and what lies about the land: nothing can be done with them.
    bool TakesTaps() const;

    void Update() override;

private:
    std::string Look() const;

    engine::Ref<maze::BuildC> build_;
    engine::Ref<engine::SpriteRenderer> picture_, plinth_, rising_;
    engine::Ref<LifeBar> bar_;
    engine::Ref<Countdown> countdown_;
    std::string look_;
};

class SlotView : public engine::Component {
public:
    static SlotView& Create(maze::EmptyBuildC& slot, engine::SceneObject& parent);

    const engine::Ref<maze::EmptyBuildC>& Slot() const { return slot_; }

    void Update() override;

private:
    engine::Ref<maze::EmptyBuildC> slot_;
    engine::Ref<engine::SpriteRenderer> empty_, rising_;
    engine::Ref<Countdown> countdown_;
};
