#include "screens/items/Price.h"

#include <fmt/format.h>

#include "client/core/ui/UIToolsHelper.h"
#include "client/core/widgets/NormalItem.h"
#include "client/player/Bag.h"

using namespace RQFramework;
using namespace engine;

bool ShowPrice(RowList& list, const EModel::ConfigHelper::ItemCounts& price) {
    bool canPay = true;
    list.Show(price.size(), [&](size_t i, KeyList& cell) {
        const auto [item, need] = price[i];
        const int owned = CountOf(item);
        canPay = canPay && owned >= need;
        NormalItem& slot = *cell.Get<NormalItem>("item");
        slot.Show(item, 0);
        slot.SetNum(fmt::format("<color={}>{}/{}</color>", owned < need ? "#ea4242" : "#e3c327",
                                UIToolsHelper::GetLargeNumberOf(owned), need));
        UIToolsHelper::SetItemDescClick(slot.Owner(), item, 0);
    });
    return canPay;
}
