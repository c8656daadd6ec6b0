/*
 * Shows the result of a won battle and leads on from it. The methods for the different kinds of
 * battle set what differs and pass through Show, which opens the panel and fills in stars and
 * rewards. On closing, RememberFlyingRewards notes where gold and gems lay, a waiting story is
 * told, and GoHome leaves the battle and lets them fly. BattleChoice carries these notes, so they
 * do not depend on the panel.
 */
#include "screens/battle/common/WinUI.h"

#include <fmt/format.h>

#include "battle/start/BattleChoice.h"
#include "client/core/SoundSystem.h"
#include "client/core/UIModuleSystem.h"
#include "client/core/ui/UIToolsHelper.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/StarChests.h"
#include "config/rules/ItemKinds.h"
#include "engine/anim/ParticleEffect.h"
#include "engine/assets/Assets.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/battle/StageRun.h"
#include "screens/battle/common/Growth.h"
#include "screens/guide/Stories.h"

using namespace engine;
using namespace RQFramework;
namespace Currency = EModel::Currency;

void WinUI::Awake() {
    OnTap("btnClose", [this] {
        // The places are read first, while the cells still stand on the panel.
        RememberFlyingRewards();
        AfterStory(GoHome);
    });
    OnTap("btnNext", [] {
        AfterStory([] {
            // Time may have passed with the story, so it is asked again whether the battle is
            // still there.
            if (BattleScene::Exists()) BattleScene::Instance().GoToNextStage();
        });
    });
}

void WinUI::AfterStory(const std::function<void()>& go) {
    const std::string story = BattleScene::Instance().TakeStory();
    if (story.empty()) return go();
    Notify(UINotifEnum::CLOSE_GAME_SMALL);
    // `go` is handed over with the story instead of being called here.
    Notify(UINotifEnum::SHOW_JUQING_STEP, Story{story, go});
}

void WinUI::GoHome() {
    if (!BattleScene::Exists()) return;
    BattleScene::Instance().Leave([] {
        ShowStages();
        // What he was given flies to its counters, which are there again.
        auto& data = BattleChoice::Instance();
        for (auto* flying : {&data.fightGetGoldAwardAnim, &data.fightGetGemAwardAnim}) {
            if (*flying) Notify(UINotifEnum::REFRESH_GET_AWARD_ANIM_PANEL, **flying);
            // Emptied, so that the next way home does not let the same rewards fly again.
            flying->reset();
        }
    });
}

void WinUI::ShowCopyAward(int stars, int energySpent, const std::string& rewards) {
    Get<SceneObject>("btnNext").SetActive(false);
    ShowGrowth(*Owner().Get<KeyList>(), "账号经验", PlayerGrowth(energySpent));
    Show(stars, rewards);
}

void WinUI::ShowMigongAward(int stars, const std::string& rewards) {
    Get<SceneObject>("btnNext").SetActive(BattleScene::Instance().HasNextStage());
    // Events teach the king nothing.
    const Growth growth = KingGrowth();
    // A gain of 0 hides the bar. Below 0 the king has nothing more to learn, and the bar stays to
    // say so.
    Get<SceneObject>("growth").SetActive(growth.gained != 0);
    ShowGrowth(*Owner().Get<KeyList>(), fmt::format("国王经验 {}级", player().NewTempKingLevel), growth);
    Show(stars, rewards);
    const auto& choice = BattleChoice::Instance();
    constexpr int mainLine = 0;
    // Without a stage, or off the main line, the chests are left as they are.
    if (!choice.MigongDb || choice.dungeonsType != mainLine) return;
    const std::string chests = StarChests::Inside(choice.MigongDb->MiGongID);
    Get<SceneObject>("chests").SetActive(!chests.empty());
    UIToolsHelper::ShowRewards(Get<engine::RowList>("inChests"), chests);
}

void WinUI::ShowPractice(int stars) {
    Get<SceneObject>("btnNext").SetActive(false);
    Get<SceneObject>("growth").SetActive(false);
    Get<SceneObject>("practice").SetActive(true);
    Show(stars, "");
}

void WinUI::ShowUnsaved(int stars) {
    Get<SceneObject>("btnNext").SetActive(false);
    Get<SceneObject>("growth").SetActive(false);
    Show(stars, "");
    // This has to follow Show, which writes its own text into the same label.
    Get<Label>("aboutStars").SetText("战果没有存下来，这一关还得再打一次。");
}

void WinUI::Show(int stars, const std::string& rewards) {
    // Kept for RememberFlyingRewards, which matches them with the cells on closing.
    rewards_ = rewards;
    OpenAlone();
    EventSystem::Current().LetLook();
    SoundSystem::Instance().Play("win", SoundLayer::UI);
    // How well he fought is told here; the map of stages only keeps the best.
    for (int star = 1; star <= 3; ++star) {
        auto& picture = Get<Image>(fmt::format("star{}", star));
        picture.SetSprite(Assets::Current().Sprite(star <= stars ? "Common[star]" : "Common[starOff]"));
        if (star > stars) continue;
        picture.Owner().transform().SetLocalScale({0, 0, 1});
        // The stars won grow from nothing one after another: they start at 0.3, 0.6 and 0.9
        // seconds and take 0.3 each, so one begins as the last ends. Unscaled time keeps a slowed
        // or halted game clock from holding them up.
        tween::Scale(picture.Owner(), 1, 0.3f)
            .SetEase(Ease::OutBack)
            .SetDelay(0.3f * static_cast<float>(star))
            .SetUnscaled();
    }
    const std::string effect = BattleScene::Instance().VictoryEffect();
    if (!effect.empty()) ParticleEffect::Spawn(effect, &Owner(), Get<SceneObject>("starsRoot").transform().Position());
    Get<Label>("aboutStars").SetText(BattleScene::Instance().AboutStars());
    UIToolsHelper::ShowRewards(Get<engine::RowList>("awardsRoot"), rewards);
}

void WinUI::RememberFlyingRewards() const {
    auto& data = BattleChoice::Instance();
    const engine::RowList& cells = Get<engine::RowList>("awardsRoot");
    std::vector<std::string> entries;
    UIToolsHelper::AddRewards(entries, rewards_);
    // Cell i is taken to show entry i, so AddRewards has to give the order in which ShowRewards
    // fills the cells. The shorter of the two ends the walk.
    for (size_t i = 0; i < cells.Count() && i < entries.size(); ++i) {
        const std::vector<int> parts = ParseInts(entries[i], ':');
        // What flies has three numbers, the first a 1 and the second gold or diamonds; other
        // entries are passed over.
        if (parts.size() != 3 || parts[0] != 1 || (parts[1] != Currency::Gold && parts[1] != Currency::Diamonds))
            continue;
        const bool gold = parts[1] == Currency::Gold;
        auto& flying = gold ? data.fightGetGoldAwardAnim : data.fightGetGemAwardAnim;
        // One animation serves a whole currency: its first cell creates it, and further cells add
        // their places to it.
        if (!flying) flying = GetAwardAnim{.resType = gold ? 1 : 2};
        flying->spawnPosList.push_back(cells.Row(i)->Owner().transform().Position());
    }
}
