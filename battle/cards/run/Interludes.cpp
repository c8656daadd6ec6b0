#include "battle/cards/run/Interludes.h"

#include "battle/cards/GameManager.h"
#include "battle/cards/run/CardOffers.h"
#include "battle/cards/run/Years.h"

namespace cards {

namespace {

void DrawReward(GameManager& run) {
    run.offer.cards.clear();
    for (int slot = 0; slot < 3; ++slot) {
        if (const config::Card* card = OfferCard(run, slot)) run.offer.cards.push_back({card});
    }
}

void DrawGoods(GameManager& run) {
    auto cards = config::AllRows(Tables().DicCards, [](const config::Card& card) {
        return card.Lv == 1 && card.Race <= 5 && TypeOf(card) != CardType::Castle;
    });
    run.dice().Shuffle(cards);
    cards.resize(std::min(cards.size(), static_cast<size_t>(Tables().DicFightBat->ShopNum)));
    run.offer.cards.clear();
    for (const config::Card* card : cards) run.offer.cards.push_back({card});
}

void DrawKings(GameManager& run) {
    run.offer.peace = run.enemyKings.size() > 3;
    auto& kings = run.offer.kings;
    kings.clear();
    if (run.offer.peace) {
        kings = run.enemyKings;
    } else {
        for (int king = 1; king <= 5; ++king) {
            if (king != run.setup.king && std::ranges::count(run.enemyKings, king) == 0) kings.push_back(king);
        }
    }
    run.dice().Shuffle(kings);
    kings.resize(std::min<size_t>(kings.size(), run.offer.peace ? 3 : 2));
}

int LawsOnOffer(const GameManager& run) {
    return Tables().DicFightBat->Decree + run.privileges.Count(Perk::MoreLaws);
}

int* PriceOf(GamePhase phase, Prices& prices) {
    switch (phase) {
        case GamePhase::Law:
            return &prices.laws;
        case GamePhase::Store:
            return &prices.store;
        case GamePhase::RewardSelection:
            return &prices.reward;
        case GamePhase::Diplomacy:
            return &prices.kings;
        default:
            return nullptr;
    }
}

}  // namespace

void OfferReward(GameManager& run) {
    run.offer = {};
    run.Go(GamePhase::RewardSelection);
    DrawReward(run);
    if (run.offer.cards.empty()) BeginYear(run);
}

Answer TakeReward(GameManager& run, size_t place) {
    if (place >= run.offer.cards.size()) return Refuse("no such card");
    run.reward = run.offer.cards[place].card;
    BeginYear(run);
    return {};
}

void OfferLaws(GameManager& run) {
    run.Go(GamePhase::Law);
    run.offer.lawsLeft = 1;
    if (run.laws.longSessions > 0) {
        --run.laws.longSessions;
        run.offer.lawsLeft = static_cast<int>(SkillValue(50561));
    }
    run.offer.laws = DrawLaws(run, LawsOnOffer(run));
    if (run.offer.laws.empty()) BeginCardUsage(run);
}

Answer TakeLaw(GameManager& run, size_t place) {
    if (place >= run.offer.laws.size()) return Refuse("no such law");
    Enact(run, *run.offer.laws[place]);
    if (--run.offer.lawsLeft > 0) run.offer.laws = DrawLaws(run, LawsOnOffer(run), true);
    if (run.offer.lawsLeft == 0 || run.offer.laws.empty()) BeginCardUsage(run);
    return {};
}

void OpenStore(GameManager& run) {
    run.Go(GamePhase::Store);
    DrawGoods(run);
}

Answer BuyCard(GameManager& run, size_t place) {
    if (place >= run.offer.cards.size()) return RefuseAloud("未选择要购买的卡牌！");
    if (run.offer.cards[place].sold) return RefuseAloud("该卡牌已售出！");
    if (run.coins < run.prices.card) return RefuseAloud("金币不足，无法购买！");
    run.ChangeCoins(-run.prices.card);
    run.prices.card += Tables().DicFightBat->SellAdd;
    run.offer.cards[place].sold = true;
    run.hand.push_back(run.offer.cards[place].card);
    return {};
}

Answer LeaveStore(GameManager& run) {
    BeginCardUsage(run);
    return {};
}

void OfferKings(GameManager& run) {
    run.Go(GamePhase::Diplomacy);
    DrawKings(run);
    if (run.offer.kings.empty()) BeginCardUsage(run);
}

Answer TakeKing(GameManager& run, size_t place) {
    if (place >= run.offer.kings.size()) return Refuse("no such king");
    const int king = run.offer.kings[place];
    if (run.offer.peace)
        std::erase(run.enemyKings, king);
    else
        run.enemyKings.push_back(king);
    BeginCardUsage(run);
    return {};
}

void OfferTiles(GameManager& run) {
    run.Go(GamePhase::Expansion);
    run.offer.tiles = 1;
    if (std::ranges::all_of(run.board.Tiles(), &Tile::open)) {
        run.Tip("地块已全部扩展！");
        BeginCardUsage(run);
    }
}

Answer OpenTile(GameManager& run, Tile& tile) {
    if (tile.open) return Refuse("it is open already");
    tile.open = true;
    if (--run.offer.tiles == 0 || std::ranges::all_of(run.board.Tiles(), &Tile::open)) BeginCardUsage(run);
    return {};
}

int RefreshPrice(const GameManager& run) {
    const int* price = PriceOf(run.Phase(), const_cast<Prices&>(run.prices));
    return price ? *price : 0;
}

Answer RefreshOffer(GameManager& run) {
    int* price = PriceOf(run.Phase(), run.prices);
    if (!price) return Refuse("nothing is on offer");
    const config::FightBat& rules = *Tables().DicFightBat;
    if (run.coins < *price)
        return RefuseAloud(run.Phase() == GamePhase::Diplomacy ? "金币不足!" : "金币不足，无法刷新！");
    run.ChangeCoins(-*price);
    switch (run.Phase()) {
        case GamePhase::Law:
            run.offer.laws = DrawLaws(run, LawsOnOffer(run));
            *price += rules.ReDecree;
            break;
        case GamePhase::Store:
            DrawGoods(run);
            *price += rules.ReShop;
            break;
        case GamePhase::RewardSelection:
            DrawReward(run);
            *price += rules.ReCostAdd;
            break;
        default:
            DrawKings(run);
            *price += rules.ReCostAdd;
    }
    return {};
}

}  // namespace cards
