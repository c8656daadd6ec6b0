// The places the game can be in: the hall with its castle, the maze of a battle. The loading screen goes to the one
// that is named here.
#pragma once

#include <functional>
#include <string>
#include <vector>

namespace RQFramework {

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

private:
    std::vector<GameScene> scenes_;
};

}  // namespace RQFramework
