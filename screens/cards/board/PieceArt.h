// Which picture of the atlas DanWei shows a unit or building, by its row and level.
#pragma once

#include <string>

#include "battle/cards/board/Board.h"
#include "engine/render/Sprite.h"

engine::SpritePtr PictureOf(const cards::Unit& unit);
engine::SpritePtr PictureOf(const config::Card& card);
// How large a unit is beside others: leaders of armies tower over them.
float SizeOf(const cards::Unit& unit);
// Most look at whoever looks at them; some are drawn from their left side.
bool LooksLeft(const cards::Unit& unit);
// Of the tile itself. Open ones grow together.
std::string GroundPicture(const cards::Board& board, const cards::Tile& tile);
