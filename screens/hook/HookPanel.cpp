/*
 * Shows how long rewards have been gathering and what they are, with a few of the player's heroes
 * running along, and collects them. OnShow reads the time and the rewards from the player's data,
 * and Update carries the time on from there by itself. Collect first refreshes those data, then
 * asks for the rewards and shows them.
 */
#include "screens/hook/HookPanel.h"

#include <fmt/format.h>

#include "client/core/ui/UIToolsHelper.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Roster.h"
#include "client/player/login/Login.h"
#include "client/player/requests/awards/HookHelper.h"
#include "config/client/ConfigManager.h"
#include "config/rules/ItemTexts.h"
#include "engine/anim/Puppet.h"
#include "engine/scene/World.h"
#include "engine/ui/Label.h"

using namespace RQFramework;
using namespace engine;

namespace {

constexpr size_t mostTravellers = 4;

// As reward texts are written: "1:12:100|1:11:5".
std::string AwardText() {
    const auto& cards = player().PlayerBaseData.ZodiRuvuData;
    if (!cards) return "";
    EModel::ConfigHelper::ItemCounts items;
    for (const auto& award : cards->HookAwards) items.emplace_back(award.ItemId, award.ItemNum);
    return EModel::ConfigHelper::EncodeItem2(items);
}

}  // namespace

void HookPanel::OnInit() {
    OnTap("GetBtn", [this] { Collect(); });
}

void HookPanel::OnShow(const UINotification&) {
    std::vector<std::string> travellers;
    for (const auto* hero : GetSortHeroList(EModel::FormationType::Pve)) {
        const auto* creature = ConfigManager::Instance().GetCreature(hero->HeroId);
        // A hero without a creature row is passed over and takes none of the four places.
        if (creature && travellers.size() < mostTravellers) travellers.push_back(creature->Icon);
    }
    // Four travellers give Loop the values 0.9, 1.0, 1.1 and 1.2, so that no two of them run
    // alike.
    Get<engine::RowList>("heroes").Show(travellers.size(), [&](size_t i, KeyList& cell) {
        auto& piece = *cell.Get<Puppet>("piece");
        piece.SetPuppet(travellers[i]);
        // Not in step.
        piece.Loop("run", 0.9f + 0.1f * static_cast<float>(i));
    });
    ShowAwards();
}

void HookPanel::ShowAwards() {
    hookTime_ = static_cast<float>(player().PlayerBaseData.HookTime);
    ShowTime();
    const std::string awards = AwardText();
    UIToolsHelper::ShowRewards(Get<engine::RowList>("AwardList"), awards);
    Get<SceneObject>("empty").SetActive(awards.empty());
}

void HookPanel::ShowTime() {
    // Whole minutes, rounded down: 7530 seconds are 125 minutes and read as 2时5分.
    const int minutes = static_cast<int>(hookTime_) / 60;
    Get<Label>("TimeTxt").SetText(fmt::format("{}时{}分", minutes / 60, minutes % 60));
}

void HookPanel::Update() {
    const int minute = static_cast<int>(hookTime_) / 60;
    hookTime_ += World::Current().clock.UnscaledDeltaTime();
    // The label is written when a new minute begins, not at each frame.
    if (static_cast<int>(hookTime_) / 60 != minute) ShowTime();
}

void HookPanel::Collect() {
    if (AwardText().empty()) return Notify(UINotifEnum::OPEN_TIPS_PANEL, "挂机时长不足");
    // What has come since he opened this is paid, too, and so it is told.
    const auto refresh = []() -> EModel::ETask<bool> {
        co_await EModel::LoginHelper::RefreshAsync();
        co_return true;
    };
    AskOnce(refresh, [this] {
        // The text is made after the refresh and before the request, and kept in the handler: once
        // the rewards are paid, the player's data may no longer list them.
        AskOnce(EModel::HookHelper::OnGetHookAwardAsync, [this, awards = AwardText()] {
            Hide();
            Notify(UINotifEnum::OPEN_AWARD_PANEL, awards);
        });
    });
}
