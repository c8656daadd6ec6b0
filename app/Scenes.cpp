#include "app/Scenes.h"

#include "screens/hall/GameHall.h"

namespace app {

std::vector<RQFramework::GameScene> Scenes() {
    return {{"GameHall", GameHall::Build}};
}

}  // namespace app
