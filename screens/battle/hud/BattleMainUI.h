// What lies over the map of a maze battle: the player's heroes and soldiers, what he can spend, research, and the
// panels that open over the battle.
#pragma once

#include "engine/scene/SceneObject.h"

namespace maze {
class BuildC;
class EmptyBuildC;
}  // namespace maze

class BattleMainUI : public engine::Component {
public:
    void ShowFail();
    // The ring of what can be built there, or done with the building.
    void ShowRing(maze::EmptyBuildC& slot);
    void ShowRing(maze::BuildC& build);
};
