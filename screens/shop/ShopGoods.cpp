/*
 * Fills one slot of a shelf from its table row and the player's data: the item, its name, the
 * price on the button and whether it is sold out. ShowGoods asks CanBuy whether anything is left
 * and PriceOf what the button says, and leaves the purchase to the callback it is given. Nothing
 * is kept between calls, so a slot is brought up to date by filling it again.
 */
#include "screens/shop/ShopGoods.h"

#include <fmt/format.h>

#include "client/core/Pictures.h"
#include "client/core/ui/UIToolsHelper.h"
#include "client/core/widgets/NormalItem.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "config/rules/ItemKinds.h"

using namespace RQFramework;
using namespace engine;
namespace Currency = EModel::Currency;

namespace {

struct Price {
    SpritePtr mark;  // none for what is free without a video
    std::string text;
    // Only picks the colour of the text; the button can be pressed either way.
    bool affordable = true;
};

// A cost item comes first, then the free ones, then those for a video. With BuyCount 1 of 2 the
// text ends in 1/2 without a mark; at 2 of 2 the video counters take its place.
Price PriceOf(const EModel::PlayerShopItem& goods) {
    if (goods.RandomCostItemId != 0) {
        const auto& account = player().PlayerBaseData;
        const int price = goods.RandomCostItemNum;
        // Only gold and diamonds are compared with the account. A price in another item counts as
        // affordable here.
        const bool affordable = goods.RandomCostItemId == Currency::Gold       ? account.Money >= price
                                : goods.RandomCostItemId == Currency::Diamonds ? account.Crystal >= price
                                                                               : true;
        return {GetItemSprite(goods.RandomCostItemId), fmt::to_string(price), affordable};
    }
    if (goods.BuyCount < goods.BuyMaxCount)
        return {nullptr, fmt::format("免费{}/{}", goods.BuyCount, goods.BuyMaxCount)};
    return {GetSprite("Common", "video"), fmt::format("免费{}/{}", goods.AdBuyCount, goods.AdBuyMaxCount)};
}

}  // namespace

// Limit is text, and a row with "0" never sells out. Otherwise one counter with room is enough: 1
// of 1 free and 0 of 2 by video can still be had.
bool CanBuy(const config::Shop& row, const EModel::PlayerShopItem& goods) {
    return row.Limit == "0" || goods.BuyCount < goods.BuyMaxCount || goods.AdBuyCount < goods.AdBuyMaxCount;
}

void ShowGoods(KeyList& slot, const config::Shop& row, const EModel::PlayerShopItem& goods, std::function<void()> buy) {
    const bool purchasable = CanBuy(row, goods);
    const int item = goods.RandomShopItemId, count = goods.RandomShopItemNum;
    slot.Get<NormalItem>("item")->ShowSelect(item, count, !purchasable);
    UIToolsHelper::SetItemDescClick(*slot.Get<SceneObject>("item"), item, count);
    // The item has to be in ItemDict, which ShowShelf checks before it comes here.
    slot.Get<Label>("NameTxt")->SetText(ConfigManager::Instance().ItemDict.At(item).Name);

    const Price price = PriceOf(goods);
    Image& mark = *slot.Get<Image>("BuyBtn.mark");
    mark.Owner().SetActive(price.mark != nullptr);
    mark.SetSprite(price.mark);
    Label& text = *slot.Get<Label>("BuyBtn.MoneyTxt");
    text.SetText(price.text);
    text.color = price.affordable ? Color::Hex(0xffffff) : Color::Hex(0xff8468);

    slot.Get<SceneObject>("soldOut")->SetActive(!purchasable);
    Button& button = *slot.Get<Button>("BuyBtn");
    button.Owner().SetActive(purchasable);
    // A coin can't be seen on gold.
    button.Owner().Get<Image>()->SetSprite(GetSprite("Common", goods.RandomCostItemId == 0 ? "buttonGreen"
                                                               : goods.RandomCostItemId == Currency::Gold
                                                                   ? "buttonBlue"
                                                                   : "buttonGold"));
    button.OnClick(std::move(buy));
}
