// Costs and rewards as the tables write them: "12:500|20001:3" is 500 gold and three books.
#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace EModel::ConfigHelper {

// Item ids and how many of each, in the order they were first named.
using ItemCounts = std::vector<std::pair<int, int>>;

// The same entry by entry, as the text has them: parts is 2 for costs and 3 for rewards. Throws with a message that
// names the text.
ItemCounts SplitItems(std::string_view text, size_t parts);

// "id:count|id:count"; counts of the same item are added up.
ItemCounts DecodeItem(std::string_view text);
// "type:id:count|type:id:count"; the type is passed over.
ItemCounts DecodeItem2(std::string_view text);
// The same form for what is shown to the player, each of type 1.
std::string EncodeItem2(const ItemCounts& items);

// Counts of the same item are added up.
void AddTo(ItemCounts& items, const ItemCounts& more);

// "id|id"
std::vector<int> DecodeArray(std::string_view text);

}  // namespace EModel::ConfigHelper
