/*
 * Points the owner's depthGroup here while enabled and back to null afterwards.
 */
#include "engine/render/DepthGroup.h"

#include "engine/scene/SceneObject.h"

namespace engine {

void DepthGroup::OnEnable() {
    Owner().depthGroup = this;
}

void DepthGroup::OnDisable() {
    Owner().depthGroup = nullptr;
}

}  // namespace engine
