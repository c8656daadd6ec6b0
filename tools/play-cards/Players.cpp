/*
 * Plays a run by giving its orders. PlayOut repeats Step, which ticks a battle or lets Order
 * answer the present phase. Players who plan compare sketches of the run by their might, and
 * BestSpot is their common measure for cards in the hand, as rewards and in the store; the others
 * pick by dice or sell.
 */
#include "tools/play-cards/Players.h"

namespace cards {

int CardLevelAt(int stage) {
    // Must stay sorted from the highest stage down, as the first match wins: stage 40 fails 80 and
    // 56, passes 36 and gets level 7. Stages below 7 get level 1.
    constexpr std::pair<int, int> road[] = {{80, 9}, {56, 8}, {36, 7}, {24, 6}, {18, 5}, {13, 4}, {9, 3}, {7, 2}};
    for (const auto& [from, level] : road) {
        if (stage >= from) return level;
    }
    return 1;
}

void Player::PlayOut() {
    while (run_.Outcome() == Result::Running) Step();
}

void Player::Step() {
    if (run_.Phase() == GamePhase::Battle)
        run_.Tick();
    else
        Order();
}

void Player::Order() {
    Orders& orders = run_.orders;
    const Offer& offer = run_.offer;
    switch (run_.Phase()) {
        case GamePhase::CardUsage:
            UseCard();
            break;
        case GamePhase::RewardSelection:
            ChooseReward();
            break;
        case GamePhase::Law:
            ChooseLaw();
            break;
        case GamePhase::Diplomacy:
            orders.ChooseKing(static_cast<size_t>(Any(offer.kings.size())));
            break;
        case GamePhase::Expansion:
            OpenTile();
            break;
        default:
            // Shopping comes first, for leaving the store is what ends this phase.
            if (sense_ != Sense::SellsAll) Shop();
            orders.LeaveStore();
    }
}

void Player::UseCard() {
    // If the sale is refused, he goes on to PlaceAnything, since he doesn't plan.
    if (sense_ == Sense::SellsAll && run_.orders.SellCard(0)) return;
    if (Plans())
        PlaceBest();
    else
        PlaceAnything();
}

void Player::PlaceAnything() {
    // Orders that can't be done are refused, so he simply tries again. After 100 refusals he
    // offers the first card for sale rather than trying forever.
    for (int attempt = 0; attempt < 100; ++attempt) {
        const Cell cell{Any(Board::kSize), Any(Board::kSize)};
        if (run_.orders.PlayCard(static_cast<size_t>(Any(run_.hand.size())), cell)) return;
    }
    run_.orders.SellCard(0);
}

float Player::Might(const Sketch& sketch) const {
    // The last battle decides most runs; the next one must be won too.
    const int years = sense_ == Sense::Sensible ? run_.setup.years - run_.year + 1 : 0;
    // The mean of the near and the far view. In year 3 of 10 the sensible player has years = 8 and
    // averages the might at 1 and at 8; for the greedy one both terms are the might at 0.
    return 0.5f * (sketch.Might(years > 0 ? 1 : 0) + sketch.Might(years));
}

float Player::CostOf(int coins) const {
    const Sketch now(run_);
    return Might(now) - Might(now.WithCoins(-coins));
}

Player::Spot Player::BestSpot(const config::Card& card) {
    Spot best;
    if (sells.contains(KindOf(card))) return best;
    const Sketch now(run_);
    // The comparison starts from the might with the sale price in hand, so a gain says how much
    // better placing is than selling.
    const float before = Might(now.WithCoins(Tables().DicFightBat->CordSell));
    for (const Tile& tile : run_.board.Tiles()) {
        const auto after = now.With(card, tile.cell);
        if (!after) continue;
        // The tiny random share decides between tiles that are otherwise equal, so the first in
        // the list isn't favoured.
        const float gain = Might(*after) - before + dice_.Float(0, 0.01f);
        // As best starts at 0, only a tile that beats selling is taken; otherwise the empty Spot
        // with gain 0 goes back.
        if (gain > best.gain) best = {gain, tile.cell};
    }
    return best;
}

void Player::PlaceBest() {
    if (run_.cardsPlayed == 0) {
        // In a corner: the middle is for those who help their neighbours.
        if (!run_.orders.PlayCard(0, {1, 1})) PlaceAnything();
        return;
    }
    Spot best;
    size_t place = 0, worst = 0;
    float least = std::numeric_limits<float>::max();
    for (size_t card = 0; card < run_.hand.size(); ++card) {
        const Spot spot = BestSpot(*run_.hand[card]);
        if (spot.gain < least) {
            least = spot.gain;
            worst = card;
        }
        if (spot.gain <= best.gain) continue;
        best = spot;
        place = card;
    }
    // Gains from BestSpot are never below 0, so without a best one they are all 0, and worst is
    // still the first card.
    if (best.gain > 0)
        run_.orders.PlayCard(place, best.cell);
    else
        run_.orders.SellCard(worst);
}

void Player::ChooseReward() {
    const auto& cards = run_.offer.cards;
    if (!Plans()) {
        run_.orders.ChooseReward(static_cast<size_t>(Any(cards.size())));
        return;
    }
    std::vector<float> gains;
    for (const auto& goods : cards) gains.push_back(BestSpot(*goods.card).gain);
    const auto best = std::ranges::max_element(gains);
    // Another three are hardly worse, if they cost little.
    constexpr float better = 0.1f;
    // Refresh stands last because it is an order and not a question: it is given only if the offer
    // is poor and the price bearable. After it, the phase is left open, and the next Step judges
    // the new cards.
    if (*best < 0.3f && CostOf(run_.orders.RefreshPrice()) < better && run_.orders.Refresh()) return;
    run_.orders.ChooseReward(static_cast<size_t>(best - gains.begin()));
}

void Player::ChooseLaw() {
    const auto& laws = run_.offer.laws;
    // This random choice stands for players who don't plan, as the loop below doesn't run for
    // them. Planners replace it with the first law they weigh.
    auto best = static_cast<size_t>(Any(laws.size()));
    float most = std::numeric_limits<float>::lowest();
    const Sketch now(run_);
    for (size_t place = 0; Plans() && place < laws.size(); ++place) {
        const bool watched = law == static_cast<Law>(laws[place]->Id);
        lawOffers += watched;
        float might = Might(now.With(*laws[place]));
        // The watched law is moved by 100, so it wins or loses against laws whose might differs by
        // less than that.
        if (watched) might += takesLaw ? 100 : -100;
        if (might <= most) continue;
        most = might;
        best = place;
    }
    run_.orders.ChooseLaw(best);
}

void Player::Shop() {
    const auto& cards = run_.offer.cards;
    if (!Plans()) {
        run_.orders.Buy(static_cast<size_t>(Any(cards.size())));
        return;
    }
    for (;;) {
        std::optional<size_t> best;
        // A card must gain more than the might that its price takes away. Both are worked out anew
        // after each purchase, since coins and hand have changed by then.
        float most = CostOf(run_.orders.CardPrice());
        for (size_t place = 0; place < cards.size(); ++place) {
            if (cards[place].sold) continue;
            const float gain = BestSpot(*cards[place].card).gain;
            if (gain <= most) continue;
            most = gain;
            best = place;
        }
        // A refused purchase ends the shopping too; otherwise the same card would be chosen again
        // and again.
        if (!best || !run_.orders.Buy(*best)) return;
    }
}

void Player::OpenTile() {
    const Tile* best = nullptr;
    size_t most = 0;
    for (Tile& tile : run_.board.Tiles()) {
        if (tile.open) continue;
        const auto open = static_cast<size_t>(std::ranges::count_if(run_.board.Neighbours(tile), &Tile::open));
        // The first closed tile is always taken as a start. Those who don't plan keep it; planners
        // move on only to one with more open neighbours, so the earlier wins a tie.
        if (best && (!Plans() || open <= most)) continue;
        best = &tile;
        most = open;
    }
    // Nothing is ordered when all tiles are open already.
    if (best) run_.orders.OpenTile(best->cell);
}

}  // namespace cards
