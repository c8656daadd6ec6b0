// A card with a gift on it, which is taken, can be taken, or has to wait. Its looks are the template GiftCard.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/assets/KeyList.h"

enum class GiftState { Taken, Ready, Later };

// note is what it says while it has to wait.
void ShowGift(engine::KeyList& card, std::string title, std::string_view reward, GiftState state, std::string note,
              std::function<void()> take);
