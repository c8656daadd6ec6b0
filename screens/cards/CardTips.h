// Tells who or what stands on a tile: his numbers as they are now, how many they are, and what enchants them.
#pragma once

#include <string>

#include "battle/cards/board/Board.h"
#include "client/core/SubView.h"

class CardTips : public RQFramework::SubView {
public:
    // Beside the finger. Nothing is shown of an empty tile.
    void Show(const cards::Tile& tile, engine::Vec2 finger);

private:
    struct Facts {
        const config::Card* card;
        std::string name;
        const cards::Stats* stats;
        float hp = 0;
        size_t count = 0;
    };
    static std::string TextOf(const Facts& facts);
    void Fill(const Facts& facts);
    void ShowEnchantments(const cards::Unit* unit);
};

// "12.34", and "2.3w" from ten thousand on; never more than there is.
std::string ShortNumber(float value);
