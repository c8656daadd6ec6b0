// How fond a companion is of the player: a heart for each step behind them, and a bar up to the next. The template
// Fondness.
#pragma once

#include "client/player/Companions.h"
#include "engine/assets/KeyList.h"

void ShowFondness(const engine::KeyList& keys, const RQFramework::Affinity& affinity);
