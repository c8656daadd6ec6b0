// After how many draws from a chest a rare card is sure to come. The shop promises it and the server keeps it.
#pragma once

#include <algorithm>

#include "config/rows/Kings.h"

namespace config {

// 1 is the next one. An older save may have counted more draws than the chest asks for now.
inline int DrawsUntilRare(const GachaPool& pool, int drawsSinceRare) {
    return std::max(pool.Num - drawsSinceRare, 1);
}

}  // namespace config
