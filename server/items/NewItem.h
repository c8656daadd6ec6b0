// What comes into the player's hands for the first time. No two pieces of equipment are alike: each gets random
// properties, more of them the better its quality, and with luck a skill.
#pragma once

#include "config/rows/Items.h"
#include "server/state/Records.h"

namespace EModel {

// With a unique id and a count of 0. Throws for a row that is neither an item nor equipment.
ItemEntity NewItem(const config::Item& row);

}  // namespace EModel
