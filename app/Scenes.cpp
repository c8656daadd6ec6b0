#include "app/Scenes.h"

#include "screens/battle/MazeBattle.h"
#include "screens/hall/GameHall.h"

namespace app {

std::vector<RQFramework::GameScene> Scenes() {
    return {{"GameHall", GameHall::Build}, {"MiGong", MazeBattle::Build}};
}

}  // namespace app
