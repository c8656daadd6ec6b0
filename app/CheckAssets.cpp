// Builds every layout, template, puppet and effect there is and fails when anything in them is unknown. Part of the
// build: a misspelt sprite stops the developer, not the player.
#include <fmt/format.h>

#include "client/core/widgets/AllWidgets.h"
#include "client/player/AccountCounter.h"
#include "engine/anim/EffectRecipe.h"
#include "engine/anim/PuppetModel.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Layouts.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "engine/ui/EventSystem.h"

// The exit code is the verdict: 0 when nothing was reported, 1 otherwise. Each asset is built
// once, then the sprites that puppets and effects name are asked for by themselves.
int main() {
    using namespace engine;
    int problems = 0;
    log::ShowOnConsole(false);
    // Registered before Assets exists, so that faults found while it loads count too. Everything
    // but LogType::Log is a problem, so a mere warning fails the check as well.
    log::AddListener([&](const std::string& message, const std::string&, LogType type) {
        if (type == LogType::Log) return;
        ++problems;
        fmt::print(stderr, "{}\n", message);
    });
    World world;
    EventSystem events;
    Assets assets(Assets::Pictures::Leave);
    AddWidgets(assets.Components());
    RQFramework::AddPlayerWidgets(assets.Components());
    // A null result isn't counted here: only messages that reach the listener are. Destroying at
    // once keeps the objects from piling up in the world.
    const auto build = [&](const std::string& name) {
        if (SceneObject* object = assets.Instantiate(name)) object->DestroyNow();
    };
    const auto lists = {assets.AllLayouts().Names(), assets.AllLayouts().TemplateNames(), assets.PuppetNames(),
                        assets.EffectNames()};
    size_t count = 0;
    for (const auto& names : lists) {
        for (const std::string& name : names) build(name);
        count += names.size();
    }
    // Bones without a picture have an empty sprite name and are passed over. The sprites are
    // fetched only so that a wrong name gets reported.
    for (const std::string& name : assets.PuppetNames()) {
        const PuppetModelPtr puppet = FindPuppetModel(name);
        if (!puppet) continue;
        for (const auto& bone : puppet->bones) {
            if (!bone.sprite.empty()) assets.Sprite(bone.sprite);
        }
    }
    for (const std::string& name : assets.EffectNames()) {
        if (const EffectRecipePtr effect = FindEffectRecipe(name)) assets.Sprite(effect->sprite);
    }
    if (problems == 0) return 0;
    // One asset can report several problems, so the first number may be larger than the second.
    fmt::print(stderr, "check-assets: {} problems in {} assets\n", problems, count);
    return 1;
}
