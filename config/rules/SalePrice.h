// What an item brings when it is sold, or a piece of equipment when it is taken apart.
#pragma once

#include <algorithm>

namespace config {

constexpr int equipmentEssence = 10201;

// Gold for one, by its quality.
constexpr int SaleGold(int quality) {
    return quality * 50;
}

// Essence that a piece of equipment gives beside the gold.
constexpr int SaleEssence(int quality) {
    constexpr int byQuality[] = {0, 1, 2, 5, 10};
    return byQuality[std::clamp(quality, 0, 4)];
}

}  // namespace config
