// The places the game can be in: the hall with its castle, the maze of a battle. The loading screen goes to the one
// that is named here.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

namespace engine {
struct Scene;
}

namespace RQFramework {

// The scene of every battle.
inline constexpr const char* battleScene = "MiGong";

// A line of app/Scenes.cpp.
struct GameScene {
    std::string name;
    void (*build)();
};

class SceneSystem {
public:
    static SceneSystem& Instance();

    void Init(std::vector<GameScene> scenes) { scenes_ = std::move(scenes); }

    // Set it before the loading screen is opened.
    std::string CurrentSceneName;

    // Ends all that belonged to the old scene, then builds the new one. Screens, sounds and Main go on.
    void LoadScene(const std::string& name);

    // Opens one beside those that are open; one of the same name ends.
    void AddScene(const std::string& name);
    // One of those must stay.
    void UnLoadScene(const std::string& name);
    bool ContainScene(const std::string& name) const { return GetScene(name) != nullptr; }
    // Null when it isn't open.
    engine::Scene* GetScene(const std::string& name) const;

private:
    const GameScene& Find(const std::string& name) const;

    std::vector<GameScene> scenes_;
    std::map<std::string, engine::Scene*> sceneMap_;  // those that are open
};

}  // namespace RQFramework
