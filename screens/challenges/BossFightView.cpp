/*
 * Shows the boss of one stage before the fight and keeps the heroes already spent on it. ShowFight
 * stores them before the view opens; a tap on the fight button compares them with the Pve
 * formation and answers with a tip.
 */
#include "screens/challenges/BossFightView.h"

#include <algorithm>
#include <utility>

#include "client/core/UIModuleSystem.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Roster.h"
#include "engine/ui/Label.h"
#include "screens/challenges/BossPanel.h"

using namespace RQFramework;
using namespace engine;

void BossFightView::Awake() {
    OnTap("closeBtn", [this] { Close(); });
    OnTap("FormatBtn", [] { Notify(UINotifEnum::OPEN_FORMAT_PANEL, EModel::FormationType::Pve); });
    OnTap("FightBtn", [this] { Fight(); });
}

void BossFightView::ShowFight(const config::Xboss& stage, std::vector<int> usedHeroes) {
    usedHeroes_ = std::move(usedHeroes);
    Open();
    Get<Label>("title.label").SetText(stage.Bossname);
    Get<Label>("StageName").SetText(stage.Name);
    ShowBoss(Get<KeyList>("boss"), stage);
}

void BossFightView::Fight() {
    const auto fought = [this](int hero) { return std::ranges::count(usedHeroes_, hero) > 0; };
    const char* answer = "敬请期待";  // there is no raid to fight yet
    // Missing attempts are told before spent heroes: with none left and a spent hero in the
    // line-up, only the first tip is shown.
    if (player().PlayerBaseData.BossCount < 1)
        answer = "次数不足";
    else if (std::ranges::any_of(GetPlayerFormationDataByType(EModel::FormationType::Pve), fought))
        answer = "上阵英雄已经挑战，请更换";
    Notify(UINotifEnum::OPEN_TIPS_PANEL, answer);
}
