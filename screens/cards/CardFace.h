// A playing card as it lies in the hand, the store and among rewards. The template is CardFace.
#pragma once

#include "config/rows/CardBattle.h"
#include "engine/assets/KeyList.h"

void ShowCardFace(engine::KeyList& face, const config::Card& card);
// Dimmed, and whole again.
void ShowSoldOut(engine::KeyList& face, bool soldOut);
