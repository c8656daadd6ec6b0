// Every place that the loading screen can go to, in one list.
#pragma once

#include <vector>

#include "client/core/SceneSystem.h"

namespace app {

std::vector<RQFramework::GameScene> Scenes();

}  // namespace app
