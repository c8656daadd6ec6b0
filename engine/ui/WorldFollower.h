// Keeps a widget of the screen over something in the world: a health bar over a unit, a marker over a town. When the
// target is gone it stays where it was.
#pragma once

#include "engine/scene/SceneObject.h"

namespace engine {

class WorldFollower : public Component {
public:
    Ref<SceneObject> target;
    Vec3 offset;
    // The camera size at which the widget has its own scale; it shrinks as the camera shows more. 0: never.
    float scaleAtCameraSize = 0;

    static void Fields(auto&& field) {
        field("target", &WorldFollower::target);
        field("offset", &WorldFollower::offset);
        field("scaleAtCameraSize", &WorldFollower::scaleAtCameraSize);
    }
    void Awake() override;
    void LateUpdate() override;

private:
    Vec3 ownScale_;
};

}  // namespace engine
