// How an effect of many little pictures looks: sparks, smoke, rain. Units are those of the art, times are seconds.
#pragma once

#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Math.h"

namespace engine {

struct EffectRecipe {
    struct Range {
        float low = 0, high = 0;
    };

    std::string sprite;
    int burst = 0;   // at the start
    float rate = 0;  // a second, while it lasts
    float duration = 0;
    bool loop = false;
    float radius = 0;  // of the disc they come from

    Range life, speed, size;
    Range angle;  // degrees, counter-clockwise from the right
    Range spin;   // degrees a second
    float gravity = 0;
    float sizeEnd = 1;  // times the first size
    Color color, colorEnd;
    std::vector<Color> dyes;  // each particle is tinted with one of them, if there are any
    bool additive = false;
};

using EffectRecipePtr = std::shared_ptr<const EffectRecipe>;

// Throws std::invalid_argument or a JSON error that says what is wrong.
EffectRecipe ReadEffectRecipe(const nlohmann::json& json);

// Of the game's art, read when first asked for; none when there is no such effect.
EffectRecipePtr FindEffectRecipe(std::string_view name);

}  // namespace engine
