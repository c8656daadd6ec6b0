/*
 * Shows heroes at level 1 in their first job, one at a time, with tab pages and arrows to the
 * neighbours. OnShow builds the data for the whole hero table and then hands over to Choose, which
 * Step uses too, so voice, pages, figure, power and arrows change together. heroId_ is the state
 * they share: the tabs hold a reference to it, so it must be set before a tab goes on.
 */
#include "screens/heroes/HeroPrePanel.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/player/NetworkPlayerManager.h"
#include "client/player/PropUtil.h"
#include "client/player/Roster.h"
#include "engine/base/Log.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "screens/heroes/HeroFigure.h"
#include "screens/heroes/HeroInfoView.h"
#include "screens/heroes/HeroSoldierView.h"
#include "server/heroes/Learnt.h"

using namespace RQFramework;
using namespace engine;
using EModel::PlayerHeroData;

void HeroPrePanel::OnInit() {
    SceneObject& pages = Get<SceneObject>("pages");
    tabs_ = {{"InfoTog", SubViewOf<HeroInfoView>(pages, "HeroInfoView")},
             {"SoldierTog", SubViewOf<HeroSoldierView>(pages, "HeroSoldierView")}};
    // The page reads heroId_ when its tab turns on, so one left closed while the player steps
    // along still opens for the hero then shown.
    for (const Tab& tab : tabs_) tab.page->OpenWhileOn(Get<Toggle>(tab.toggle), heroId_);
    OnTap("UpgradeBtn", [this] { Notify(UINotifEnum::OPEN_UPGRADE_PANEL, int{heroId_}); });
    OnTap("LeftBtn", [this] { Step(-1); });
    OnTap("RightBtn", [this] { Step(1); });
}

void HeroPrePanel::OnShow(const UINotification& opened) {
    log::Info("打开英雄界面");
    const auto& tables = ConfigManager::Instance();
    std::vector<PlayerHeroData> newcomers;
    for (const auto* hero : tables.GetHeroDataList()) {
        newcomers.push_back({.HeroLv = 1, .HeroId = hero->ID});
        EModel::BeginFirstJob(newcomers.back(), *hero, tables.CareerDict.All());
    }
    player().UpdatePlayerAllHeroPreData(std::move(newcomers));

    const int wanted = opened.Get<UINotifEnum::OPEN_HERO_PRE_PANEL>();
    if (!player().PlayerHeroPreDic.Find(wanted)) return Hide();
    heroId_ = wanted;  // the tab asks for it as soon as it is on
    Get<Toggle>(tabs_.front().toggle).Set(true);
    Choose(wanted);
}

void HeroPrePanel::Choose(int heroId) {
    heroId_ = heroId;
    PlayVoice(heroId);
    for (const Tab& tab : tabs_) {
        if (Get<Toggle>(tab.toggle).On()) tab.page->OpenFor(heroId);
    }
    ShowHeroFigure(*Owner().Get<KeyList>(), player().GetPlayerHeroPreDataByID(heroId));
    Get<Label>("PowerTxt").SetText(fmt::format("战力 {:.0f}", PropUtil::GetHeroPowerNum(heroId)));

    const auto heroes = GetPlayerAllHeroPreList();
    // With three heroes and the second shown, place is 1 and both arrows stay; on the third it is
    // 2, and 2 + 1 < 3 fails, so the right one goes.
    const auto place = std::ranges::find(heroes, heroId, &PlayerHeroData::HeroId) - heroes.begin();
    Get<SceneObject>("LeftBtn").SetActive(place > 0);
    Get<SceneObject>("RightBtn").SetActive(place + 1 < std::ssize(heroes));
}

void HeroPrePanel::Step(int by) {
    const auto heroes = GetPlayerAllHeroPreList();
    const auto next = std::ranges::find(heroes, heroId_, &PlayerHeroData::HeroId) - heroes.begin() + by;
    if (next >= 0 && next < std::ssize(heroes)) Choose(heroes[static_cast<size_t>(next)]->HeroId);
}
