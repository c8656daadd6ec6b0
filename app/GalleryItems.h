// The gallery's page with the widgets that code fills: slots, rewards, long lists, cards to choose from, with the
// game's own items and heroes.
#pragma once

#include "engine/scene/SceneObject.h"

namespace app {

void FillGalleryItems(engine::SceneObject& page);

}  // namespace app
