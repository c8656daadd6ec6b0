#include "tools/play-cards/Players.h"

namespace cards {

namespace {
bool Helps(const config::Card* card) {
    return card && TypeOf(*card) == CardType::Building;
}
bool IsHelped(const config::Card* card) {
    return card && (TypeOf(*card) == CardType::Unit || TypeOf(*card) == CardType::Tower);
}
}  // namespace

void Player::PlayOut() {
    run_.orders.AutoCastle(true);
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
            orders.ChooseReward(Plans() ? BestReward() : static_cast<size_t>(Any(offer.cards.size())));
            break;
        case GamePhase::Law:
            orders.ChooseLaw(static_cast<size_t>(Any(offer.laws.size())));
            break;
        case GamePhase::Diplomacy:
            orders.ChooseKing(static_cast<size_t>(Any(offer.kings.size())));
            break;
        case GamePhase::Expansion:
            orders.OpenTile({Any(Board::kSize), Any(Board::kSize)});
            break;
        default:
            if (sense_ != Sense::SellsAll) orders.Buy(static_cast<size_t>(Any(offer.cards.size())));
            orders.LeaveStore();
    }
}

void Player::UseCard() {
    if (sense_ == Sense::SellsAll && run_.orders.SellCard(0)) return;
    if (Plans())
        PlaceBest();
    else
        PlaceAnything();
}

void Player::PlaceAnything() {
    for (int attempt = 0; attempt < 100; ++attempt) {
        const Cell cell{Any(Board::kSize), Any(Board::kSize)};
        if (run_.orders.PlayCard(static_cast<size_t>(Any(run_.hand.size())), cell)) return;
    }
    run_.orders.SellCard(0);
}

Player::Spot Player::BestSpot(const config::Card& card) {
    Spot best;
    for (const Tile& tile : run_.board.Tiles()) {
        if (!run_.orders.CanPlace(card, tile.cell)) continue;
        const float worth = Worth(card, tile) + dice_.Float(0, 0.1f);
        if (worth > best.worth) best = {worth, tile.cell};
    }
    return best;
}

void Player::PlaceBest() {
    Spot best;
    size_t place = 0;
    for (size_t card = 0; card < run_.hand.size(); ++card) {
        const Spot spot = BestSpot(*run_.hand[card]);
        if (spot.worth <= best.worth) continue;
        best = spot;
        place = card;
    }
    if (best.worth > 0)
        run_.orders.PlayCard(place, best.cell);
    else
        run_.orders.SellCard(0);
}

size_t Player::BestReward() {
    std::vector<float> worth;
    for (const auto& goods : run_.offer.cards) worth.push_back(BestSpot(*goods.card).worth);
    return static_cast<size_t>(std::ranges::max_element(worth) - worth.begin());
}

// In squads of soldiers, roughly.
float Player::Worth(const config::Card& card, const Tile& tile) {
    // Who plans doesn't tear down what he has built.
    constexpr int consumes = 3;
    if (card.Instruction == consumes) return 0;
    float worth = 0.7f;
    if (TypeOf(card) == CardType::Unit) {
        const config::Role& role = RoleOf(card);
        constexpr float soldiers = 3 * 98.6f;
        worth = static_cast<float>(CountOf(card)) * std::sqrt(role.Hp * role.Act * role.ActSpeed) * 3 / soldiers;
    }
    if (!tile.Empty()) worth *= 1.5f;
    if (sense_ != Sense::Sensible) return worth;
    for (const Tile* next : run_.board.Neighbours(tile)) {
        if ((Helps(&card) && IsHelped(next->Card())) || (IsHelped(&card) && Helps(next->Card()))) worth += 0.25f;
    }
    return worth;
}

}  // namespace cards
