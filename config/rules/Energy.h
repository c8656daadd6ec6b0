// How much energy a player can hold; it grows with the account's level up to a highest value.
#pragma once

#include <algorithm>

#include "config/rows/Texts.h"
#include "engine/base/Text.h"

namespace config {

// What the level alone would allow, by row 1012 of the table configuration.
inline int GrownEnergy(const configuration& growth, int level) {
    return static_cast<int>(growth.Ids * static_cast<double>(level - 1) + engine::ParseFloat(growth.Ids1));
}

// Row 1014.
inline int HighestEnergy(const configuration& highest) {
    return static_cast<int>(engine::ParseFloat(highest.Ids1));
}

inline int EnergyCap(const configuration& growth, const configuration& highest, int level) {
    return std::min(GrownEnergy(growth, level), HighestEnergy(highest));
}

}  // namespace config
