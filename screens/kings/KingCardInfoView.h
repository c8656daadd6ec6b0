// All about a card: how it fights, what each of its levels adds, and what the next one costs. Beside it, when the deck
// is to be changed, lie all cards that this king can take.
#pragma once

#include <functional>

#include "client/core/SubView.h"
#include "config/rows/Kings.h"

class KingCardInfoView : public RQFramework::SubView {
public:
    // A card has risen.
    std::function<void()> changed;
    // This card shall come into the deck.
    std::function<void(int cardId)> exchange;

    void Awake() override;
    // All of the king's cards, and the first that the player has.
    void ShowLeft(const config::King& king);
    // One of the deck.
    void ShowOne(const config::King& king, int cardId);
    void Refresh();

private:
    void ShowCards();
    void ShowRight(int cardId);
    void ShowDesc();
    void ShowLevels();
    void ShowOpt();
    void LevelUp();

    const config::King* king_ = nullptr;
    int cardId_ = 0;
    bool choosing_ = false;  // the cards lie beside it
};
