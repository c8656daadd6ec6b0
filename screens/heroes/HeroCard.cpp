/*
 * Draws hero cards from one template, for heroes the player has and for those he lacks. Both kinds
 * go through Show, which takes job, level and stars as plain values, since an unowned hero has
 * just his table entry to draw them from. ShowHeroChoice builds a list of owned heroes on top of
 * this and reports taps by hero id.
 */
#include "screens/heroes/HeroCard.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/Pictures.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Roster.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

using namespace engine;
using namespace RQFramework;

namespace {

void Show(KeyList& card, const config::Creature& hero, int job, int level, int stars, bool owned) {
    const config::Career* const career = ConfigManager::Instance().GetCareer(job);
    // The job decides the picture, so it can change with the hero's career; without a career entry
    // his own icon is used.
    card.Get<Image>("icon")->SetSprite(GetSprite("HeroBodyIcon", career ? career->Icon : hero.Icon));
    for (const char* part : {"icon", "ground", "frame"}) card.Get<Image>(part)->grey = !owned;
    card.Get<Image>("ground")->SetSprite(GetQualitySprite("HeroHeadBg", hero.Quality));
    card.Get<Image>("frame")->SetSprite(GetQualitySprite("HeroHeadBorder", hero.Quality));
    card.Get<Image>("camp")->SetSprite(GetSprite("CampIcon", fmt::format("Camp{}", hero.Career)));
    card.Get<Label>("name")->SetText(hero.Name);
    card.Get<Label>("level")->SetText(fmt::format("Lv.{}", level));
    // All six stars are set either way, since a card may be filled again for another hero: with 3
    // stars, star4 to star6 are switched off.
    for (int star = 1; star <= 6; ++star) card.Get<SceneObject>(fmt::format("star{}", star))->SetActive(star <= stars);
}

}  // namespace

// The hero must have an entry in the creature table and a current job, as both are used without a
// test.
void ShowHeroCard(KeyList& card, const EModel::PlayerHeroData& hero) {
    Show(card, *ConfigManager::Instance().GetCreature(hero.HeroId), hero.CurrentJob->JobId, hero.HeroLv, hero.StarLevel,
         true);
}

// He is shown as he would start, in his first career at level 1 with his inborn stars, and grey.
void ShowUnknownHeroCard(KeyList& card, const config::Creature& hero) {
    Show(card, hero, static_cast<int>(ParseInt(hero.InitCareer)), 1, hero.Star, false);
}

void ShowHeroChoice(engine::RowList& list, const std::vector<int>& chosen,
                    const std::function<void(int heroId)>& tapped) {
    auto heroes = GetSortHeroList(EModel::FormationType::Pve);
    // Has to come before the list is shown, because ShowHeroCard relies on the creature entry.
    std::erase_if(heroes, [](const auto* hero) { return !ConfigManager::Instance().GetCreature(hero->HeroId); });
    list.Show(heroes.size(), [&](size_t i, KeyList& card) {
        // The click comes after this function has returned and the local list is gone, so the
        // handler keeps copies of the id and of tapped.
        const int id = heroes[i]->HeroId;
        ShowHeroCard(card, *heroes[i]);
        card.Get<SceneObject>("select")->SetActive(std::ranges::count(chosen, id) > 0);
        // A double click would send him home at once.
        card.Owner().Get<Button>()->OnClick([tapped, id] {
            if (!EventSystem::Current().TapsAgain()) tapped(id);
        });
    });
}
