/*
 * Shows the shop and carries out its purchases and draws. OnShow and each event heard go through
 * Refresh, which fills the shelves, chests, packs and the support button again from the player's
 * data, while Update only keeps the countdown going. A press on goods goes to Choose, mostly
 * through a question, and on to Buy, which waits for the answer before it shows the award. Draws
 * from the chests, after a video or from the result view all meet in Draw, and their result is
 * shown when SHOP_CALL_RESULT_PANEL is heard.
 */
#include "screens/shop/ShopPanel.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>
#include <vector>

#include "client/core/ui/UITextHelp.h"
#include "client/player/Dialogs.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/ads/RewardedVideoManager.h"
#include "client/player/requests/shop/PlayerRechageHelper.h"
#include "client/player/requests/shop/PlayerShopHelper.h"
#include "client/player/requests/shop/SupportGiftHelper.h"
#include "client/player/requests/summon/CallHeroHelper.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "screens/shop/ShopCallResultView.h"
#include "screens/shop/ShopCallTipsView.h"
#include "screens/shop/ShopCallView.h"
#include "screens/shop/ShopGoods.h"
#include "screens/task/TaskRow.h"

using namespace RQFramework;
using namespace engine;

namespace {

constexpr int freeGift = 3;  // Zlpack.Type
constexpr int normalShop = 1, crystalShop = 2;
constexpr int monthCard = 97, privilege = 21;  // a row of Pay, and a Pay.Type
// Rows of the table configuration: the stage that has to be reached, and how often he did what the pack spares him.
constexpr int privilegeGate = 4006, monthCardGate = 4007;

void Tell(const char* text) {
    Notify(UINotifEnum::OPEN_TIPS_PANEL, text);
}

// Both limits are inclusive and both must be met. If the row says 20 and 5, stage 20 with five
// times done passes, and stage 20 with four does not.
bool Passed(int gate, int timesDone) {
    const auto& row = ConfigManager::Instance().ConfigurationDict.At(gate);
    return player().PlayerBaseData.PveMaxLevel >= ParseInt(row.Ids1) && timesDone >= ParseInt(row.Ids2);
}

}  // namespace

void ShopPanel::OnInit() {
    OnTap("RefreshBtn", [] {
        // The request for new goods is sent from the callback of the video, not from the tap
        // itself.
        RewardedVideoManager::Instance().ShowRewardedVideo(
            [] { EModel::PlayerShopHelper::OnRefreshNormalShopAsync().Coroutine(); });
    });
    OnTap("supportBtn", [] { Notify(UINotifEnum::OPEN_SUPPORT_GIFT_PANEL); });
    auto& chests = Get<SceneObject>("callView").GetOrAdd<ShopCallView>();
    chests.explain = [this] { SubViewOf<ShopCallTipsView>(Owner(), "ShopCallTipsView").Show(); };
    chests.draw = [this](int chest, int count) { Draw(chest, count, false); };
    chests.drawFree = [this](int chest) {
        // Asked before the video starts, so that nobody watches one without a draw left.
        if (!FreeDraws(chest).Left()) return Tell("次数不足");
        // The chest is copied, since the callback can run after this handler has returned.
        RewardedVideoManager::Instance().ShowRewardedVideo([this, chest] { Draw(chest, 1, true); });
    };
    SubViewOf<ShopCallResultView>(Owner(), "ShopCallResultView").again = [this](int chest, int count) {
        // A repeat is free only for a single card while a free draw is left. A count of 10 passes
        // false and has to be paid.
        Draw(chest, count, count == 1 && FreeDraws(chest).Left());
    };
}

void ShopPanel::OnShow(const UINotification&) {
    // Both views lie over the shop and may be open from the last visit, so they are closed before
    // the rest is filled.
    SubViewOf<ShopCallResultView>(Owner(), "ShopCallResultView").Close();
    SubViewOf<ShopCallTipsView>(Owner(), "ShopCallTipsView").Close();
    Refresh();
    Get<ScrollView>("ContentObj").ScrollToTop();
}

void ShopPanel::OnEvent(const UINotification& heard) {
    // Comes before the result is opened, so that the shelves and counters behind it are filled
    // again by then.
    Refresh();
    if (heard.name == UINotifEnum::SHOP_CALL_RESULT_PANEL)
        SubViewOf<ShopCallResultView>(Owner(), "ShopCallResultView")
            .Show(heard.Get<UINotifEnum::SHOP_CALL_RESULT_PANEL>());
}

void ShopPanel::Refresh() {
    ShowShelf("normalShop", normalShop);
    ShowShelf("crystalShop", crystalShop);
    Get<ShopCallView>("callView").Show();
    SubViewOf<ShopCallResultView>(Owner(), "ShopCallResultView").ShowOpt();
    CheckOpen();
    // Null when no pack is next; then both the button and its dot are hidden. The dot shows only
    // when the next pack is a free one.
    const auto* gift = EModel::SupportGiftHelper::NextGift();
    Get<SceneObject>("supportBtn").SetActive(gift);
    Get<SceneObject>("supportDot").SetActive(gift && gift->Type == freeGift);
}

void ShopPanel::ShowShelf(const char* shelf, int type) {
    struct Slot {
        const config::Shop* row;
        const EModel::PlayerShopItem* goods;
    };
    // Usable slots are gathered first, so that the list gets exactly as many rows as there are
    // goods to show. A row the player has no goods for is left out, and a cost item of 0 means no
    // cost, so it isn't looked up.
    std::vector<Slot> slots;
    const auto& items = ConfigManager::Instance().ItemDict;
    for (const config::Shop* row : ConfigManager::Instance().GetShopDataByType(type)) {
        const auto* goods = player().GetPlayerShopData(row->Id);
        // A damaged save may name what there isn't.
        if (goods && items.Find(goods->RandomShopItemId) &&
            (goods->RandomCostItemId == 0 || items.Find(goods->RandomCostItemId)))
            slots.push_back({row, goods});
    }
    Get<engine::RowList>(shelf).Show(slots.size(), [&](size_t i, KeyList& slot) {
        // The click outlives slots, which ends with this method, so it carries its own copy of the
        // goods.
        ShowGoods(slot, *slots[i].row, *slots[i].goods, [this, type, goods = *slots[i].goods] { Choose(type, goods); });
    });
}

void ShopPanel::Update() {
    ShowTime();
}

void ShopPanel::ShowTime() {
    const int64_t changes = player().PlayerBaseData.ZodiRuvuData.value().ShopRefreshTime;
    // Stays at 0 once the moment has passed, instead of counting below it.
    const int64_t left = std::max<int64_t>(changes - player().NowServerTime(), 0);
    // Runs each frame, but the label is written only when the number changes: 60 after 60 returns
    // here, 59 after 60 goes on. The field starts at -1, which left can't be, so the first call
    // always writes.
    if (std::exchange(timeLeft_, left) == left) return;
    Get<Label>("RefreshTimeTxt").SetText(UITextHelp::GetTimeNoSecond(left) + "后刷新");
}

// Whoever has swept or watched often enough learns that there is a pack for it.
void ShopPanel::CheckOpen() {
    const auto& account = player().PlayerBaseData;
    const auto& tables = ConfigManager::Instance();
    const auto privileges = tables.GetPayDataByType(privilege);
    // The check for an empty list also guards front() below, which is reached only when
    // showPrivilege is true.
    const bool showPrivilege = !privileges.empty() && Passed(privilegeGate, account.ZodiRuvuData->TotalAdCount);
    const bool showCard = Passed(monthCardGate, account.ZodiRuvuData->TotalSweepCount);
    // The frame around both packs stays as long as one of them is shown.
    Get<SceneObject>("packs").SetActive(showPrivilege || showCard);
    Get<SceneObject>("power").SetActive(showPrivilege);
    Get<SceneObject>("monthCard").SetActive(showCard);

    if (showPrivilege) ShowPack("power", *privileges.front(), account.ZodiRuvuData->PowerState == 1);
    if (!showCard) return;
    const config::Pay& card = tables.PayDict.At(monthCard);
    // Never passed as owned, so the button to pay remains for renewing. ShowPack clears
    // LeftCountTxt and writes the plain price, so the lines about the days have to come after it.
    ShowPack("monthCard", card, false);
    // No entry counts as 0 days. With 12 as the first entry the label tells of 12 days left and
    // the button offers to renew; with 0 the label is empty and the plain price stays.
    const int days = account.PayMonthCard1.empty() ? 0 : account.PayMonthCard1.front();
    const KeyList& keys = Get<KeyList>("monthCard");
    keys.Get<Label>("LeftCountTxt")->SetText(days == 0 ? "" : fmt::format("剩余{}天", days));
    if (days != 0) keys.Get<Label>("PowerBtn1.label")->SetText(fmt::format("续费{}元", card.Yuan()));
}

// The two buttons exclude each other: PowerBtn1 with the price until the pack is owned, PowerBtn2
// afterwards.
void ShopPanel::ShowPack(const char* pack, const config::Pay& row, bool owned) {
    const KeyList& keys = Get<KeyList>(pack);
    keys.Get<Label>("name")->SetText(row.Name);
    keys.Get<Label>("LeftCountTxt")->SetText("");
    ShowTaskRewards(keys, row.Reward1, owned);
    keys.Get<Label>("PowerBtn1.label")->SetText(fmt::format("{}元", row.Yuan()));
    keys.Get<SceneObject>("PowerBtn1")->SetActive(!owned);
    keys.Get<SceneObject>("PowerBtn2")->SetActive(owned);
    // Keeps a reference, so row has to be one of the table's own rows and not a local copy.
    keys.Get<Button>("PowerBtn1")->OnClick([&row] { EModel::PlayerRechageHelper::Pay(row); });
}

void ShopPanel::Choose(int shelf, const EModel::PlayerShopItem& goods) {
    // On the shelf that changes, what is left of the free ones needs no second thought.
    if (shelf == normalShop && goods.RandomCostItemId == 0 && goods.BuyCount >= goods.BuyMaxCount) {
        Buy(goods);
        return;
    }
    // The answer comes after this call has ended, so the question holds its own copy of the goods.
    Notify(UINotifEnum::OPEN_COMMON_PANEL,
           NoticeAction{.centent = "是否确认购买?", .yes = [this, goods] { Buy(goods); }});
}

// Takes the goods by value, because the coroutine goes on after the caller's object may be gone.
EModel::EVoid ShopPanel::Buy(EModel::PlayerShopItem goods) {
    // A false result ends it here, with neither award nor refresh.
    if (!co_await WhileShown(EModel::PlayerShopHelper::OnShopBuyItemAsync(goods))) co_return;
    // Looked up again after the wait by ShopId, so the award names what the player's data holds
    // now and not the copy sent with the request.
    const auto& bought = *player().GetPlayerShopData(goods.ShopId);
    Notify(UINotifEnum::OPEN_AWARD_PANEL, fmt::format("1:{}:{}", bought.RandomShopItemId, bought.RandomShopItemNum));
    Refresh();
}

void ShopPanel::Draw(int chest, int count, bool free) {
    // A free draw skips the price; any other is turned away with a tip before a request is made.
    if (!free && !DrawPrice(chest, count).Affordable()) return Tell("道具不足");
    AskOnce([=] { return EModel::CallHeroHelper::CallHero(chest, count, free); });
}
