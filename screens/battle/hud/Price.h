// A price in a battle: red as long as he has too little for it.
#pragma once

#include <string>

#include "engine/ui/Label.h"

inline void ShowPrice(engine::Label& label, int price, int owned) {
    label.SetText(std::to_string(price));
    label.color = owned >= price ? engine::Color{} : engine::ParseColor("#ff8a78");
}
