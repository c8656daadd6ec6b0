// Players of the card battle without a picture, from one who sells all he gets to one who looks at what stands beside
// a tile. How far apart they end says what the player's decisions are worth.
#pragma once

#include "battle/cards/GameManager.h"

namespace cards {

enum class Sense {
    SellsAll,
    // Tries anything anywhere, also what can't be done.
    Random,
    // Plays the strongest card first, on what is the same kind, else anywhere.
    Greedy,
    // The same, but lets buildings and those whom they help stand side by side.
    Sensible
};

class Player {
public:
    Player(GameManager& run, Sense sense, uint32_t seed) : run_(run), sense_(sense), dice_(seed) {}

    // To the end of the run.
    void PlayOut();
    // One order, or a tick of the battle.
    void Step();

private:
    bool Plans() const { return sense_ == Sense::Greedy || sense_ == Sense::Sensible; }
    void Order();
    void UseCard();
    void PlaceAnything();
    void PlaceBest();
    size_t BestReward();
    struct Spot {
        float worth = 0;
        Cell cell;
    };
    // Where it does most; worth 0 when no tile takes it.
    Spot BestSpot(const config::Card& card);
    float Worth(const config::Card& card, const Tile& tile);
    int Any(size_t count) { return dice_.Int(0, static_cast<int>(count)); }

    GameManager& run_;
    Sense sense_;
    engine::Dice dice_;
};

}  // namespace cards
