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
    // He pays for this run and must be able to pay for the next.
    Get<Label>("restartNote")
        .SetText(fmt::format("算输一局，要有{}体力", 2 * BattleChoice::Instance().MigongDb->Energy));
}
