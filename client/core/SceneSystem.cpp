#include "client/core/SceneSystem.h"

#include <algorithm>
#include <stdexcept>

#include "client/core/Main.h"
#include "engine/scene/World.h"

namespace RQFramework {

SceneSystem& SceneSystem::Instance() {
    return Main::Instance().scenes;
}

void SceneSystem::LoadScene(const std::string& name) {
    const auto scene = std::ranges::find(scenes_, name, &GameScene::name);
    if (scene == scenes_.end()) throw std::invalid_argument("There is no scene " + name);
    engine::World::Current().ReplaceScenes(name, scene->build);
}

}  // namespace RQFramework
