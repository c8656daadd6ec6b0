/*
 * Shows the rewards of one stage: those of each fight, the chests lying on its map and those tied
 * to its stars. Show stores the stage, draws the parts that stay as they are while the view is
 * open, and ends with ShowChests. When the resources change, only ShowChests runs again, so a
 * claim moves the ticks and the button without a new Show. Whether the star chests are there at
 * all is kept in the active state of the chests object, which ShowChests reads back.
 */
#include "screens/dungeons/DungeonsOptView.h"

#include <fmt/format.h>

#include "client/core/UIModuleSystem.h"
#include "client/core/ui/UIToolsHelper.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/StarChests.h"
#include "config/client/ConfigManager.h"
#include "config/rules/Stages.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "server/messages/OneEvent.h"

using namespace engine;
using RQFramework::UIToolsHelper::ShowRewards;

namespace {

// Each time, then for each star.
std::string_view RewardPart(const config::Migong& stage, size_t part) {
    const auto rewards = Split(stage.BossReward, '#');
    // Part 0 is the repeated reward and parts 1 to 3 belong to the stars. With a#b, star 1 gets b
    // and star 2 gets 0 instead of a read past the end.
    return part < rewards.size() ? rewards[part] : "0";
}

}  // namespace

void DungeonsOptView::Awake() {
    OnTap("closeBtn", [this] { Close(); });
    OnTap("claimBtn", [] { RQFramework::StarChests::Claim(); });
    RQFramework::UIModuleSystem::Instance().RegisterEvent(RQFramework::UINotifEnum::UPDATE_MAIN_RES, *this,
                                                          [this](const auto&) {
                                                              // Until the first Show stage_ is null, and
                                                              // ShowChests would follow it.
                                                              if (ActiveAndEnabled()) ShowChests();
                                                          });
}

void DungeonsOptView::Show(const config::Migong& stage, int stars, bool hard) {
    stage_ = &stage;
    Open();
    Get<Label>("title.label").SetText(stage.Name);
    for (int star = 1; star <= 3; ++star) {
        Get<Image>(fmt::format("star{}", star))
            .SetSprite(Assets::Current().Sprite(star <= stars ? "Common[star]" : "Common[starOff]"));
    }
    Get<Label>("TitleTxt1").SetText("普通奖励");
    // The repeated reward may come from the row of another stage, which PaysLike names by line and
    // progress. The star chests below still use the row of this stage.
    const int paying = config::PaysLike(stage.MiGongID, hard, RQFramework::player().PlayerBaseData.PveMaxLevel);
    const auto& stages = RQFramework::ConfigManager::Instance().MigongDict;
    ShowRewards(Get<RowList>("RewardList1"), RewardPart(stages.At(paying), 0));
    ShowMapChests(hard);
    // Has to come before ShowChests, which takes the active state of this object as its sign for
    // the hard line.
    Get<SceneObject>("chests").SetActive(!hard);
    RectTransform::Of(*Get<SceneObject>("title").Parent())->SetHeight(hard ? 470 : 880);
    ShowChests();
}

void DungeonsOptView::ShowMapChests(bool hard) {
    Get<SceneObject>("PosObj1").SetActive(stage_->Showitem != "0");
    if (stage_->Showitem == "0") return;
    const auto* record = RQFramework::player().GetFindOneEventData(hard ? EModel::OneEvent::HardStageChests
                                                                        : EModel::OneEvent::StageChests);
    // One part for each stage, the first stage at index 0; within a part, one number for each
    // chest. Without a record, or with one too short for this stage, found stays empty and no
    // chest is ticked.
    const auto stages = Split(record ? record->EventStr : std::string_view(), '|');
    const auto place = static_cast<size_t>(stage_->MiGongID - config::firstStage);
    const auto found = place < stages.size() ? ParseInts(stages[place], ':') : std::vector<int>{};
    // Two with the same inside are two chests still.
    const auto chests = Split(stage_->Showitem, '|');
    Get<RowList>("RewardList3").Show(chests.size(), [&](size_t i, KeyList& cell) {
        RQFramework::UIToolsHelper::ShowPrsRes(cell, chests[i]);
        // Chests and marks are matched by position: 1:0:1 ticks the first and the third. A mark
        // that is absent counts as not found.
        cell.Get<SceneObject>("yijingqu")->SetActive(i < found.size() && found[i] == 1);
    });
}

void DungeonsOptView::ShowChests() {
    const int taken = RQFramework::StarChests::Taken(stage_->MiGongID);
    for (int star = 1; star <= RQFramework::StarChests::perStage; ++star) {
        auto& rewards = *Get<KeyList>(fmt::format("chest{}", star)).Get<RowList>("rewards");
        ShowRewards(rewards, RewardPart(*stage_, static_cast<size_t>(star)));
        // Four of a boss's share the room of three.
        const float size = rewards.Count() > 3 ? 0.66f : 0.85f;
        rewards.Owner().transform().SetLocalScale({size, size, 1});
        // Taken is a count from the first star on: with 2 taken, chests 1 and 2 are ticked and 3
        // is not. The ticks go on after ShowRewards, which sets the rows they belong to.
        for (size_t i = 0; i < rewards.Count(); ++i)
            rewards.Row(i)->Get<SceneObject>("yijingqu")->SetActive(star <= taken);
    }
    // The button and the note share one condition: with chests on show exactly one of them is
    // visible, and on the hard line neither is.
    const bool waits = Get<SceneObject>("chests").ActiveSelf() && RQFramework::StarChests::Wait(stage_->MiGongID);
    Get<SceneObject>("claimBtn").SetActive(waits);
    Get<Label>("note").SetText(taken == RQFramework::StarChests::perStage ? "都已领取" : "每颗星星打开一个箱子");
    Get<SceneObject>("note").SetActive(!waits && Get<SceneObject>("chests").ActiveSelf());
}
