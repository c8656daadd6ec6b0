// The sides of the maze battle as they are seen.
#pragma once

#include "battle/maze/Kinds.h"
#include "screens/battle/common/Scale.h"

namespace field {

constexpr engine::Color ColorOf(maze::BattleTeam team) {
    return team == maze::BattleTeam::BlueTeam ? ours : team == maze::BattleTeam::RedTeam ? theirs : nobodys;
}
constexpr const char* NameOf(maze::BattleTeam team) {
    return team == maze::BattleTeam::BlueTeam ? "Blue" : team == maze::BattleTeam::RedTeam ? "Red" : "Grey";
}

}  // namespace field
