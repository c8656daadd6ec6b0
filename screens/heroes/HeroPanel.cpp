/*
 * Runs the screen of one hero: the figure with his power, four pages behind toggles, and the
 * windows that open over them. heroId_ is the shared state; Choose changes it, hands it to the
 * page whose toggle is on and redraws the figure. Events lead to Refresh, which redraws the parts
 * that are open, except for a tap on a fragment stack, which goes to HeroDecomposView. OnInit has
 * to build the tabs and windows before the rest can work.
 */
#include "screens/heroes/HeroPanel.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "client/player/Bag.h"
#include "client/player/Dialogs.h"
#include "client/player/HeroGrowth.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/PropUtil.h"
#include "client/player/Roster.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "screens/heroes/HeroBreakTipsView.h"
#include "screens/heroes/HeroBreakView.h"
#include "screens/heroes/HeroDecomposView.h"
#include "screens/heroes/HeroEquipOptView.h"
#include "screens/heroes/HeroEquipView.h"
#include "screens/heroes/HeroFigure.h"
#include "screens/heroes/HeroInfoView.h"
#include "screens/heroes/HeroLvlupView.h"
#include "screens/heroes/HeroSkillView.h"
#include "screens/heroes/HeroSoldierView.h"
#include "screens/heroes/HeroUpgradeTipsView.h"
#include "screens/heroes/HeroUpgradeView.h"

using namespace RQFramework;
using namespace engine;
using EModel::PlayerHeroData;

void HeroPanel::OnInit() {
    SceneObject& pages = Get<SceneObject>("pages");
    tabs_ = {
        {1, "InfoTog", SubViewOf<HeroInfoView>(pages, "HeroInfoView")},
        {2, "EquipTog", SubViewOf<HeroEquipView>(pages, "HeroEquipView")},
        {3, "UpgradeTog", SubViewOf<HeroUpgradeView>(pages, "HeroUpgradeView")},
        {4, "SoldierTog", SubViewOf<HeroSoldierView>(pages, "HeroSoldierView")},
    };
    for (const Tab& tab : tabs_) tab.page->OpenWhileOn(Get<Toggle>(tab.toggle), heroId_);
    auto& levelUp = SubViewOf<HeroLvlupView>(Owner(), "HeroLvlupView");
    auto& starUp = SubViewOf<HeroBreakView>(Owner(), "HeroBreakView");
    auto& salvage = SubViewOf<HeroDecomposView>(Owner(), "HeroDecomposView");
    // Kept together so that OnShow can close them and Refresh can reach them without knowing their
    // types.
    windows_ = {levelUp,
                starUp,
                salvage,
                SubViewOf<HeroEquipOptView>(Owner(), "HeroEquipOptView"),
                SubViewOf<HeroSkillView>(Owner(), "HeroSkillView"),
                SubViewOf<HeroBreakTipsView>(Owner(), "HeroBreakTipsView"),
                SubViewOf<HeroUpgradeTipsView>(Owner(), "HeroUpgradeTipsView")};
    // levelUp is itself a reference, so the lambda holds the view and not a local that ends with
    // OnInit; the same goes for the next two.
    OnTap("LvlupBtn", [this, &levelUp] { levelUp.OpenFor(heroId_); });
    OnTap("BreakBtn", [this, &starUp] { starUp.OpenFor(heroId_); });
    OnTap("DecomposBtn", [this, &salvage] {
        // The window opens only if the player has fragments of this hero, though it then lists
        // those of his other full-star heroes as well.
        if (CountOf(ConfigManager::Instance().GetCreature(heroId_)->Show) > 0)
            salvage.OpenFor(heroId_);
        else
            Notify(UINotifEnum::OPEN_TIPS_PANEL, "碎片不足");
    });
    OnTap("UpgradeBtn", [this] { Notify(UINotifEnum::OPEN_UPGRADE_PANEL, int{heroId_}); });
    OnTap("LeftBtn", [this] { Step(-1); });
    OnTap("RightBtn", [this] { Step(1); });
}

void HeroPanel::OnShow(const UINotification& opened) {
    log::Info("打开英雄界面");
    const auto [wantedHero, wantedTab] = opened.Get<UINotifEnum::OPEN_HERO_PANEL>();
    const PlayerHeroData* hero = player().PlayerHeroDic.Find(wantedHero);
    // A hero that the player doesn't have, or one without a current job, is replaced by his first.
    // If he has none at all, the panel hides.
    if (!hero || !hero->CurrentJob) hero = GetFirstHero();
    if (!hero) return Hide();
    // Windows left open from last time would still show the former hero.
    for (const auto& window : windows_) window->Close();

    heroId_ = hero->HeroId;  // the tab asks for it as soon as it is on
    const auto wanted = std::ranges::find(tabs_, wantedTab, &Tab::number);
    // An unknown tab number changes nothing, and the toggle that was on stays on.
    if (wanted != tabs_.end()) Get<Toggle>(wanted->toggle).Set(true);
    Choose(hero->HeroId);
}

void HeroPanel::OnEvent(const UINotification& heard) {
    // A tap on a stack changes only the picks, and Pick redraws that window itself, so the rest of
    // the panel is left alone.
    if (heard.name != UINotifEnum::HERO_DECOMPOSE_ITEM_CLICK) return Refresh();
    SubViewOf<HeroDecomposView>(Owner(), "HeroDecomposView").Pick(heard.Get<UINotifEnum::HERO_DECOMPOSE_ITEM_CLICK>());
}

void HeroPanel::Choose(int heroId) {
    heroId_ = heroId;
    // Otherwise the number would roll from the former hero's power to this one's, as if he had
    // gained or lost it.
    power_.Forget();
    PlayVoice(heroId);
    for (const Tab& tab : tabs_) {
        if (Get<Toggle>(tab.toggle).On()) tab.page->OpenFor(heroId);
    }
    ShowHero();
}

void HeroPanel::Step(int by) {
    const auto heroes = GetPlayerAllHeroList();
    // The positions are signed, so that a step left from 0 gives -1 and is turned down instead of
    // wrapping to a huge index. The ends don't join up.
    const auto now = std::ranges::find(heroes, heroId_, &PlayerHeroData::HeroId) - heroes.begin();
    const auto next = now + by;
    if (next >= 0 && next < std::ssize(heroes)) Choose(heroes[static_cast<size_t>(next)]->HeroId);
}

void HeroPanel::Refresh() {
    for (const Tab& tab : tabs_) {
        // Hidden pages are skipped; they are opened for the current hero when their turn comes.
        if (tab.page->Owner().ActiveSelf()) tab.page->Refresh();
    }
    for (const auto& window : windows_) {
        if (window->Owner().ActiveSelf()) window->Refresh();
    }
    ShowHero();
}

void HeroPanel::ShowHero() {
    ShowHeroFigure(*Owner().Get<KeyList>(), player().GetPlayerHeroDataByID(heroId_));
    power_.Show(Get<Label>("PowerTxt"), static_cast<int>(std::lround(PropUtil::GetHeroPowerNum(heroId_))),
                [](int power) { return fmt::format("战力 {}", power); });

    const auto heroes = GetPlayerAllHeroList();
    // The list can't be empty here, since OnShow hides the panel when there is no hero. An arrow
    // is hidden where Step would lead nowhere.
    Get<SceneObject>("LeftBtn").SetActive(heroes.front()->HeroId != heroId_);
    Get<SceneObject>("RightBtn").SetActive(heroes.back()->HeroId != heroId_);
    ShowStar();

    const HeroGrowth growth = GrowthToTell(player().GetPlayerHeroDataByID(heroId_));
    const std::pair<const char*, bool> dots[] = {
        {"LvlupDot", growth.level},
        {"BreakDot", growth.star},
        {"UpgradeTog.redDot", growth.rank},
        {"EquipTog.redDot", growth.equipment},
        {"SoldierTog.redDot", growth.soldiers},
    };
    // Dots are switched off as well as on, so none is left over from the hero before.
    for (const auto& [dot, lit] : dots) Get<SceneObject>(dot).SetActive(lit);
}

void HeroPanel::ShowStar() {
    // The two buttons share one condition: below the highest star fragments raise him, and from
    // there on they can be salvaged. The price is asked for only while there is a next star.
    const bool canRise = player().GetPlayerHeroDataByID(heroId_).StarLevel < highestStar;
    Get<SceneObject>("BreakBtn").SetActive(canRise);
    Get<SceneObject>("DecomposBtn").SetActive(!canRise);
    if (canRise) Get<Label>("BreakNumTxt").SetText(StarPriceText(heroId_));
}
