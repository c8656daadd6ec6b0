/*
 * Turns the experience a battle brought into the level and bar reached, and writes them into a
 * panel. PlayerGrowth and KingGrowth differ in where the gain comes from; both hand the old level
 * and experience to GrowthFrom, which walks up the levels, and ShowGrowth displays the result.
 */
#include "screens/battle/common/Growth.h"

#include <fmt/format.h>

#include <algorithm>
#include <functional>

#include "battle/start/BattleChoice.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"

using namespace engine;
using namespace RQFramework;

namespace {

// From this level and experience on, with what each level needs, 0 after the last.
Growth GrowthFrom(int level, int exp, int gained, const std::function<int(int)>& need) {
    // What led to the last level is still told.
    const bool full = need(level + 1) <= 0;
    Growth growth{.gained = full ? -1 : gained, .had = exp + gained};
    // With needs of 100 and 150 and none after them, 80 and a gain of 50 make 130: 100 is taken
    // off, and 30/150 remains. The last level is not left, and what exceeds its need is cut off
    // below.
    while (need(level) > 0 && need(level + 1) > 0 && growth.had >= need(level)) {
        growth.had -= need(level++);
        growth.levelled = true;
    }
    // At least 1, since ShowGrowth divides by it.
    growth.need = std::max(need(level), 1);
    growth.had = std::min(growth.had, growth.need);
    return growth;
}

}  // namespace

Growth PlayerGrowth(int energySpent) {
    const auto& tables = ConfigManager::Instance();
    const config::configuration* perEnergy = tables.GetConfiguration(1104);
    const int gained = static_cast<int>(static_cast<float>(energySpent) * (perEnergy ? perEnergy->Ids : 1));
    return GrowthFrom(player().OldPlayerLevel, player().OldPlayerExp, gained, [&](int level) {
        const config::PlayerEXP* row = tables.PlayerEXPDict.Find(level);
        return row ? row->Exp : 0;
    });
}

Growth KingGrowth() {
    const auto need = [](int level) {
        const config::KingLv* row = ConfigManager::Instance().GetKingLvData(level);
        return row ? row->Exp : 0;
    };
    const auto& now = player();
    int gained = now.NewTempKingExp - now.OldTempKingExp;
    // Experience counts from zero again at each level, so the needs of the levels passed are
    // added: from 80 of 100 to 30 in the next level is 30 - 80 + 100 = 50.
    for (int level = now.OldTempKingLevel; level < now.NewTempKingLevel; ++level) gained += need(level);
    const Growth growth = GrowthFrom(now.OldTempKingLevel, now.OldTempKingExp, gained, need);
    if (growth.gained >= 0) BattleChoice::Instance().SumExp = gained;
    return growth;
}

void ShowGrowth(KeyList& panel, const std::string& whose, const Growth& growth) {
    panel.Get<Label>("expOwner")->SetText(whose);
    panel.Get<Label>("lvAddExp")->SetText(growth.gained < 0 ? "已满" : fmt::format("+{}", growth.gained));
    panel.Get<Label>("curLvExpImg.label")->SetText(fmt::format("{}/{}", growth.had, growth.need));
    panel.Get<Slider>("curLvExpImg")->SetSilently(static_cast<float>(growth.had) / static_cast<float>(growth.need));
    panel.Get<SceneObject>("LvUpTip")->SetActive(growth.levelled);
}
