/*
 * Gathers rewards in one window until the player closes it. Each opening adds its rewards to
 * rewards_ and draws the whole list again. A tap sends off the gold and gems, hides the window and
 * then lets a rise in level be shown; OnHide empties the list.
 */
#include "screens/rewards/GetAwardPanel.h"

#include <fmt/format.h>

#include "client/core/Main.h"
#include "client/core/ui/UIToolsHelper.h"
#include "client/player/Dialogs.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/rules/ItemKinds.h"
#include "engine/assets/RowList.h"
#include "engine/base/Log.h"
#include "engine/time/Tween.h"
#include "engine/ui/RectTransform.h"

using namespace RQFramework;
using namespace engine;

namespace {

// The second of two quick taps on what brought the reward must not take it away unseen.
constexpr double seenAfter = 0.4;
constexpr size_t fewRewards = 5;

}  // namespace

void GetAwardPanel::OnInit() {
    OnTap("closeBtn", [this] {
        // In unscaled time, so that a paused game doesn't hold the window open. Shown at 10.0, it
        // ignores a tap at 10.3 and takes one at 10.5.
        if (World::Current().clock.UnscaledTime() < shownAt_ + seenAfter) return;
        // Both flights start before Hide, because OnHide clears the rewards they are looked up in.
        Fly(1, EModel::Currency::Gold);
        Fly(2, EModel::Currency::Diamonds);
        Hide();
        NetworkPlayerManager::Instance().ShowPlayerLevelUPByAward();
    });
}

void GetAwardPanel::OnShow(const UINotification& opened) {
    const auto text = opened.Get<UINotifEnum::OPEN_AWARD_PANEL>();
    // What he is reading stays, and what comes meanwhile joins it: several claims at once are one window.
    const bool isFirst = rewards_.empty();
    UIToolsHelper::AddRewards(rewards_, text);
    // Only when the new text brought nothing and nothing was on show before.
    if (rewards_.empty()) return Hide();
    shownAt_ = World::Current().clock.UnscaledTime();

    // A few are shown large.
    const float size = rewards_.size() <= fewRewards ? 1.5f : 1;
    Get<SceneObject>("AwardList").transform().SetLocalScale({size, size, 1});
    Get<engine::RowList>("AwardList").Show(rewards_.size(), [this](size_t i, KeyList& cell) {
        // A reward that can't be drawn is logged and its cell hidden, while the others still
        // appear.
        try {
            UIToolsHelper::ShowPrsRes(cell, rewards_[i]);
            UIToolsHelper::PopIn(cell.Owner(), i, 0.2f, 0.08f);
        } catch (...) {
            log::CaughtException("showing the reward " + rewards_[i]);
            cell.Owner().SetActive(false);
        }
    });
    if (isFirst) SoundSystem::Instance().Play("Reward_09", SoundLayer::UI);
}

void GetAwardPanel::OnHide() {
    rewards_.clear();
}

void GetAwardPanel::Fly(int resType, int itemId) const {
    GetAwardAnim flight{.resType = resType};
    const auto& list = Get<engine::RowList>("AwardList");
    for (size_t i = 0; i < rewards_.size(); ++i) {
        // The closing colon matters: for item 1 the prefix is "1:1:", which doesn't match
        // "1:11:50". A reward without a row has no place to fly from and is passed over.
        if (!rewards_[i].starts_with(fmt::format("1:{}:", itemId)) || !list.Row(i)) continue;
        flight.spawnPosList.push_back(RectTransform::Of(list.Row(i)->Owner())->WorldCenter());
    }
    Notify(UINotifEnum::REFRESH_GET_AWARD_ANIM_PANEL, flight);
}
