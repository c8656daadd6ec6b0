// A playing card as it lies in the hand, the store and among rewards. The template is CardFace.
#pragma once

#include "config/rows/CardBattle.h"
#include "engine/assets/KeyList.h"

void ShowCardFace(engine::KeyList& face, const config::Card& card);
// Others lie over its right side: what it is moves into the share that can be seen, from 0 to 1.
void ShowCovered(engine::KeyList& face, float visible);
// Dimmed, and whole again.
void ShowSoldOut(engine::KeyList& face, bool soldOut);
