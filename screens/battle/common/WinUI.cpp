#include "screens/battle/common/WinUI.h"

#include <fmt/format.h>

#include <algorithm>

#include "battle/start/TempDataSave.h"
#include "client/core/SoundSystem.h"
#include "client/core/UIModuleSystem.h"
#include "client/core/ui/UIToolsHelper.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/Assets.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "screens/battle/StageRun.h"
#include "screens/guide/Stories.h"

using namespace engine;
using namespace RQFramework;

namespace {
constexpr int gemItem = 11, goldItem = 12;
}

void WinUI::Awake() {
    OnTap("btnClose", [this] {
        RememberFlyingRewards();
        const std::string story = BattleScene::Instance().TakeStory();
        if (story.empty())
            GoHome();
        else
            Notify(UINotifEnum::SHOW_JUQING_STEP, Story{story, GoHome});
    });
}

void WinUI::GoHome() {
    if (!BattleScene::Exists()) return;
    BattleScene::Instance().Leave([] {
        ShowStages();
        player().ShowPlayerLevelUPByAward();
        // What he was given flies to its counters, which are there again.
        auto& data = TempDataSave::Instance();
        for (auto* flying : {&data.fightGetGoldAwardAnim, &data.fightGetGemAwardAnim}) {
            if (*flying) Notify(UINotifEnum::REFRESH_GET_AWARD_ANIM_PANEL, **flying);
            flying->reset();
        }
    });
}

WinUI::Growth WinUI::GrowthFrom(int level, int exp, int gained, const std::function<int(int)>& need) {
    Growth growth{.gained = gained, .had = exp + gained};
    while (need(level) > 0 && need(level + 1) > 0 && growth.had >= need(level)) {
        growth.had -= need(level++);
        growth.levelled = true;
    }
    if (need(level + 1) <= 0) growth.gained = -1;
    growth.need = std::max(need(level), 1);
    growth.had = std::min(growth.had, growth.need);
    return growth;
}

void WinUI::ShowCopyAward(int stars, int energySpent, const std::string& rewards) {
    Get<Label>("expOwner").SetText("账号经验");
    const auto& tables = ConfigManager::Instance();
    const config::configuration* perEnergy = tables.GetConfiguration(1104);
    const int gained = static_cast<int>(static_cast<float>(energySpent) * (perEnergy ? perEnergy->Ids : 1));
    Show(stars,
         GrowthFrom(player().OldPlayerLevel, player().OldPlayerExp, gained,
                    [&](int level) {
                        const config::PlayerEXP* row = tables.PlayerEXPDict.Find(level);
                        return row ? row->Exp : 0;
                    }),
         rewards);
}

void WinUI::ShowMigongAward(int stars, const std::string& rewards) {
    Get<Label>("expOwner").SetText("国王经验");
    const auto need = [](int level) {
        const config::KingLv* row = ConfigManager::Instance().GetKingLvData(level);
        return row ? row->Exp : 0;
    };
    const auto& now = player();
    int gained = now.NewTempKingExp - now.OldTempKingExp;
    for (int level = now.OldTempKingLevel; level < now.NewTempKingLevel; ++level) gained += need(level);
    Show(stars, GrowthFrom(now.OldTempKingLevel, now.OldTempKingExp, gained, need), rewards);
}

void WinUI::Show(int stars, const Growth& growth, const std::string& rewards) {
    rewards_ = rewards;
    Open();
    SoundSystem::Instance().Play("win", SoundLayer::UI);
    // How well he fought is told here; the map of stages only keeps the best.
    for (int star = 1; star <= 3; ++star) {
        Get<Image>(fmt::format("star{}", star))
            .SetSprite(Assets::Current().Sprite(star <= stars ? "Common[star]" : "Common[starOff]"));
    }
    Get<Label>("lvAddExp").SetText(growth.gained < 0 ? "已满" : fmt::format("+{}", growth.gained));
    Get<Label>("curLvExpImg.label").SetText(fmt::format("{}/{}", growth.had, growth.need));
    Get<Slider>("curLvExpImg").SetSilently(static_cast<float>(growth.had) / static_cast<float>(growth.need));
    Get<SceneObject>("LvUpTip").SetActive(growth.levelled);
    UIToolsHelper::ShowRewards(Get<engine::RowList>("awardsRoot"), rewards);
}

void WinUI::RememberFlyingRewards() const {
    auto& data = TempDataSave::Instance();
    const engine::RowList& cells = Get<engine::RowList>("awardsRoot");
    const auto entries = Split(rewards_, '|');
    for (size_t i = 0; i < cells.Count() && i < entries.size(); ++i) {
        const std::vector<int> parts = ParseInts(entries[i], ':');
        if (parts.size() != 3 || parts[0] != 1 || (parts[1] != goldItem && parts[1] != gemItem)) continue;
        auto& flying = parts[1] == goldItem ? data.fightGetGoldAwardAnim : data.fightGetGemAwardAnim;
        if (!flying) flying = GetAwardAnim{.resType = parts[1] == goldItem ? 1 : 2};
        flying->spawnPosList.push_back(cells.Row(i)->Owner().transform().Position());
    }
}
