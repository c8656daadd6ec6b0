/*
 * Keeps one entry for each Id: a known item is overwritten in place, a new one is appended.
 */
#include "server/state/PlayerNews.h"

#include <algorithm>

namespace EModel {

void PlayerNews::AddItem(const PlayerItemData& item) {
    const auto known = std::ranges::find(items, item.Id, &PlayerItemData::Id);
    if (known != items.end())
        *known = item;
    else
        items.push_back(item);
}

}  // namespace EModel
