// Fighters may stand on one spot by the rules, and do so in every scuffle. On the screen each steps aside a little, so
// that one sees who fights whom.
#pragma once

#include <vector>

#include "engine/base/Math.h"

namespace field {

struct Standing {
    engine::Vec2 at;       // by the rules
    engine::Vec2 aside{};  // so far from there he is seen
    float room = 1;        // half his width
    bool firm = false;     // a castle moves for nobody
};

// Brings them nearer to where everybody can be seen, within so many seconds.
void MakeRoom(std::vector<Standing>& all, float seconds);

}  // namespace field
