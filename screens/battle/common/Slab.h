// A piece of land as a thick slab in the sea, as large as it is wanted.
#pragma once

#include <string>

#include "engine/scene/SceneObject.h"

namespace field {

// So many units of its art are one unit of the map.
constexpr float kSlabArt = 26;

// Of this kind, such as "Grass"; `land` is where one can stand.
void LaySlab(engine::SceneObject& parent, const std::string& kind, engine::Rect land);

}  // namespace field
