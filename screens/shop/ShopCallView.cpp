/*
 * Shows the level of the chests and, for both, the prices, the free draws and the draws left until
 * a rare card. DrawPrice and FreeDraws take a snapshot of the player's data when they are built,
 * so Show has to run again after anything that changes it. The view draws no cards itself: taps go
 * to draw, drawFree and explain, which the owner must have set, as calling an empty std::function
 * throws.
 */
#include "screens/shop/ShopCallView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/Pictures.h"
#include "client/player/Bag.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "config/rules/ItemKinds.h"
#include "config/rules/RareDraws.h"
#include "config/rules/SummonPrice.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"

using namespace RQFramework;
using namespace engine;

namespace {

// Throws if the player has no card data yet.
const EModel::ZodiRuvuData& Cards() {
    return player().PlayerBaseData.ZodiRuvuData.value();
}

}  // namespace

DrawPrice::DrawPrice(int chest, int count) {
    const auto pool = static_cast<config::CallType>(chest);
    const auto& row = ConfigManager::Instance().ConfigurationDict.At(config::SummonPriceRow(pool));
    ticket = config::SummonTicket(row);
    // The tickets owned must be known before the price, which is worked out from them.
    ticketsOwned = CountOf(ticket);
    diamonds = config::PriceOfSummons(pool, row, count, ticketsOwned).diamonds;
}

bool DrawPrice::Affordable() const {
    // Tickets are already counted in, so a draw that they cover fully needs 0 diamonds and always
    // passes.
    return player().PlayerBaseData.Crystal >= diamonds;
}

void DrawPrice::ShowOn(const KeyList& keys, const std::string& button) const {
    // The keys are put together from button and suffix: for "one" they are one.icon and one.cost
    // for tickets, one.iconMore and one.costMore for diamonds.
    const auto show = [&](const char* which, bool shown, int item, const std::string& cost) {
        auto& icon = *keys.Get<Image>(button + ".icon" + which);
        icon.SetSprite(GetItemSprite(item));
        icon.Owner().SetActive(shown);
        auto& label = *keys.Get<Label>(button + ".cost" + which);
        label.SetText(cost);
        label.Owner().SetActive(shown);
    };
    const std::string gems = fmt::to_string(diamonds);
    // The ticket part shows how many he owns, not how many the draw takes. Both parts can be
    // visible when tickets cover only some of the cards.
    show("", ticketsOwned > 0, ticket, fmt::to_string(ticketsOwned));
    show("More", diamonds > 0, EModel::Currency::Diamonds,
         Affordable() ? gems : fmt::format("<color=#c02010>{}</color>", gems));
}

// Every chest other than 1 reads the second pair of counters.
FreeDraws::FreeDraws(int chest)
    : used(chest == 1 ? Cards().BoxCallAdFree1 : Cards().BoxCallAdFree2),
      most(chest == 1 ? Cards().BoxCallAdMaxFree1 : Cards().BoxCallAdMaxFree2) {}

void ShopCallView::Awake() {
    // The lambda looks up explain at the tap, so it may be set after Awake.
    OnTap("TipsBtn", [this] { explain(); });
}

void ShopCallView::Show() {
    const auto& cards = Cards();
    const auto& tables = ConfigManager::Instance();
    Get<Label>("LvTxt").SetText(fmt::format("等级:{}", cards.BoxLevel));
    // The level is common to both chests, and its experience is read from the rows of chest 1.
    if (const auto* level = tables.GetGachaPoolData(1, cards.BoxLevel)) {
        Get<Label>("exp.label").SetText(fmt::format("{}/{}", cards.BoxExp, level->Exp));
        // 30 of 120 fills a quarter; max keeps a row with 0 from dividing by zero.
        Get<Slider>("exp").SetSilently(static_cast<float>(cards.BoxExp) / static_cast<float>(std::max(level->Exp, 1)));
    }

    for (const int chest : {1, 2}) {
        const KeyList& keys = Get<KeyList>(fmt::format("chest{}", chest));
        if (const auto* pool = tables.GetGachaPoolData(chest, cards.BoxLevel)) {
            // Each chest has its own count of draws, from which the distance to the next rare card
            // is worked out.
            const int drawn = chest == 1 ? cards.BoxCallCount1 : cards.BoxCallCount2;
            keys.Get<Label>("sure")->SetText(fmt::format("{}后必得稀有卡片", config::DrawsUntilRare(*pool, drawn)));
        }
        for (const auto& [button, count] : {std::pair("one", 1), std::pair("ten", 10)}) {
            keys.Get<Label>(std::string(button) + ".label")->SetText(fmt::format("抽{}次", count));
            DrawPrice(chest, count).ShowOn(keys, button);
            keys.Get<Button>(button)->OnClick([this, chest, count = count] { draw(chest, count); });
        }
        const FreeDraws free(chest);
        keys.Get<Label>("free.label")->SetText(fmt::format("免费 {}/{}", free.used, free.most));
        keys.Get<Button>("free")->OnClick([this, chest] { drawFree(chest); });
    }
}
