/*
 * Turns JSON into effect recipes and keeps those of effects.json by name. The first
 * FindEffectRecipe reads the whole file into a static map and later calls just look there, so
 * callers share one recipe for a name, and a changed file shows only after a restart.
 */
#include "engine/anim/EffectRecipe.h"

#include <map>
#include <nlohmann/json.hpp>

#include "engine/assets/AssetFiles.h"
#include "engine/base/Log.h"

namespace engine {
namespace {

// Takes an array of low and high: [0.5, 2] gives 0.5 to 2. With fewer than two entries at()
// throws.
EffectRecipe::Range ReadRange(const nlohmann::json& json) {
    return {json.at(0).get<float>(), json.at(1).get<float>()};
}

}  // namespace

EffectRecipe ReadEffectRecipe(const nlohmann::json& json) {
    EffectRecipe recipe;
    recipe.sprite = json.at("sprite").get<std::string>();
    recipe.burst = json.at("burst").get<int>();
    recipe.rate = json.at("rate").get<float>();
    recipe.duration = json.at("duration").get<float>();
    recipe.loop = json.at("loop").get<bool>();
    recipe.radius = json.at("radius").get<float>();
    recipe.life = ReadRange(json.at("life"));
    recipe.speed = ReadRange(json.at("speed"));
    recipe.size = ReadRange(json.at("size"));
    recipe.angle = ReadRange(json.at("angle"));
    recipe.spin = ReadRange(json.at("spin"));
    recipe.gravity = json.at("gravity").get<float>();
    recipe.sizeEnd = json.at("sizeEnd").get<float>();
    recipe.color = ParseColor(json.at("colour").get<std::string>());
    recipe.colorEnd = ParseColor(json.at("colourEnd").get<std::string>());
    // The one key that may be left out; Emit then picks no dye.
    for (const auto& dye : json.value("colours", std::vector<std::string>{})) recipe.dyes.push_back(ParseColor(dye));
    recipe.additive = json.at("additive").get<bool>();
    return recipe;
}

EffectRecipePtr FindEffectRecipe(std::string_view name) {
    static const auto recipes = [] {
        std::map<std::string, EffectRecipePtr, std::less<>> read;
        try {
            const auto effects = nlohmann::json::parse(ReadFile(AssetFile("effects.json")));
            for (const auto& [effect, json] : effects.items()) {
                read[effect] = std::make_shared<EffectRecipe>(ReadEffectRecipe(json));
            }
        } catch (...) {
            // An error ends the reading, but effects read before it stay in the map and can be
            // found.
            log::CaughtException("effects.json");
        }
        return read;
    }();
    const auto found = recipes.find(name);
    return found == recipes.end() ? nullptr : found->second;
}

}  // namespace engine
