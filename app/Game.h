// The whole game in one object: what main() runs for the player and scripted play runs for tests.
#pragma once

#include <future>
#include <string>

#include "config/server/GameCofigComponent.h"
#include "engine/Engine.h"
#include "engine/store/Preferences.h"

namespace app {

class Game {
public:
    struct Options {
        // Which scene to begin with, by name.
        std::string scene = "start";
        int width = 1920, height = 1080;
        // How many units the picture has; by the window's shape when none are given.
        engine::Vec2 screen;
        engine::Window::Mode mode = engine::Window::Mode::Resizable;
    };
    // Throws std::invalid_argument that names the scenes there are when it has none of this name.
    explicit Game(const Options& options);

    engine::Preferences preferences;
    EModel::GameCofigComponent serverTables;
    // Client's and server's, which are read while the window opens.
    std::future<void> tables;
    engine::Engine engine;
};

}  // namespace app
