// A price in a battle: red as long as he has too little for it.
#pragma once

#include <string>

#include "engine/ui/Label.h"

inline engine::Color PriceColor(int price, int owned) {
    return owned >= price ? engine::Color{} : engine::ParseColor("#ff8a78");
}

inline void ShowPrice(engine::Label& label, int price, int owned) {
    label.SetText(std::to_string(price));
    label.color = PriceColor(price, owned);
}
