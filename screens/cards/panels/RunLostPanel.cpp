#include "screens/cards/panels/RunLostPanel.h"

#include <fmt/format.h>

#include "client/core/UIModuleSystem.h"
#include "client/player/NetworkPlayerManager.h"
#include "engine/ui/Label.h"
#include "screens/battle/common/Growth.h"
#include "screens/cards/CardRun.h"

using engine::Label;
using RQFramework::UINotifEnum;

void RunLostPanel::ShowHelp() {
    const int king = CardRun::Instance().Run().setup.king;
    LeadsTo("btnDeck", [king] { Notify(UINotifEnum::OPEN_KING_CARD_PANEL, king); });
    LeadsTo("btnPrivilege", [king] { Notify(UINotifEnum::OPEN_PRIVILEGE_PANEL, king); });
    for (const char* home : {"btnDeck", "btnPrivilege"})
        Get<engine::SceneObject>(home).SetActive(!CardRun::Practises());
    if (CardRun::Practises()) Get<Label>("btnClose.label").SetText("返回");
    Get<engine::SceneObject>("growth").SetActive(!CardRun::Practises());
    Get<engine::SceneObject>("practice").SetActive(CardRun::Practises());
}

void RunLostPanel::OnEnable() {
    FailUI::OnEnable();
    const cards::GameManager& run = CardRun::Instance().Run();
    Get<Label>("reached").SetText(fmt::format("守到了第{}年，一共{}年", run.year, run.setup.years));
    Get<Label>("why").SetText(run.LastYear() ? "最后一年，一个敌人进城就全输了" : "三颗心都丢了");
    if (CardRun::Practises()) return;
    ShowGrowth(*Owner().Get<engine::KeyList>(), fmt::format("国王经验 {}级", RQFramework::player().NewTempKingLevel),
               KingGrowth());
}
