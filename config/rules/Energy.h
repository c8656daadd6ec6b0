// How much energy a player can hold; it grows with the account's level up to a highest value.
#pragma once

#include <algorithm>

#include "config/rows/Texts.h"
#include "engine/base/Text.h"

namespace config {

// Rows 1012 (start and growth) and 1014 (highest value) of the table configuration.
inline int EnergyCap(const configuration& growth, const configuration& highest, int level) {
    const double grown = growth.Ids * static_cast<double>(level - 1) + engine::ParseFloat(growth.Ids1);
    return static_cast<int>(std::min(grown, engine::ParseFloat(highest.Ids1)));
}

}  // namespace config
