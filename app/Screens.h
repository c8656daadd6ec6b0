// Every screen of the game, in one list.
#pragma once

#include <vector>

#include "client/core/UIModuleController.h"

namespace app {

std::vector<RQFramework::UIModule> Screens();

}  // namespace app
