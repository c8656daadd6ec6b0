/*
 * Fills the gallery's items page from the real configuration tables, so that slots, rewards, the
 * long list and hero cards show what the game shows. FillGalleryItems adds the GalleryItems layout
 * to the page and finds each widget by its key. The tables must be loaded before it is called, and
 * the item, creature and skill tables must not be empty. One routine keeps running afterwards and
 * ends with the figure it strikes.
 */
#include "app/GalleryItems.h"

#include <fmt/format.h>

#include "client/core/Pictures.h"
#include "client/core/ui/UIToolsHelper.h"
#include "client/core/widgets/AdaptiveReuseGrid.h"
#include "client/core/widgets/NormalItem.h"
#include "client/core/widgets/ScrollViewEx.h"
#include "client/core/widgets/SkeletonUtil.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/Assets.h"

namespace app {
namespace {

using namespace engine;
using namespace RQFramework;

Routine StrikeAgainAndAgain(Ref<SceneObject> figure) {
    while (figure) {
        SkeletonUtil::Splash(*figure);
        co_await RealSeconds(1.2f);
    }
}

}  // namespace

void FillGalleryItems(SceneObject& page) {
    const SceneObject* const made = Assets::Current().Instantiate("GalleryItems", &page);
    if (!made) return;
    const KeyList& keys = *made->Get<KeyList>();
    const auto& tables = ConfigManager::Instance();

    std::vector<const config::Item*> items;
    for (const config::Item& item : tables.ItemDict) items.push_back(&item);
    // Takes the first item of that quality and reads it without asking whether there is one, so
    // the table needs an item for each quality from 1 to 5.
    const auto oneOf = [&](int quality) { return (*std::ranges::find(items, quality, &config::Item::Quality))->ID; };
    for (int quality = 1; quality <= 5; ++quality) {
        // The amounts grow with the quality: 7, 28, 63, 112 and 175.
        keys.Get<NormalItem>(fmt::format("slot{}", quality))->Show(oneOf(quality), quality * quality * 7, [] {});
    }
    keys.Get<NormalItem>("selected")->ShowSelect(oneOf(3), 1, true);
    keys.Get<NormalItem>("locked")->ShowSelectAndLock(oneOf(4), 20, false, true);
    keys.Get<NormalItem>("taken")->ShowSelect(oneOf(5), 5, true);

    const config::Creature& hero = *tables.allBaseCreatureDataDict.begin();
    // Entries are parted by bars and their fields by colons. The ID in the middle has to suit the
    // number before it: 2 goes with a hero, 3 with a skill, 5 with an item.
    UIToolsHelper::ShowRewards(*keys.Get<engine::RowList>("rewards"),
                               fmt::format("1:11:500|1:12:1200000|2:{}:1|3:{}:2|5:{}:0|5:{}:1", hero.ID,
                                           tables.SkillDict.begin()->skillid, oneOf(4), oneOf(2)));

    constexpr size_t kEntries = 10000;
    keys.Get<Label>("listText")->SetText(fmt::format("{} 件道具", kEntries));
    // The function owns a copy of the item list, so it can still be called after this function has
    // returned. The items repeat: with 300 of them, entry 300 shows item 0 again, with the amount
    // 301.
    keys.Get<AdaptiveReuseGrid>("list")->Show(kEntries, [items](size_t i, KeyList& cell) {
        cell.Owner().Get<NormalItem>()->Show(items[i % items.size()]->ID, static_cast<int>(i) + 1);
    });

    std::vector<const config::Creature*> heroes;
    for (const config::Creature& one : tables.allBaseCreatureDataDict) {
        // The first twelve in table order whose ID is above 1000.
        if (heroes.size() < 12 && one.ID > 1000) heroes.push_back(&one);
    }
    keys.Get<engine::RowList>("cards")->Show(heroes.size(), [&](size_t i, KeyList& card) {
        card.Get<Image>("ground")->SetSprite(GetQualitySprite("HeroHeadBg", heroes[i]->Quality));
        card.Get<Image>("picture")->SetSprite(GetSprite("HeroBodyIcon", heroes[i]->Icon));
        card.Get<Image>("frame")->SetSprite(GetQualitySprite("HeroHeadBorder", heroes[i]->Quality));
        card.Get<Label>("name")->SetText(heroes[i]->Name);
        card.Get<Label>("note")->SetText(fmt::format("{} / {}", i + 1, heroes.size()));
    });
    // The same object as the row list above, asked for another of its components. It is set up
    // after the cards have been made.
    auto* const cards = keys.Get<ScrollViewEx>("cards");
    cards->Init({}, 3);
    keys.Get<Button>("previousBtn")->OnClick([cards = Ref(cards)] { cards->SnapMove(-1); });
    keys.Get<Button>("nextBtn")->OnClick([cards = Ref(cards)] { cards->SnapMove(1); });

    auto* const struck = keys.Get<SceneObject>("struck");
    // The routine belongs to the RectTransform, while the object itself is what gets struck.
    keys.Get<RectTransform>("struck")->StartRoutine(StrikeAgainAndAgain(struck));
}

}  // namespace app
