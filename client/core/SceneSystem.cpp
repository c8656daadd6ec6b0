#include "client/core/SceneSystem.h"

#include <algorithm>
#include <stdexcept>

#include "client/core/Main.h"
#include "engine/assets/Assets.h"
#include "engine/scene/World.h"

namespace RQFramework {

SceneSystem& SceneSystem::Instance() {
    return Main::Instance().scenes;
}

void SceneSystem::LoadScene(const std::string& name) {
    const auto scene = std::ranges::find(scenes_, name, &GameScene::name);
    if (scene == scenes_.end()) throw std::invalid_argument("There is no scene " + name);
    engine::World::Current().ReplaceScenes(name, [&] {
        // The old scene's music alone takes tens of megabytes.
        engine::Assets::Current().ReleaseUnused();
        scene->build();
    });
}

}  // namespace RQFramework
