/*
 * Moves a widget to its target's place on the screen in LateUpdate.
 */
#include "engine/ui/WorldFollower.h"

#include "engine/render/Camera.h"

namespace engine {

void WorldFollower::Awake() {
    ownScale_ = transform().LocalScale();
}

void WorldFollower::LateUpdate() {
    const Camera* camera = Camera::Main();
    if (!target || !camera) return;
    const Vec2 at = camera->WorldToScreen(target->transform().Position() + offset);
    transform().SetPosition({at.x, at.y, 0});
    // Starts from the scale kept in Awake, so frames don't add up: 5 at camera size 10 gives half.
    if (scaleAtCameraSize > 0) transform().SetLocalScale(ownScale_ * (scaleAtCameraSize / camera->size));
}

}  // namespace engine
