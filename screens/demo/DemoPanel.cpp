/*
 * Fills a small panel from the account: a tap writes a word into one label, opening clears that
 * word and draws three rows, and the money and crystals on the two buttons are redrawn on opening
 * and on each event.
 */
#include "screens/demo/DemoPanel.h"

#include "client/player/NetworkPlayerManager.h"
#include "engine/assets/RowList.h"
#include "engine/ui/Label.h"

using namespace RQFramework;
using namespace engine;

void DemoPanel::OnInit() {
    OnTap("GoldBtn", [this] { Get<Label>("tapped").SetText("金币"); });
    OnTap("GemBtn", [this] { Get<Label>("tapped").SetText("钻石"); });
}

void DemoPanel::OnShow(const UINotification&) {
    Get<Label>("tapped").SetText("");
    Get<engine::RowList>("rows").Show(
        3, [](size_t i, KeyList& row) { row.Get<Label>("name")->SetText("第" + std::to_string(i + 1) + "行"); });
    ShowRes();
}

void DemoPanel::ShowRes() {
    const auto& account = player().PlayerBaseData;
    Get<Label>("GoldBtn.label").SetText(std::to_string(account.Money));
    Get<Label>("GemBtn.label").SetText(std::to_string(account.Crystal));
}
