// Which picture of the atlas DanWei shows a unit or building, by its row and level.
#pragma once

#include "battle/cards/fight/Unit.h"
#include "engine/render/Sprite.h"

engine::SpritePtr PictureOf(const cards::Unit& unit);
engine::SpritePtr PictureOf(const config::Card& card);
// How large a unit is beside others: leaders of armies tower over them.
float SizeOf(const cards::Unit& unit);
// Most look at whoever looks at them; some are drawn from their left side.
bool LooksLeft(const cards::Unit& unit);
