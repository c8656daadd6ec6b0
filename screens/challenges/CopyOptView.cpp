/*
 * Shows one dungeon row and lets him page to its neighbours, sweep it or fight it. Show keeps a
 * pointer to the row, and paging, sweeping, fighting and Refresh read through it, so Show has to
 * come first and the row has to outlive the view. Paging goes back through Show with the
 * neighbouring row. Tries and cleared difficulty are read afresh from the player's data, so a
 * Refresh is enough when they change.
 */
#include "screens/challenges/CopyOptView.h"

#include <fmt/format.h>

#include <utility>

#include "client/core/UIModuleSystem.h"
#include "client/player/Energy.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/player/PlayerBaseHelper.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/RowList.h"
#include "engine/ui/Label.h"
#include "screens/battle/StageRun.h"
#include "screens/challenges/CopyPanel.h"

using namespace RQFramework;
using namespace engine;

namespace {

void Tell(const char* why) {
    Notify(UINotifEnum::OPEN_TIPS_PANEL, why);
}

}  // namespace

void CopyOptView::Awake() {
    OnTap("closeBtn", [this] { Close(); });
    OnTap("FormatBtn", [] { Notify(UINotifEnum::OPEN_FORMAT_PANEL, EModel::FormationType::Pve); });
    OnTap("LeftBtn", [this] { Step(-1); });
    OnTap("RightBtn", [this] { Step(1); });
    OnTap("SweepBtn", [this] { Sweep(); });
    OnTap("FightBtn", [this] { Fight(); });
}

void CopyOptView::Show(const config::Dungeon& copy) {
    copy_ = &copy;
    Open();
    Refresh();
}

// Types count from 1 and the slots from 0: type 3 reads slot 2. A type of 0 would turn into a huge
// index, which at() refuses.
int CopyOptView::TriesLeft() const {
    return player().PlayerBaseData.CopyTimes.at(static_cast<size_t>(copy_->type - 1));
}

int CopyOptView::Cleared() const {
    return player().PlayerBaseData.CopyDiff.at(static_cast<size_t>(copy_->type - 1));
}

void CopyOptView::Refresh() {
    const auto& account = player().PlayerBaseData;
    Get<Label>("title.label").SetText(copy_->Name);
    Get<Label>("DiffTxt").SetText(fmt::format("难度{}", copy_->Difficulty));
    Get<Label>("LvlTxt").SetText(fmt::format("挑战等级：<color={}>{}</color>级",
                                             account.PlayerLevel < copy_->Unlocklv ? "#FF0000" : "#00FF00",
                                             copy_->Unlocklv));
    Get<Label>("TimesTxt").SetText(std::to_string(TriesLeft()));
    for (const char* cost : {"sweepCost", "fightCost"}) Get<Label>(cost).SetText(std::to_string(copy_->Consume));
    ShowCopyDrops(Get<engine::RowList>("ItemList"), *copy_);

    // With 3 cleared, difficulties 1 to 3 can be swept and the right arrow still leads from 3 to
    // 4. On 4 itself both are hidden, since 4 is not yet cleared.
    const bool cleared = copy_->Difficulty <= Cleared();
    const auto count = static_cast<int>(ConfigManager::Instance().GetDungeonList(copy_->type).size());
    Get<SceneObject>("SweepBtn").SetActive(cleared);
    Get<SceneObject>("LeftBtn").SetActive(copy_->Difficulty > 1);
    Get<SceneObject>("RightBtn").SetActive(cleared && copy_->Difficulty < count);
}

void CopyOptView::Step(int by) {
    // A difficulty without a row gives null, and the view stays where it is.
    if (const auto* next = ConfigManager::Instance().GetDungeon(copy_->type, copy_->Difficulty + by)) Show(*next);
}

void CopyOptView::Sweep() {
    if (TriesLeft() == 0) return Tell("挑战次数不足");
    if (!HasEnergy(copy_->Consume)) return;
    AskOnce([this] { return EModel::PlayerBaseHelper::OnGetCopyAwardAsync(copy_->Id, true); });
}

void CopyOptView::Fight() {
    if (TriesLeft() == 0) return Tell("挑战次数不足");
    if (!PrepareStage(copy_->Id)) return;
    if (player().PlayerBaseData.PlayerLevel < copy_->Unlocklv) return Tell("等级不足");
    if (!HasEnergy(copy_->Consume)) return;
    // The refusals above return before this, so the view stays open behind their message.
    Close();
    Notify(UINotifEnum::CLOSE_COPY_PANEL);
    EnterBattle();
}
