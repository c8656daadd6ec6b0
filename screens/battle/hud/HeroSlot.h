// One hero at the lower edge of a battle's screen, with the kinds of soldiers he leads.
#pragma once

#include "battle/maze/orders/HeroOptUIItem.h"
#include "engine/assets/KeyList.h"

namespace HeroSlot {

// What never changes in a battle: pictures, and what a tap or pull does.
void Begin(maze::HeroOptUIItem& hero, engine::KeyList& cell);
// How he is now.
void Show(const maze::HeroOptUIItem& hero, engine::KeyList& cell);

}  // namespace HeroSlot
