#include "app/Scenes.h"

namespace app {

std::vector<RQFramework::GameScene> Scenes() {
    return {};
}

}  // namespace app
