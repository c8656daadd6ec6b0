/*
 * Runs two daily fights from one panel, one with three difficulties and one with a single stage,
 * and puts forward a hero by date. ShowToday reads the tries left into the members and then
 * redraws through SetDifficulty, which depends on those counts. An event goes through ShowToday
 * alone and so keeps the chosen difficulty, while opening the panel sets it back to 1. Fight takes
 * the count and the stage as they stand at the tap.
 */
#include "screens/challenges/HuodongPanel.h"

#include <fmt/format.h>

#include <algorithm>
#include <chrono>

#include "client/core/Pictures.h"
#include "client/core/ui/UIToolsHelper.h"
#include "client/player/Dialogs.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "config/rules/Stages.h"
#include "engine/base/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/TimeHelper.h"
#include "screens/battle/StageRun.h"

using namespace RQFramework;
using namespace engine;
using EModel::TimeHelper::DateOf;

namespace {

// The beast's stages are this base plus the difficulty: 901, 902 and 903. The base itself is no
// difficulty, which is why 1 is added wherever a real stage is needed.
constexpr int snowMonster = 931, beforeYearBeast = 900;
constexpr const char* difficulties[] = {"普通", "困难", "史诗"};
constexpr int heroesOfTheDay[] = {1009, 2008, 3008, 5009, 4008, 6008, 4009};

// Find, not At, since the stage may not exist: on difficulty 3 SetDifficulty asks about 904, and
// without such a row the answer is no.
bool IsMatchFor(int stage) {
    const auto* row = ConfigManager::Instance().MigongDict.Find(stage);
    return row && player().PlayerBaseData.PlayerLevel >= row->ChaptersLv;
}

std::string_view RewardOf(int stage) {
    // The reward text is split at '#', and what stands before the first one is taken.
    return Split(ConfigManager::Instance().MigongDict.At(stage).BossReward, '#').at(0);
}

}  // namespace

void HuodongPanel::OnInit() {
    OnTap("closeBtn", [this] {
        Hide();
        Notify(UINotifEnum::OPEN_MAIN_PANEL);
    });
    OnTap("LeftBtn", [this] { SetDifficulty(difficulty_ - 1); });
    OnTap("RightBtn", [this] { SetDifficulty(difficulty_ + 1); });
    // The difficulty and the tries are members read at the tap, so the button follows the arrows
    // without being set again.
    OnTap("nianshou_Button", [this] { Fight(nianshouTries_, beforeYearBeast + difficulty_); });
    OnTap("xueguai_Button", [this] { Fight(xueguaiTries_, snowMonster); });
    UIToolsHelper::ShowRewards(Get<engine::RowList>("xueguaiReward"), RewardOf(snowMonster));
}

void HuodongPanel::OnShow(const UINotification&) {
    ShowAdvice("xueguai_ButtonAdvice", snowMonster);
    // Set before ShowToday, which draws whatever difficulty it finds here.
    difficulty_ = 1;
    ShowToday();
}

void HuodongPanel::ShowToday() {
    xueguaiTries_ = EventTriesLeft(snowMonster);
    // The count is asked for 901 whatever the difficulty, so this panel shows one number for all
    // three. It has to be read before SetDifficulty, which uses it for the hint at a harder fight.
    nianshouTries_ = EventTriesLeft(beforeYearBeast + 1);
    Get<Label>("xueguaiTries").SetText(fmt::format("{}/{}", xueguaiTries_, config::eventTriesADay));
    Get<Label>("nianshouTries").SetText(fmt::format("{}/{}", nianshouTries_, config::eventTriesADay));
    ShowHeroOfTheDay();
    SetDifficulty(difficulty_);
}

void HuodongPanel::ShowHeroOfTheDay() {
    const std::chrono::year_month_day today(DateOf(player().NowServerTime()));
    // The day of the month modulo 7 picks the hero: the 7th gives index 0 and 1009, the 15th gives
    // 1 and 2008. The round starts anew each month, so the 31st gives 3 and the 1st after it gives
    // 1.
    const auto* hero = ConfigManager::Instance().GetCreature(
        heroesOfTheDay[static_cast<unsigned>(today.day()) % std::size(heroesOfTheDay)]);
    Get<SceneObject>("heroOfTheDay").SetActive(hero);
    if (!hero) return;
    Get<Image>("heroIcon").SetSprite(GetSprite("HeroBodyIcon", hero->Icon));
    Get<Label>("heroName").SetText(hero->Name);
    Get<Button>("heroBtn").OnClick([id = hero->ID] {
        // Asked at the tap and not when drawn, so a hero won in the meantime opens his own panel
        // rather than the preview.
        if (player().PlayerHeroDic.Find(id))
            Notify(UINotifEnum::OPEN_HERO_PANEL, HeroPanelTab{.heroId = id});
        else
            Notify(UINotifEnum::OPEN_HERO_PRE_PANEL, int{id});
    });
}

// Nobody is kept away, but he should know what awaits him.
void HuodongPanel::ShowAdvice(const char* label, int stage) {
    const int level = ConfigManager::Instance().MigongDict.At(stage).ChaptersLv;
    const char* colour = IsMatchFor(stage) ? "#22651b" : "#d93d2c";
    Get<Label>(label).SetText(fmt::format("<color={}>建议账号{}级以上</color>", colour, level));
}

void HuodongPanel::SetDifficulty(int difficulty) {
    // The arrows pass one more or one less without looking; 0 becomes 1 and 4 becomes 3, which
    // keeps the index into the names in range.
    difficulty_ = std::clamp(difficulty, 1, static_cast<int>(std::size(difficulties)));
    Get<Label>("difficulty").SetText(difficulties[difficulty_ - 1]);
    Get<Label>("nianshouAward").SetText(fmt::format("奖励等级 {}", difficulty_));
    Get<SceneObject>("LeftBtn").SetActive(difficulty_ > 1);
    Get<SceneObject>("RightBtn").SetActive(difficulty_ < static_cast<int>(std::size(difficulties)));
    // Nobody shall spend the day's tries on less than he could win.
    Get<SceneObject>("harder").SetActive(nianshouTries_ > 0 && IsMatchFor(beforeYearBeast + difficulty_ + 1));
    UIToolsHelper::ShowRewards(Get<engine::RowList>("nianshouReward"), RewardOf(beforeYearBeast + difficulty_));
    ShowAdvice("nianshou_ButtonAdvice", beforeYearBeast + difficulty_);
}

EModel::EVoid HuodongPanel::Fight(int triesLeft, int stage) {
    if (triesLeft < 1) {
        Notify(UINotifEnum::OPEN_TIPS_PANEL, "今天挑战次数已用尽");
        co_return;
    }
    // A try that was taken is fought, whatever became of the panel.
    if (PrepareStage(stage) && co_await PayForStage()) EnterBattle();
}
