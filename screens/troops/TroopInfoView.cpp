/*
 * Shows one troop's card, facts and next level, and sends the request that raises it. Show stores
 * the troop id and callback, opens the view and calls Refresh, which picks the tab of the form
 * reached and hands over to ShowForm. Tapping a tab leads to ShowForm too, the upgrade button to
 * ShowUpgrade, and the pay button there to Raise. Between calls the view keeps just the id and the
 * callback; level and card count are read anew from the player's data, so each step after a raise
 * sees the new values.
 */
#include "screens/troops/TroopInfoView.h"

#include <fmt/format.h>

#include "client/core/Pictures.h"
#include "client/core/SoundSystem.h"
#include "client/core/UIModuleSystem.h"
#include "client/player/Company.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/PropUtil.h"
#include "client/player/requests/troops/TroopHelper.h"
#include "config/client/ConfigManager.h"
#include "config/rules/Troops.h"
#include "engine/anim/Puppet.h"
#include "engine/assets/RowList.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "screens/troops/TroopCard.h"
#include "screens/troops/TroopFacts.h"

using namespace RQFramework;
using namespace engine;

namespace {

constexpr const char* formTabs[] = {"one_Toggle", "two_Toggle", "three_Toggle"};

// The id has to be a row of the creature table, as nothing here falls back to another row.
const config::Creature& Row(int creatureId) {
    return ConfigManager::Instance().allBaseCreatureDataDict.At(creatureId);
}

// A base id of 0 leaves only the offset that the level adds to it. Forms lie 100 ids apart, so an
// offset of 200 gives form 2, the third tab.
int FormOf(int level) {
    return config::GetTrueTroopidByBaseID(0, level) / 100;
}

// The tint is for display alone. It doesn't block the payment; Raise makes its own check.
void ShowPrice(Label& label, const std::string& price, bool affordable) {
    label.SetText(price);
    label.color = affordable ? Color{} : Color{1, 0.45f, 0.4f};
}

}  // namespace

void TroopInfoView::Awake() {
    OnTap("closeBtn", [this] { Close(); });
    for (int form = 0; form < 3; ++form) {
        // The tab that goes off is ignored, or ShowForm would run for the form being left as well.
        // The form is captured by value because the loop variable is gone when a tap comes.
        Get<Toggle>(formTabs[form]).OnChange([this, form](bool on) {
            if (on) ShowForm(form);
        });
    }
    OnTap("upbtn", [this] { ShowUpgrade(); });
    OnTap("quxiaobtn", [this] { Get<SceneObject>("uppanel").SetActive(false); });
    OnTap("payBtn", [this] { Raise(); });
    OnTap("Hero_Button", [this] { Get<SceneObject>("TroopUpAnimator").SetActive(false); });
}

// Takes the id of the first form; the others are found at 100 and 200 above it. The id must be
// stored before Refresh, which reads it, and a celebration left open from an earlier visit is
// hidden first. raised must hold a callable, since it is invoked without a check after a raise.
void TroopInfoView::Show(int troopId, std::function<void()> raised) {
    troopId_ = troopId;
    raised_ = std::move(raised);
    Get<SceneObject>("TroopUpAnimator").SetActive(false);
    Open();
    Refresh();
}

void TroopInfoView::Refresh() {
    constexpr const char* names[] = {"one_Toggle.label", "two_Toggle.label", "three_Toggle.label"};
    for (int form = 0; form < 3; ++form) Get<Label>(names[form]).SetText(Row(troopId_ + 100 * form).Name);
    Get<SceneObject>("uppanel").SetActive(false);
    const auto own = player().GeBuduiDataById(troopId_);
    const int form = FormOf(own.BuduiLevel);
    // Set silently so that the tab's own handler doesn't run; the direct ShowForm call below then
    // fills the screen once, even if this tab was on already.
    Get<Toggle>(formTabs[form]).SetSilently(true);
    ShowForm(form);
}

// The form may be one that the player hasn't reached yet. Card and facts come from that form's
// row, while level and card count stay those of the player's own troop.
void TroopInfoView::ShowForm(int form) {
    const auto own = player().GeBuduiDataById(troopId_);
    const config::Creature& row = Row(troopId_ + 100 * form);
    ShowTroopCard(Get<KeyList>("card"), row);
    Get<Label>("LV_Text").SetText(fmt::format("Lv.{}", own.BuduiLevel));
    Get<Label>("LeaderNum_Text").SetText(fmt::to_string(row.Leader));
    // Taken from the first form's row whichever tab is open, as in Raise, so the bar shows the
    // same need that the raise checks.
    const int need = config::GetTroopsUpNum(Row(troopId_).LockLv, own.BuduiLevel);
    // Both sides are cast because whole numbers would give 0 until the bar is full: 3 of 12 cards
    // should show 0.25.
    Get<Slider>("exp_Image").SetSilently(static_cast<float>(own.BuduiNum) / static_cast<float>(need));
    Get<Label>("exp_Image.label").SetText(fmt::format("{}/{}", own.BuduiNum, need));
    ShowTroopFacts(Get<KeyList>("facts"), row, own.BuduiLevel, "#38DA59");

    // A record with id 0 stands for a troop not owned. Hiding the button at the highest level also
    // keeps ShowUpgrade from looking up a level beyond the last.
    const bool owned = own.BuduiId != 0, highest = own.BuduiLevel >= config::highestTroopLevel;
    Get<SceneObject>("upbtn").SetActive(owned && !highest);
    Get<SceneObject>("exp_Image").SetActive(!highest);
    Get<Label>("note").SetText(!owned ? "在佣兵营招募后加入" : highest ? "已满级" : "");
}

// Fetches one row for the present level and one for the next, because the step may lead into a new
// form with other base values and growth.
void TroopInfoView::ShowUpgrade() {
    const int level = player().GeBuduiDataById(troopId_).BuduiLevel;
    const config::Creature& base = Row(troopId_);
    const config::Creature& now = Row(config::GetTrueTroopidByBaseID(troopId_, level));
    const config::Creature& next = Row(config::GetTrueTroopidByBaseID(troopId_, level + 1));
    Get<SceneObject>("uppanel").SetActive(true);
    ShowTroopCard(Get<KeyList>("nextForm"), next);

    struct Line {
        const char* name;
        float before, after;
    };
    // The two member pointers name a stat's start value and its growth, so one lambda can read the
    // same stat from both rows, each at its own level.
    const auto line = [&](const char* name, int config::Creature::*start, float config::Creature::*growth) {
        return Line{name, TroopStat(now.*start, now.*growth, level), TroopStat(next.*start, next.*growth, level + 1)};
    };
    using config::Creature;
    // Decided once from the present form, so that old and new value on the line are the same stat.
    const bool magic = PropUtil::StrikesWithMagic(now);
    const Line lines[] = {
        {"等级", static_cast<float>(level), static_cast<float>(level + 1)},
        line("生命", &Creature::HP, &Creature::UpHP),
        magic ? line("魔力", &Creature::Ap, &Creature::UpAp) : line("攻击", &Creature::Atk, &Creature::UpAtk),
        line("防御", &Creature::Def, &Creature::UpDef)};
    Get<engine::RowList>("rises").Show(std::size(lines), [&](size_t i, KeyList& row) {
        row.Get<Label>("name")->SetText(lines[i].name);
        row.Get<Label>("old")->SetText(TroopNumber(lines[i].before));
        row.Get<Label>("new")->SetText(TroopNumber(lines[i].after));
    });

    // These are the formulas and arguments that Raise uses. Change them together, or the price
    // shown would differ from the price checked.
    const int gold = config::GetTroopsUpGold(base.Quality, level), cards = config::GetTroopsUpNum(base.LockLv, level);
    const int owned = player().GeBuduiDataById(troopId_).BuduiNum;
    Get<Image>("jinjie_budui_Image").SetSprite(GetSprite("HeroBodyIcon", base.Icon));
    ShowPrice(Get<Label>("jinjie_resnum_Text"), fmt::to_string(gold), player().PlayerBaseData.Money >= gold);
    ShowPrice(Get<Label>("jinjie_buduinum_Text"), fmt::format("{}/{}", owned, cards), owned >= cards);
}

// Checks gold first, then cards, and for the first one lacking shows a tip and sends no request.
void TroopInfoView::Raise() {
    const auto own = player().GeBuduiDataById(troopId_);
    const config::Creature& base = Row(troopId_);
    const auto missing = [](const char* text) {
        Notify(UINotifEnum::OPEN_TIPS_PANEL, ConfigManager::Instance().GetLanguageByKey(text));
    };
    if (player().PlayerBaseData.Money < config::GetTroopsUpGold(base.Quality, own.BuduiLevel)) {
        missing("LackOfMoney_error");
        return;
    }
    if (own.BuduiNum < config::GetTroopsUpNum(base.LockLv, own.BuduiLevel)) {
        missing("NotEnoughTroops");
        return;
    }
    // Both lambdas run after this method may have ended and own would still hold the old level, so
    // they work from troopId_. Refresh goes first to close the price panel and show the new level,
    // then the opener is told, then the celebration opens over the result.
    AskOnce([=, this] { return EModel::TroopHelper::RaiseAsync(troopId_); },
            [=, this] {
                Refresh();
                raised_();
                Celebrate();
            });
}

// Reads the level from the player's data, so it must run after the raise has reached it. The level
// has to be at least 1, as level - 1 picks a star.
void TroopInfoView::Celebrate() {
    const int level = player().GeBuduiDataById(troopId_).BuduiLevel;
    const config::Creature& form = GetTroopForm(troopId_);
    SoundSystem::Instance().Play("levelup", SoundLayer::UI);
    Get<SceneObject>("TroopUpAnimator").SetActive(true);
    LetRest("Hero_Button");
    Get<Label>("reached").SetText(fmt::format("{} 升到 {} 级", form.Name, level));
    auto& figure = Get<Puppet>("Hero_Image");
    figure.SetPuppet(form.Icon);
    figure.Play("skill").Then("idle");
    auto& stars = Get<engine::RowList>("levels");
    // One star for each possible level, with the first ones lit: at level 3 rows 0, 1 and 2.
    stars.Show(config::highestTroopLevel,
               [&](size_t i, KeyList& star) { star.Get<SceneObject>("lit")->SetActive(static_cast<int>(i) < level); });
    // Row 2 at level 3. The rows have to be shown before one of them can be fetched.
    SceneObject& newest = stars.Row(static_cast<size_t>(level - 1))->Owner();
    // A tween still running from an earlier raise would pull at the same scale.
    tween::KillAll(newest);
    newest.transform().SetLocalScale({3, 3, 1});
    // Shrinks the star from three times its size within half a second, in unscaled time, so slowed
    // or paused game time doesn't hold it up.
    tween::Scale(newest, 1, 0.5f).SetEase(Ease::OutBack).SetUnscaled();
}
