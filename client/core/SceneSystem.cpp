/*
 * Opens and closes scenes by name and keeps a pointer to each open one in sceneMap_. The build
 * functions come from the list given to Init, which therefore has to run first; a name that isn't
 * in it makes Find throw. The map is changed along with the engine's world, so both must be kept
 * in step.
 */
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

const GameScene& SceneSystem::Find(const std::string& name) const {
    const auto scene = std::ranges::find(scenes_, name, &GameScene::name);
    if (scene == scenes_.end()) throw std::invalid_argument("There is no scene " + name);
    return *scene;
}

void SceneSystem::LoadScene(const std::string& name) {
    // Looked up before the map is cleared, so an unknown name throws and leaves the open scenes as
    // they are.
    const GameScene& scene = Find(name);
    sceneMap_.clear();
    sceneMap_[name] = &engine::World::Current().ReplaceScenes(name, [&] {
        // The old scene's music alone takes tens of megabytes.
        engine::Assets::Current().ReleaseUnused();
        scene.build();
    });
}

void SceneSystem::AddScene(const std::string& name) {
    // The old scene of this name goes only after the new one is open, so there is no moment
    // without a scene.
    engine::Scene* const before = GetScene(name);
    sceneMap_[name] = &engine::World::Current().AddScene(name, Find(name).build);
    if (before) engine::World::Current().RemoveScene(*before);
}

void SceneSystem::UnLoadScene(const std::string& name) {
    engine::Scene* const scene = GetScene(name);
    if (!scene) throw std::invalid_argument("The scene " + name + " is not open");
    engine::World::Current().RemoveScene(*scene);
    sceneMap_.erase(name);
}

engine::Scene* SceneSystem::GetScene(const std::string& name) const {
    const auto scene = sceneMap_.find(name);
    return scene == sceneMap_.end() ? nullptr : scene->second;
}

}  // namespace RQFramework
