#include "screens/cards/panels/RunMenu.h"

#include <fmt/format.h>

#include "battle/start/BattleChoice.h"
#include "engine/ui/Label.h"
#include "screens/cards/CardRun.h"

using engine::Label;

void RunMenu::Awake() {
    MenuUI::Awake();
    Get<Label>("btnExit.label").SetText("放弃本局");
    if (CardRun::Practises()) return;
    Get<Label>("exitNote").SetText("不花体力，没有奖励");
    // The next run costs as much again, and he may begin only what he can pay.
    const int energy = BattleChoice::Instance().MigongDb->Energy;
    Get<Label>("restartNote").SetText(fmt::format("算输一局，花{}体力（要有{}）", energy, 2 * energy));
}
