// What a hero's equipment is worth in a battle: its own stats, and what its enchantments and their sets add.
#pragma once

#include "client/player/PropType.h"

namespace maze {

struct Gear {
    RQFramework::PropDic equip;  // of the pieces alone
    RQFramework::PropDic hero;   // of him who wears them
};
Gear GearOf(int heroId);

}  // namespace maze
