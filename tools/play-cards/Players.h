// Players of the card battle without a picture, from one who sells all he gets to one who thinks of the years to come.
// How far apart they end says what the player's decisions are worth.
#pragma once

#include <set>

#include "battle/cards/GameManager.h"
#include "tools/play-cards/Sketch.h"

namespace cards {

enum class Sense {
    SellsAll,
    // Tries anything anywhere, also what can't be done.
    Random,
    // What makes him strongest today, be it a card, a law or a purchase.
    Greedy,
    // The same, but with what buildings will have made of their neighbours.
    Sensible
};

// The level that the cards of his king have when a player gets to a stage, if half of what he can spare goes into them;
// play-campaign both measured it.
int CardLevelAt(int stage);

class Player {
public:
    Player(GameManager& run, Sense sense, uint32_t seed) : run_(run), sense_(sense), dice_(seed) {}

    // To the end of the run.
    void PlayOut();
    // One order, or a tick of the battle.
    void Step();

    // To measure what they are worth: cards that he always sells, and a law that he takes or leaves wherever he can.
    std::set<Kind> sells;
    std::optional<Law> law;
    bool takesLaw = false;
    // How often he was offered it.
    int lawOffers = 0;

private:
    bool Plans() const { return sense_ == Sense::Greedy || sense_ == Sense::Sensible; }
    void Order();
    void UseCard();
    void PlaceAnything();
    void PlaceBest();
    void ChooseReward();
    void ChooseLaw();
    void Shop();
    void OpenTile();
    struct Spot {
        float gain = 0;
        Cell cell;
    };
    // Where it does most; gain 0 when it is better sold.
    Spot BestSpot(const config::Card& card);
    float Might(const Sketch& sketch) const;
    // The might that goes with them.
    float CostOf(int coins) const;
    int Any(size_t count) { return dice_.Int(0, static_cast<int>(count)); }

    GameManager& run_;
    Sense sense_;
    engine::Dice dice_;
};

}  // namespace cards
