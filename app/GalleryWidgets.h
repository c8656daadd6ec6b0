// One page with the widgets that code fills, shown with the game's own items and heroes: "./run widgets".
#pragma once

#include "engine/Engine.h"

namespace app {

void BuildGalleryWidgets(engine::Engine& engine);

}  // namespace app
