// Stands among others: who is nearer to the lower edge of the screen hides who is further up. Worn by a fighter's root,
// it keeps all below it together (shadow, body, weapon, HP bar, effects), so that nobody comes between a man and his
// sword. Trees and buildings that fighters walk around wear one too.
//
//     SceneObject& fighter = SceneObject::Create("fighter", &units);
//     fighter.Add<DepthGroup>();
//     ParticleEffect::Spawn("hit", &fighter, where);   // over him, but behind who stands before him
//
// Where the root stands decides, so a leap moves what is below the root and not the root itself.
#pragma once

#include "engine/scene/Component.h"

namespace engine {

class DepthGroup : public Component {
public:
    // Its place among drawables without a group and groups of another kind, as in Drawable. Where these are the same,
    // what has no group lies beneath: ground, marks, corpses. Orders below the group only count within it.
    int sortingLayer = 0;
    int sortingOrder = 0;

    static void Fields(auto&& field) {
        field("sortingLayer", &DepthGroup::sortingLayer);
        field("sortingOrder", &DepthGroup::sortingOrder);
    }

    void OnEnable() override;
    void OnDisable() override;
};

}  // namespace engine
