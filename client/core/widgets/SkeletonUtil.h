// The white flash of somebody who was just struck.
#pragma once

#include "engine/scene/SceneObject.h"

namespace RQFramework::SkeletonUtil {

// The first puppet or picture in the object flashes. One that still does goes on as it is.
void Splash(const engine::SceneObject& object);

}  // namespace RQFramework::SkeletonUtil
