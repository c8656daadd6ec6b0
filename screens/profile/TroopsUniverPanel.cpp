/*
 * Shows the player's level, king and companion, and opens the two views where he picks another.
 * OnInit ties their chosen callbacks to Choose, which sends the new pair to the server and then
 * redraws the figures from the player's data. OnShow starts with both views closed.
 */
#include "screens/profile/TroopsUniverPanel.h"

#include <fmt/format.h>

#include "client/player/Companions.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/player/PlayerBaseHelper.h"
#include "config/client/ConfigManager.h"
#include "engine/anim/Puppet.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "screens/profile/CompanionChoiceView.h"
#include "screens/profile/Fondness.h"
#include "screens/profile/KingChoiceView.h"

using namespace RQFramework;
using namespace engine;

namespace {

// A figure that already has this name is left alone, so that its idle loop doesn't start anew at
// each redraw.
void ShowFigure(Puppet& figure, const std::string& name) {
    if (figure.Name() == name) return;
    figure.SetPuppet(name);
    figure.Loop("idle");
}

}  // namespace

void TroopsUniverPanel::OnInit() {
    auto& kings = SubViewOf<KingChoiceView>(Owner(), "KingChoiceView");
    auto& companions = SubViewOf<CompanionChoiceView>(Owner(), "CompanionChoiceView");
    // The request takes king and companion together, so the one that doesn't change is read at the
    // moment of choice and sent along.
    kings.chosen = [this](int king) { Choose(king, CurrentCompanion()); };
    companions.chosen = [this](int companion) { Choose(player().PlayerBaseData.Portrait, companion); };
    OnTap("king_qiehuan_Button", [&kings] { kings.Show(); });
    OnTap("suicong_qiehuan_Button", [&companions] { companions.Show(); });
}

void TroopsUniverPanel::OnShow(const UINotification&) {
    SubViewOf<KingChoiceView>(Owner(), "KingChoiceView").Close();
    SubViewOf<CompanionChoiceView>(Owner(), "CompanionChoiceView").Close();
    ShowPlayer();
    ShowKing();
    ShowCompanion();
}

void TroopsUniverPanel::ShowPlayer() {
    const auto& account = player().PlayerBaseData;
    Get<Label>("playerlv_Text").SetText(fmt::to_string(account.PlayerLevel));
    const auto& tables = ConfigManager::Instance();
    const auto* level = tables.GetPlayerExpByLv(account.PlayerLevel);
    // Rising needs a row for this level and one for the next. At the top the bar is full and "已满级"
    // replaces the numbers; otherwise 300 of 1200 fills a quarter and reads "300" and "/1200".
    const bool canRise = level && tables.PlayerEXPDict.Find(account.PlayerLevel + 1);
    Get<Slider>("playerexp_Image")
        .SetSilently(canRise ? static_cast<float>(account.PlayerExp) / static_cast<float>(level->Exp) : 1);
    Get<Label>("PlayerExpNum_Text").SetText(canRise ? fmt::to_string(account.PlayerExp) : "已满级");
    Get<Label>("PlayerExpMaxNum_Text").SetText(canRise ? fmt::format("/{}", level->Exp) : "");
}

void TroopsUniverPanel::ShowKing() {
    const auto* king = ConfigManager::Instance().PortraitDict.Find(player().PlayerBaseData.Portrait);
    if (!king) return;
    ShowFigure(Get<Puppet>("herogo"), king->Icon);
    Get<Label>("king_name_Text").SetText(king->Name);
}

void TroopsUniverPanel::ShowCompanion() {
    const auto* companion = ConfigManager::Instance().GetEntourage(CurrentCompanion());
    if (!companion) return;
    ShowFigure(Get<Puppet>("suiconggo"), companion->Icon);
    Get<Label>("suicong_name_Text").SetText(companion->Name);

    const Friendship friendship = GetFriendship();
    const Affinity affinity = AffinityOf(companion->SuiChongId);
    // The keys of the fondness template lie on the panel itself here, not on a card.
    ShowFondness(*Owner().Get<KeyList>(), affinity);
    // A next of 0 means there is no further step to count towards.
    Get<Label>("qinmidu_num_Text")
        .SetText(affinity.next == 0 ? "Max" : fmt::format("{}/{}", affinity.points, affinity.next));
    // Stages count from 1 and names from 0: stage 2 takes the second name, at index 1. Stage 0 has
    // no name, and without this test the index would be negative.
    Get<Label>("suicongstate_Text")
        .SetText(affinity.stage == 0 ? "" : friendship.names.at(static_cast<size_t>(affinity.stage - 1)));
}

EModel::EVoid TroopsUniverPanel::Choose(int king, int companion) {
    // Unless this gives true, the figures stay as they are and no update is sent.
    if (!co_await WhileShown(EModel::PlayerBaseHelper::OnC2G_ChangeIconAsync(king, companion))) co_return;
    ShowKing();
    ShowCompanion();
    Notify(UINotifEnum::UPDATE_MAIN_RES);
}
