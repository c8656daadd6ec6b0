// What flies, burns or glows on the map: an arrow on its way, the circle of a spell, a status that lasts on somebody.
#pragma once

#include "battle/maze/FieldThing.h"
#include "engine/anim/ParticleEffect.h"
#include "engine/render/SpriteRenderer.h"
#include "screens/battle/common/Glide.h"

class ObjectView : public engine::Component {
public:
    // Some have nothing to show: a sword's blow is there at once.
    static void Create(maze::FieldObject& thing, engine::SceneObject& parent);

    void Update() override;

private:
    void ShowReach(engine::SceneObject& parent);

    engine::Ref<maze::FieldObject> thing_;
    engine::Ref<engine::ParticleEffect> effect_;
    engine::Ref<engine::SpriteRenderer> reach_;  // the ground that a spell covers
    engine::Ref<engine::SpriteRenderer> beam_;   // reaches to whom it strikes
    field::Glide glide_;
    bool turns_ = false;
    float age_ = 0;
    float fallsFor_ = 0;  // from the sky; 0 for what flies
};
