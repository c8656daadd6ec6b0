/*
 * Fills the panel for a lost card run: how far it got, why it ended, a piece of advice and the
 * king's growth. ShowHelp wires the two ways to grow stronger and hides them in practice, while
 * OnEnable writes the texts. Both read the run that CardRun still holds.
 */
#include "screens/cards/panels/RunLostPanel.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/UIModuleSystem.h"
#include "client/player/NetworkPlayerManager.h"
#include "engine/anim/ParticleEffect.h"
#include "engine/ui/Label.h"
#include "screens/battle/common/Growth.h"
#include "screens/cards/CardRun.h"

using engine::Label;
using RQFramework::UINotifEnum;

namespace {

// What his board lacked most.
const char* AdviceFor(const cards::GameManager& run) {
    // The advice goes from the most basic lack to the finer ones, and the first that fits is
    // given: a board whose units are all of level 1 gets the one about stacking.
    const auto any = [&](const auto& is) { return std::ranges::any_of(run.board.Tiles(), is); };
    if (!any([](const cards::Tile& tile) { return tile.Units() != nullptr; }))
        return "一支部队也没有：敌人直奔城堡，塔拦不住";
    // Units is asked first, so that Card is only read on a tile that holds troops.
    if (!any([](const cards::Tile& tile) { return tile.Units() && tile.Card()->Lv > 1; }))
        return "同一张部队牌叠在一格上，人更多，还升级";
    return "农场、铁匠铺这样的帮手，越早放在部队旁边越值";
}

}  // namespace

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
    // Over the shade, behind the window.
    engine::ParticleEffect::Spawn("Lose", &Owner(), Get<engine::SceneObject>("title").transform().Position())
        .Owner()
        .SetSiblingIndex(1);
    const cards::GameManager& run = CardRun::Instance().Run();
    Get<Label>("reached").SetText(fmt::format("守到了第{}年，一共{}年", run.year, run.setup.years));
    Get<Label>("why").SetText(run.LastYear() ? "最后一年，一个敌人进城就全输了" : "三颗心都丢了");
    Get<Label>("advice").SetText(CardRun::Practises() ? "" : AdviceFor(run));
    // In practice ShowHelp hides the growth part, so there is nothing to fill.
    if (CardRun::Practises()) return;
    ShowGrowth(*Owner().Get<engine::KeyList>(), fmt::format("国王经验 {}级", RQFramework::player().NewTempKingLevel),
               KingGrowth());
}
