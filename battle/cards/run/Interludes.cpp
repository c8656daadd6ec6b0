/*
 * Runs the phases between a battle and the next cards. Each opening function enters its phase,
 * fills run.offer and waits for an order; the order takes from that offer and moves on, to
 * BeginYear after a reward and otherwise to BeginCardUsage. Where nothing can be chosen, reward,
 * laws, kings and tiles move on at once, since no order could end the phase. Refreshing is shared:
 * PriceIn finds the phase's price, PayerNow who pays, Draw makes the new offer and RaisePrice
 * settles what the next one costs.
 */
#include "battle/cards/run/Interludes.h"

#include <ranges>

#include "battle/cards/GameManager.h"
#include "battle/cards/run/CardOffers.h"
#include "battle/cards/run/Years.h"

namespace cards {

namespace {

void DrawReward(GameManager& run) {
    // Must be emptied first and filled slot by slot, because OfferCard looks at the cards offered
    // so far. Slots without a card are left out, so there may be fewer than three and a place need
    // not equal its slot.
    run.offer.cards.clear();
    for (int slot = 0; slot < 3; ++slot) {
        if (const config::Card* card = OfferCard(run, slot)) run.offer.cards.push_back({card});
    }
    run.lastRewards.clear();
    for (const Offer::Goods& goods : run.offer.cards) run.lastRewards.push_back(goods.card);
}

void DrawGoods(GameManager& run) {
    // The goods shown before are passed in and then replaced, so that a refresh prefers cards that
    // weren't just on sale.
    run.lastGoods = DrawOthers(run, 0, run.lastGoods, Tables().DicFightBat->ShopNum);
    run.offer.cards.clear();
    for (const config::Card* card : run.lastGoods) run.offer.cards.push_back({card});
}

void DrawKings(GameManager& run) {
    // With more than three enemies the player may make peace with one of up to three; otherwise he
    // declares war on one of up to two he isn't fighting yet. Peace therefore never brings the
    // list below three.
    run.offer.peace = run.enemyKings.size() > 3;
    auto& kings = run.offer.kings;
    kings.clear();
    if (run.offer.peace) {
        kings = run.enemyKings;
    } else {
        for (int king = 1; king <= kPeoples; ++king) {
            if (king != run.setup.king && std::ranges::count(run.enemyKings, king) == 0) kings.push_back(king);
        }
    }
    // Shuffles the offer's own copy, so the order of run.enemyKings stays as it was.
    run.dice().Shuffle(kings);
    kings.resize(std::min<size_t>(kings.size(), run.offer.peace ? 3 : 2));
}

int LawsOnOffer(const GameManager& run) {
    return Tables().DicFightBat->Decree + run.privileges.Count(Perk::MoreLaws);
}

// What a session begins with.
std::vector<const config::Decree*> FirstLaws(GameManager& run) {
    const auto& preset = run.laws.debugDecreeIds;
    if (preset.empty()) return DrawLaws(run, LawsOnOffer(run));
    std::vector<const config::Decree*> laws;
    // The limit applies to the ids before they are looked up: with room for 3, four ids and the
    // second unknown, two laws are offered.
    for (const int id : preset | std::views::take(LawsOnOffer(run))) {
        if (const config::Decree* row = Tables().DicDecree.Find(id)) laws.push_back(row);
    }
    return laws;
}

// Of a new offer; none where there is no other.
int Prices::*PriceIn(GamePhase phase) {
    // The pointer to a member lets RefreshPrice read the right field. Being null also tells
    // DrawAnew and RefreshOffer that this phase has nothing to refresh.
    switch (phase) {
        case GamePhase::Law:
            return &Prices::laws;
        case GamePhase::Store:
            return &Prices::store;
        case GamePhase::RewardSelection:
            return &Prices::reward;
        case GamePhase::Diplomacy:
            return &Prices::kings;
        default:
            return nullptr;
    }
}

// Who pays for a new offer: the law of pay before the purse of free refreshes, that before the player.
enum class Payer { Law, Purse, Player };
Payer PayerNow(const GameManager& run) {
    const GamePhase phase = run.Phase();
    const bool salaried = phase == GamePhase::Law || phase == GamePhase::RewardSelection;
    // Comes before the purse, so that a refresh that pays coins doesn't use up a free one.
    if (run.prices.payDay && salaried) return Payer::Law;
    // The store takes free refreshes from two privileges only, diplomacy none.
    const bool takes = salaried || (phase == GamePhase::Store &&
                                    (run.privileges.Has(Perk::ShopRefresh) || run.privileges.Has(Perk::Rerolls)));
    return takes && run.prices.freeRefreshes > 0 ? Payer::Purse : Payer::Player;
}

const char* NoCoinsFor(GamePhase phase) {
    if (phase == GamePhase::Diplomacy) return "金币不足!";
    return phase == GamePhase::RewardSelection ? "金币不足，无法刷新!" : "金币不足，无法刷新！";
}

void Draw(GameManager& run) {
    // All phases not named here are treated as diplomacy, so callers test PriceIn first.
    switch (run.Phase()) {
        case GamePhase::Law:
            run.offer.laws = DrawLaws(run, LawsOnOffer(run));
            break;
        case GamePhase::Store:
            DrawGoods(run);
            break;
        case GamePhase::RewardSelection:
            DrawReward(run);
            break;
        default:
            DrawKings(run);
    }
}

// What the next one will cost, now that this one is taken.
void RaisePrice(GameManager& run, Payer payer) {
    const config::FightBat& rules = *Tables().DicFightBat;
    Prices& prices = run.prices;
    if (payer == Payer::Law) prices.payDay = false;
    if (payer == Payer::Purse) --prices.freeRefreshes;
    if (run.Phase() == GamePhase::RewardSelection) {
        // A refresh from the purse leaves the reward price alone and grants one more at 0. That
        // one counts as paid by the player, so it raises the price and ends the favour. With one
        // free refresh, a price of 2 and a step of 1, the refreshes cost 0, 0 and then 3.
        prices.oneMoreReward = payer == Payer::Purse;
        if (payer != Payer::Purse) prices.reward += rules.ReCostAdd;
        return;
    }
    if (run.Phase() == GamePhase::Diplomacy) {
        prices.kings += rules.ReCostAdd;
        return;
    }
    const bool store = run.Phase() == GamePhase::Store;
    const int first = store ? rules.ReShop : rules.ReDecree;
    int& price = store ? prices.store : prices.laws;
    // The price grows by its own first value: 2, then 4, then 6. A refresh paid by the law leaves
    // it unchanged.
    if (payer == Payer::Player) price += first;
    if (payer != Payer::Purse) return;
    // With the last free one it begins anew.
    if (prices.freeRefreshes == 0) price = first;
    run.Tip("免费刷新一次");
}

// The two upper edges first.
void OpenAnyTile(GameManager& run) {
    std::vector<Tile*> upper, lower;
    for (Tile& tile : run.board.Tiles()) {
        // A tile in the last row or the last column is a lower one. Among upper tiles one is
        // picked at random, among lower ones the first closed tile is taken.
        const bool below = std::max(tile.cell.row, tile.cell.column) == Board::kSize - 1;
        if (!tile.open) (below ? lower : upper).push_back(&tile);
    }
    if (!upper.empty())
        run.dice().Pick(upper)->open = true;
    else if (!lower.empty())
        lower.front()->open = true;
}

}  // namespace

void OfferReward(GameManager& run) {
    run.offer = {};
    // Before DrawReward, since OfferCard tests the phase for its fighter rule.
    run.Go(GamePhase::RewardSelection);
    // Set here and again in BeginYear, so the law can pay once for the rewards and once more for
    // the laws of the following year.
    run.prices.payDay = run.laws.Has(Law::Pay);
    DrawReward(run);
    if (run.offer.cards.empty()) BeginYear(run);
}

Answer TakeReward(GameManager& run, size_t place) {
    if (place >= run.offer.cards.size()) return Refuse("no such card");
    // Kept aside until BeginCardUsage puts it into the hand, because the new year may bring
    // another interlude first. It is read before BeginYear empties the offer.
    run.reward = run.offer.cards[place].card;
    BeginYear(run);
    return {};
}

void OfferLaws(GameManager& run) {
    run.Go(GamePhase::Law);
    // One law a session, unless a long session is owed; that one is used up here.
    run.offer.lawsLeft = 1;
    if (run.laws.longSessions > 0) {
        --run.laws.longSessions;
        run.offer.lawsLeft = static_cast<int>(Laws::Value(Law::Foresight));
    }
    run.offer.laws = FirstLaws(run);
    if (run.offer.laws.empty()) BeginCardUsage(run);
}

Answer TakeLaw(GameManager& run, size_t place) {
    if (place >= run.offer.laws.size()) return Refuse("no such law");
    Enact(run, *run.offer.laws[place]);
    // Further laws of the same session are drawn directly, without the preset ids that FirstLaws
    // uses. If none can be drawn, the session ends even with choices left.
    if (--run.offer.lawsLeft > 0) run.offer.laws = DrawLaws(run, LawsOnOffer(run), true);
    if (run.offer.lawsLeft == 0 || run.offer.laws.empty()) BeginCardUsage(run);
    return {};
}

void OpenStore(GameManager& run) {
    run.Go(GamePhase::Store);
    // An empty store doesn't close by itself; the phase lasts until LeaveStore.
    DrawGoods(run);
}

Answer BuyCard(GameManager& run, size_t place) {
    if (place >= run.offer.cards.size()) return RefuseAloud("未选择要购买的卡牌！");
    if (run.offer.cards[place].sold) return RefuseAloud("该卡牌已售出！");
    const int price = CardPrice(run);
    if (run.coins < price) return RefuseAloud("金币不足，无法购买！");
    run.ChangeCoins(-price);
    // Raises the price of the next card, not of this one, whose price was read above.
    run.prices.card += Tables().DicFightBat->SellAdd;
    // Sold goods stay in the list so that the places of the others don't shift.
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
    // Changing the list can leave run.nextKing beyond its end, which NextEnemyKing puts right at
    // its next call.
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
    const auto allOpen = [&] { return std::ranges::all_of(run.board.Tiles(), &Tile::open); };
    if (allOpen()) run.Tip("地块已全部扩展！");
    // Tiles from the privilege are opened at once and don't count against the one that the player
    // chooses.
    for (int more = run.privileges.Count(Perk::TileAtExpansion); more > 0; --more) OpenAnyTile(run);
    // Asked again, because the privilege may have opened the last closed tile.
    if (allOpen()) BeginCardUsage(run);
}

Answer OpenTile(GameManager& run, Tile& tile) {
    if (tile.open) return Refuse("it is open already");
    tile.open = true;
    if (--run.offer.tiles == 0 || std::ranges::all_of(run.board.Tiles(), &Tile::open)) BeginCardUsage(run);
    return {};
}

int CardPrice(const GameManager& run) {
    const float share = run.laws.Has(Law::FairTrade) ? Laws::Value(Law::FairTrade) : 1;
    // Cut down to whole coins: a price of 15 at a share of 0.5 costs 7.
    return static_cast<int>(static_cast<float>(run.prices.card) * share);
}

int RefreshPrice(const GameManager& run) {
    const auto price = PriceIn(run.Phase());
    if (!price) return 0;
    switch (PayerNow(run)) {
        case Payer::Law:
            // Negative, so that ChangeCoins(-price) in RefreshOffer pays the player.
            return -run.laws.Count(Law::Pay);
        case Payer::Purse:
            return 0;
        case Payer::Player:
            break;
    }
    const bool oneMore = run.Phase() == GamePhase::RewardSelection && run.prices.oneMoreReward;
    return oneMore ? 0 : run.prices.*price;
}

Answer DrawAnew(GameManager& run) {
    if (!PriceIn(run.Phase())) return Refuse("nothing is on offer");
    // Goes through FirstLaws, so preset laws come back here, while a paid refresh draws others
    // through Draw. Prices, the purse and the pay day stay untouched.
    if (run.Phase() == GamePhase::Law)
        run.offer.laws = FirstLaws(run);
    else
        Draw(run);
    return {};
}

Answer RefreshOffer(GameManager& run) {
    if (!PriceIn(run.Phase())) return Refuse("nothing is on offer");
    const int price = RefreshPrice(run);
    if (run.coins < price) return RefuseAloud(NoCoinsFor(run.Phase()));
    // The payer must be settled before RaisePrice, which changes the pay day and the purse that
    // PayerNow reads.
    const Payer payer = PayerNow(run);
    run.ChangeCoins(-price);
    Draw(run);
    RaisePrice(run, payer);
    return {};
}

}  // namespace cards
