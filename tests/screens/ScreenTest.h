// The game without a window, with its tables and whichever screens a test puts into it.
#pragma once

#include <gmock/gmock.h>

#include <cstdlib>

#include "client/core/Main.h"
#include "client/core/widgets/AllWidgets.h"
#include "client/player/AccountCounter.h"
#include "config/client/ConfigManager.h"
#include "config/store/BuiltInTables.h"
#include "engine/base/Log.h"
#include "engine/store/Preferences.h"

// Members are built in the order written, so offscreen must stay above game: it sets the drivers
// before the engine starts.
struct ScreenTest : testing::Test {
    ScreenTest() {
        engine::log::ShowOnConsole(false);
        preferences.MakeCurrent();
        AddWidgets(game.assets.Components());
        RQFramework::AddPlayerWidgets(game.assets.Components());
        auto& tables = RQFramework::ConfigManager::Instance();
        // The tables belong to a shared instance and outlive the fixture, so only the first test
        // in a run fills them.
        if (!tables.IsReady()) {
            tables.Init([](const std::string& table, const auto& arrived) { arrived(config::BuiltInTableText(table)); },
                        [](const std::string& faults) { ASSERT_EQ(faults, ""); });
        }
    }
    ~ScreenTest() override { engine::log::ShowOnConsole(true); }

    static bool NoWindow() {
        // The last 0 keeps a driver that is already set in the environment.
        setenv("SDL_VIDEODRIVER", "offscreen", 0);
        setenv("SDL_AUDIODRIVER", "dummy", 0);
        return true;
    }
    bool offscreen = NoWindow();
    // Kept in memory, so each test starts with nothing saved.
    engine::Preferences preferences{":memory:"};
    engine::Engine game{{.width = 64, .height = 64}};
};
