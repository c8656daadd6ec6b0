// Costs, rewards and won stars, as the tables and saved games write them.
#pragma once

#include <array>
#include <string_view>

#include "config/rules/ItemTexts.h"

namespace RQFramework::SplitUtil {

// Item ids and counts of "id:count|..." and of "type:id:count|...". "0" is an empty list,
// and an item that is named twice is shown twice.
inline EModel::ConfigHelper::ItemCounts Get(std::string_view text) {
    if (text == "0") return {};
    return EModel::ConfigHelper::SplitItems(text, 2);
}
inline EModel::ConfigHelper::ItemCounts Get2(std::string_view text) {
    if (text == "0") return {};
    return EModel::ConfigHelper::SplitItems(text, 3);
}

// The three stars of a stage, in their order, from a number of 0 to 7; any other has none.
constexpr std::array<bool, 3> DecodeStarNum(int mask) {
    if (mask < 0 || mask > 7) return {};
    return {(mask & 4) != 0, (mask & 2) != 0, (mask & 1) != 0};
}

// The other way; 0 when one of them is neither 0 nor 1.
constexpr int EncodeStarNum(int first, int second, int third) {
    if ((first | second | third) >> 1 != 0) return 0;
    return first * 4 + second * 2 + third;
}

}  // namespace RQFramework::SplitUtil
