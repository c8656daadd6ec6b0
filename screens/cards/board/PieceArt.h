// Which picture of the atlas DanWei shows a unit or building, by its row and level.
#pragma once

#include <string>

#include "battle/cards/board/Board.h"
#include "engine/render/Sprite.h"

struct PieceLook {
    engine::SpritePtr picture;
    // Beside others: leaders of armies tower over them.
    float size = 1;
    // Most look at whoever looks at them; some are drawn from their left side.
    bool looksLeft = false;
};
// A unit of this row; with the card that calls it, if there is one.
PieceLook LookOf(const config::Role& role, const config::Card* card);
// As he is now: a spell may have made something else of him.
PieceLook LookOf(const cards::Unit& unit);
engine::SpritePtr PictureOf(const config::Card& card);
// Of the tile itself. Open ones grow together.
std::string GroundPicture(const cards::Board& board, const cards::Tile& tile);
