// A way to the offer that is open for a while, with its picture, name and time left. The template LimitGiftButton; it
// is away when there is none.
#pragma once

#include "client/player/LimitGifts.h"
#include "engine/assets/KeyList.h"

void ShowLimitGiftButton(engine::KeyList& button, RQFramework::LimitGifts::Kind kind);
