// All that the player can do. Each order is carried out or refused, and a refused one changes nothing.
#pragma once

#include "battle/cards/Answer.h"
#include "battle/cards/board/Board.h"

namespace cards {

class GameManager;

class Orders {
public:
    explicit Orders(GameManager& run) : run_(run) {}

    // Cards by their place in the hand.
    Answer CanPlace(const config::Card& card, Cell cell) const;
    Answer PlayCard(size_t place, Cell cell);
    Answer SellCard(size_t place);

    // At a place on the board, in a battle; it counts from the next tick on.
    Answer AimCastle(Vec2 at);
    void AutoCastle(bool on);

    // By the place in the offer.
    Answer ChooseReward(size_t place);
    Answer ChooseLaw(size_t place);
    Answer ChooseKing(size_t place);
    Answer Buy(size_t place);
    Answer LeaveStore();
    Answer OpenTile(Cell cell);
    // Another offer of the phase that runs.
    Answer Refresh();
    // The same for nothing, and no price rises.
    Answer DrawAnew();
    // What that costs now, below 0 when it brings coins; and a card in the store.
    int RefreshPrice() const;
    int CardPrice() const;

private:
    Answer Done(Answer answer);

    GameManager& run_;
};

}  // namespace cards
