/*
 * Fills one slot for each thing in a price and finds out on the way whether all of it can be paid.
 */
#include "screens/items/Price.h"

#include <fmt/format.h>

#include "client/core/ui/UIToolsHelper.h"
#include "client/core/widgets/NormalItem.h"
#include "client/player/Bag.h"
#include "client/player/Places.h"

using namespace RQFramework;
using namespace engine;

bool ShowPrice(RowList& list, const EModel::ConfigHelper::ItemCounts& price) {
    bool canPay = true;
    list.Show(price.size(), [&](size_t i, KeyList& cell) {
        const auto [item, need] = price[i];
        const int owned = CountOf(item);
        const bool enough = owned >= need;
        canPay = canPay && enough;
        NormalItem& slot = *cell.Get<NormalItem>("item");
        slot.Show(item, 0, [item] { Places::OpenSourceOf(item); });
        slot.SetNum(fmt::format("<color={}>{}/{}</color>", enough ? "#e3c327" : "#ea4242", owned, need));
        cell.Get<SceneObject>("more")->SetActive(!enough);
        // With enough, a tap is for the description; otherwise the one given to Show stays and
        // leads to the source.
        if (enough) UIToolsHelper::SetItemDescClick(slot.Owner(), item, 0);
    });
    // An empty price can be paid.
    return canPay;
}
