// Until the player's orders are drawn, nothing lies over the map.
#include "screens/battle/hud/BattleMainUI.h"

[[gnu::weak]] void BattleMainUI::ShowFail() {}
[[gnu::weak]] void BattleMainUI::ShowRing(maze::EmptyBuildC&) {}
[[gnu::weak]] void BattleMainUI::ShowRing(maze::BuildC&) {}
