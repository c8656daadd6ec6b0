/*
 * Lists the heroes whom the player has and those he lacks, filtered by career_, and greets a
 * newcomer. The toggles, OnShow and the update event all lead to ShowHeroes, which rebuilds both
 * lists from the player's data and the tables. A tap on a card only sends a notification: owned
 * heroes open the hero panel, the others their preview. met_ lasts as long as the panel and
 * remembers who was seen.
 */
#include "screens/heroes/JiuGuanPanel.h"

#include <fmt/format.h>

#include <algorithm>
#include <tuple>

#include "client/core/SubView.h"
#include "client/player/Dialogs.h"
#include "client/player/HeroGrowth.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Roster.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/RowList.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "screens/heroes/HeroCard.h"
#include "screens/heroes/HeroRevealView.h"

using namespace RQFramework;
using namespace engine;

namespace {

// By Creature.Career.
constexpr const char* toggles[] = {"quanbuTog", "jinzhanTog",   "qibingTog", "gongbingTog", "feibingTog",
                                   "mofaTog",   "shenshengTog", "mowuTog",   "yeshouTog"};

constexpr int openHeroStep = 302;

void OpenHero(int heroId) {
    Notify(UINotifEnum::OPEN_HERO_PANEL, HeroPanelTab{.heroId = heroId});
}

}  // namespace

void JiuGuanPanel::OnInit() {
    for (int career = 0; career < static_cast<int>(std::size(toggles)); ++career) {
        Get<Toggle>(toggles[career]).OnChange([this, career](bool on) {
            if (!on) return;
            career_ = career;
            ShowHeroes();
            Get<ScrollView>("list").ScrollToTop();
        });
    }
}

void JiuGuanPanel::OnShow(const UINotification&) {
    career_ = 0;
    Get<Toggle>(toggles[0]).Set(true);
    // Called outright, so that the list is drawn even if the first toggle was on already.
    ShowHeroes();
    Get<ScrollView>("list").ScrollToTop();
    WelcomeNewHero();
}

// On the first look met_ is empty, so all are noted and nobody is greeted. Later, with 4 and 7 met
// and a list of 9, 4, 12, 7, hero 9 is greeted and 12 just noted.
void JiuGuanPanel::WelcomeNewHero() {
    const bool firstLook = met_.empty();
    const config::Creature* newcomer = nullptr;
    for (const auto* hero : GetPlayerAllHeroList()) {
        // insert stands first in the test so that it runs for each hero, even after a newcomer is
        // found; otherwise the rest would be greeted on later looks.
        if (met_.insert(hero->HeroId).second && !newcomer)
            newcomer = ConfigManager::Instance().GetCreature(hero->HeroId);
    }
    if (newcomer && !firstLook) SubViewOf<HeroRevealView>(Owner(), "HeroRevealView").Show(*newcomer);
}

void JiuGuanPanel::OnEvent(const UINotification& heard) {
    if (heard.name == UINotifEnum::JIUGUAN_PLAYERGUIDE) {
        const auto* hero = GetFirstHero();
        if (hero && heard.Get<UINotifEnum::JIUGUAN_PLAYERGUIDE>() == openHeroStep) OpenHero(hero->HeroId);
    } else if (heard.name == UINotifEnum::UPDATE_HEROINFO_PANEL) {
        ShowHeroes();
    }
}

void JiuGuanPanel::ShowHeroes() {
    const auto& tables = ConfigManager::Instance();
    const auto rows = tables.GetHeroDataList();
    auto owned = GetPlayerAllHeroList();
    // Counted before the filter: 12 of 40 heroes give 12/40 and a slider at 0.3 whatever the
    // career.
    Get<Label>("HeroHaveSliderText_Text")
        .SetText(fmt::format("<color=#56DBFF>{}</color><color=#ffffff>/{}</color>", owned.size(), rows.size()));
    Get<Slider>("HeroHaveSlider_Image").SetSilently(static_cast<float>(owned.size()) / static_cast<float>(rows.size()));

    const auto filteredOut = [this](const config::Creature& row) { return career_ != 0 && row.Career != career_; };
    std::erase_if(owned, [&](const auto* hero) { return filteredOut(*tables.GetCreature(hero->HeroId)); });
    Rows<config::Creature> others;
    for (const config::Creature* row : rows) {
        if (!player().PlayerHeroDic.Find(row->ID) && !filteredOut(*row)) others.push_back(row);
    }
    // Negated keys put high quality first, then high ID: quality 5 with IDs 3 and 8 and quality 4
    // with ID 9 come out as 8, 3, 9.
    std::ranges::sort(others, {}, [](const auto* row) { return std::tuple(-row->Quality, -row->ID); });

    Get<engine::RowList>("owned").Show(owned.size(), [&](size_t i, KeyList& place) {
        KeyList& card = *place.Get<KeyList>("card");
        ShowHeroCard(card, *owned[i]);
        card.Get<SceneObject>("redDot")->SetActive(GrowthToTell(*owned[i]).Any());
        // The id is copied, as owned ends with this method and the tap comes later.
        card.Owner().Get<Button>()->OnClick([id = owned[i]->HeroId] { OpenHero(id); });
    });
    Get<engine::RowList>("others").Show(others.size(), [&](size_t i, KeyList& place) {
        KeyList& card = *place.Get<KeyList>("card");
        ShowUnknownHeroCard(card, *others[i]);
        card.Owner().Get<Button>()->OnClick(
            [id = others[i]->ID] { Notify(UINotifEnum::OPEN_HERO_PRE_PANEL, int{id}); });
    });
}
