#include "screens/cards/panels/ChooseEnemyPanel.h"

#include <fmt/format.h>

#include "client/core/Pictures.h"
#include "engine/assets/RowList.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/PointerListeners.h"
#include "screens/cards/CardSounds.h"
#include "screens/cards/People.h"

using namespace engine;
using RQFramework::GetSprite;

namespace {

config::Rows<config::Card> CardsOf(int people) {
    auto cards = cards::FirstLevels(people);
    std::erase_if(cards, [](const config::Card* card) { return cards::TypeOf(*card) == cards::CardType::Castle; });
    return cards;
}

// A king comes nearer while somebody points at him, and no longer when he was chosen the last time.
void ComeNearer(SceneObject& cell, Image& king) {
    king.transform().SetLocalScale({1, 1, 1});
    auto& pointer = cell.GetOrAdd<HoverListener>();
    pointer.enter.Set([&king](PointerEvent&) {
        Play(CardSound::Flip);
        king.transform().SetLocalScale({1.3f, 1.3f, 1});
    });
    pointer.exit.Set([&king](PointerEvent&) { king.transform().SetLocalScale({1, 1, 1}); });
}

}  // namespace

void ChooseEnemyPanel::ShowRun() {
    ChoicePanel::ShowRun();
    const cards::Offer& offer = Run().offer;
    Get<Label>("title.label").SetText(offer.peace ? "请选择一位国王缔结和平!" : "请选择与以下国王宣战!");
    const bool toRebels = std::ranges::count(offer.kings, Run().setup.king) > 0;
    Get<Label>("hint").SetText(!offer.peace ? "他的军队会来，打完也能选到他的牌"
                               : toRebels ? "他的军队不再来，战后也没有他的牌了；自家的牌一直有，叛军最后一年还会来"
                                          : "他的军队不再来，战后也没有他的牌了；自家的牌一直有");
    // All whom he could fight besides are here already: there are no others to pay for.
    Get<SceneObject>("ReStartBtn").SetActive(offer.peace);
    // Kings show their faces and their cards: whom he fights is whose cards he will be offered.
    Get<engine::RowList>("EnmeyPose").Show(offer.kings.size(), [&](size_t i, KeyList& cell) {
        const int people = offer.kings[i];
        cell.Get<Image>("king")->SetSprite(GetSprite("KingListIcon", fmt::format("king{}", people)));
        ComeNearer(cell.Owner(), *cell.Get<Image>("king"));
        cell.Get<Label>("name")->SetText(NameOfEnemy(people, Run().setup.king));
        const auto pool = CardsOf(people);
        cell.Get<engine::RowList>("cards")->Show(pool.size(), [&](size_t card, KeyList& picture) {
            picture.Owner().Get<Image>()->SetSprite(GetSprite("Icon", pool[card]->Icon));
        });
        cell.Owner().Get<Button>()->OnClick(
            [i] { Order([i](cards::Orders& orders) { return orders.ChooseKing(i); }); });
    });
    const auto& enemies = Run().enemyKings;
    Get<engine::RowList>("EnemyParent").Show(enemies.size(), [&](size_t i, KeyList& king) {
        king.Owner().Get<Image>()->SetSprite(GetSprite("FightIcon", fmt::format("kingIcon{}", enemies[i])));
    });
}
