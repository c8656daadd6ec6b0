/*
 * Shows one of three packs with its rewards for three days, and offers to buy it or to claim what
 * is ready. curTab_ says which pack; the tabs change it, and ShowTab, Claim and the buy button
 * read it. The state is taken from the player's data on each call, so an event needs no more than
 * another ShowTab.
 */
#include "screens/shop/PayFirstPanel.h"

#include <fmt/format.h>

#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/shop/PlayerRechageHelper.h"
#include "config/client/ConfigManager.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "screens/task/TaskRow.h"

using namespace RQFramework;
using namespace engine;

namespace {

constexpr int tiers = 3, days = 3;
// A day with any other value, 0 above all, can't be claimed yet.
enum DayState { Claimable = 1, Claimed = 2 };

// Whether he has the pack, and then the state of each day.
std::vector<int64_t> Progress(int tier) {
    const auto& account = player().PlayerBaseData;
    std::vector<int64_t> progress = tier == 1 ? account.PayFirst1 : tier == 2 ? account.PayFirst2 : account.PayFirst3;
    // Slot 0 tells whether he has the pack, slots 1 to 3 are the days. A short or empty record is
    // filled up with zeros, so {1, 2} reads as bought, day 1 claimed, days 2 and 3 not ready. This
    // is done on a copy.
    progress.resize(days + 1);
    return progress;
}

const config::Pay& PackOf(int tier) {
    // Needs at least one row for each tier; only the first is used.
    return *ConfigManager::Instance().GetPayFirstDataByType(tier).at(0);
}

}  // namespace

void PayFirstPanel::OnInit() {
    for (int tier = 1; tier <= tiers; ++tier) {
        Get<Toggle>(fmt::format("Tog{}", tier)).OnChange([this, tier](bool on) {
            if (!on) return;
            curTab_ = tier;
            ShowTab();
        });
        Get<Label>(fmt::format("Tog{}.label", tier)).SetText(PackOf(tier).Name);
    }
    OnTap("BuyButton", [this] { EModel::PlayerRechageHelper::Pay(PackOf(curTab_)); });
    OnTap("GetButton", [this] { Claim(); });
}

void PayFirstPanel::OnShow(const UINotification&) {
    // ShowTab is called directly, so the tab is drawn even if its toggle was already on.
    Get<Toggle>(fmt::format("Tog{}", curTab_)).SetSilently(true);
    ShowTab();
}

void PayFirstPanel::OnEvent(const UINotification&) {
    ShowTab();
}

void PayFirstPanel::ShowTab() {
    const config::Pay& pack = PackOf(curTab_);
    const auto progress = Progress(curTab_);
    const std::string* const rewards[] = {&pack.Reward1, &pack.Reward2, &pack.Reward3};
    bool anyClaimable = false;
    for (int day = 1; day <= days; ++day) {
        const KeyList& keys = Get<KeyList>(fmt::format("day{}", day));
        // The rewards count from 0 and the days from 1, hence the shift.
        ShowTaskRewards(keys, *rewards[day - 1], progress[day] == Claimed);
        keys.Get<SceneObject>("claimable")->SetActive(progress[day] == Claimable);
        anyClaimable |= progress[day] == Claimable;
    }
    Get<Label>("BuyButton.label").SetText(fmt::format("{}元购买", pack.Yuan()));
    // Once he has the pack the buy button goes. On a day with nothing to claim neither button is
    // shown.
    Get<SceneObject>("BuyButton").SetActive(progress[0] == 0);
    Get<SceneObject>("GetButton").SetActive(anyClaimable);
    // The other packs can be chosen only once the first is bought.
    Get<SceneObject>("TogObj").SetActive(Progress(1)[0] != 0);
}

void PayFirstPanel::Claim() {
    std::vector<int32_t> claimed;
    const auto progress = Progress(curTab_);
    for (int day = 1; day <= days; ++day) {
        if (progress[day] == Claimable) claimed.push_back(day);
    }
    // The list is captured by copy, because the local one ends with this method.
    AskOnce([=, this] { return EModel::PlayerRechageHelper::OnGetPayFirstReward(curTab_, claimed); });
}
