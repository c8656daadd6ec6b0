// One page with all pictures, widgets, characters, effects and sounds: where everybody looks at the game's style.
#pragma once

#include "engine/Engine.h"

namespace app {

void BuildGallery(engine::Engine& engine);

}  // namespace app
