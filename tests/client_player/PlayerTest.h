// The game from its start, with its own tables and server, without screens. What is called out to the screens can be
// asked for:
//
//     TEST_F(PlayerTest, ...) {
//         NewPlayer();
//         EXPECT_TRUE(Wait(PlayerHeroHelper::HeroUpRankAsync(1001)));
//         EXPECT_EQ(Tips(), "");
#pragma once

#include <gmock/gmock.h>

#include <algorithm>
#include <cstdlib>
#include <optional>

#include "client/core/Main.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/login/Login.h"
#include "config/client/ConfigManager.h"
#include "config/server/GameCofigComponent.h"
#include "config/store/BuiltInTables.h"
#include "engine/base/Log.h"
#include "engine/store/Preferences.h"
#include "server/state/PlayerRecords.h"

namespace RQFramework {

class PlayerTest : public testing::Test {
protected:
    // The device's date, in seconds since 1970 when the program began. It goes on with the frames.
    static inline int64_t now;
    static inline double sinceStart;

    PlayerTest() {
        setenv("SDL_VIDEODRIVER", "offscreen", 0);
        setenv("SDL_AUDIODRIVER", "dummy", 0);
        engine::log::ShowOnConsole(false);
        now = 1752552000;  // Tuesday, 15 July 2025, noon where the game's days begin
        sinceStart = 5;
        engine::SetWallClock([] { return now * 1000 + static_cast<int64_t>(sinceStart * 1000); });
        engine::SetMonotonicClock([] { return sinceStart; });
        LoadTables();
        store.MakeCurrent();
        Start();
    }
    ~PlayerTest() override {
        game.reset();
        engine::SetWallClock(nullptr);
        engine::SetMonotonicClock(nullptr);
        engine::log::ShowOnConsole(true);
    }

    // Ends the game that runs and starts it again with what was saved.
    void Start() {
        game.reset();
        heard.clear();
        game.emplace(engine::Engine::Options{.width = 64, .height = 64});
        game->world.ReplaceScenes("test", [&] { Main::Begin(*game, {}, {}); });
        for (int i = 0; i <= static_cast<int>(UINotifEnum::UPDATE_MAIN_BTN); ++i) {
            Main::Instance().events.RegisterEvent(UINotifEnum(i), Main::Instance(),
                                                  [this](const UINotification& call) { heard.push_back(call); });
        }
    }

    void Frames(int count, double seconds = 0.1) {
        for (int i = 0; i < count; ++i) {
            sinceStart += seconds;
            game->Step(seconds);
            game->EndFrame();
        }
    }
    // What the task ends with.
    template <class T>
    T Wait(const EModel::ETask<T>& task) {
        for (int i = 0; i < 100 && !task.IsCompleted(); ++i) Frames(1);
        return task.GetResult();
    }

    void NewPlayer() { ASSERT_TRUE(Wait(EModel::RegisterHelper::OnCreateRoleAsync("阿木"))); }
    static NetworkPlayerManager& Player() { return NetworkPlayerManager::Instance(); }

    bool Heard(UINotifEnum name) const { return std::ranges::count(heard, name, &UINotification::name) > 0; }
    // All that the player was told, and forgets it.
    std::string Tips() {
        std::string tips;
        for (const auto& call : heard) {
            if (call.name == UINotifEnum::OPEN_TIPS_PANEL) tips += call.Get<UINotifEnum::OPEN_TIPS_PANEL>();
        }
        heard.clear();
        return tips;
    }

    // Changes the saved records, as the server's rules would.
    void EditSave(auto change) {
        EModel::PlayerNews news;
        EModel::PlayerRecords records(store, news);
        change(records);
        records.Save();
    }

    engine::Preferences store{":memory:"};
    std::optional<engine::Engine> game;
    std::vector<UINotification> heard;

private:
    static void LoadTables() {
        static EModel::GameCofigComponent serverTables;
        static const bool loaded = (serverTables.LoadAllConfig(), true);
        // Another fixture of the same program may have read the client's.
        if (!loaded || ConfigManager::Instance().IsReady()) return;
        ConfigManager::Instance().Init(
            [](const std::string& table, const auto& arrived) { arrived(config::BuiltInTableText(table)); },
            [](const std::string& faults) { ASSERT_EQ(faults, ""); });
    }
};

}  // namespace RQFramework
