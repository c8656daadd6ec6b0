/*
 * Brings the whole game up in its constructor, in an order that saves waiting: the tables are read
 * on other threads while the window opens and the first atlases load. Then the constructor waits
 * for the tables, registers the widgets and switches to the scene named in the options. Each
 * starting scene is a function in one small table; the usual one hands the lists of screens and
 * scenes to the client. Any failure leaves as an exception, and no scene is begun.
 */
#include "app/Game.h"

#include <algorithm>
#include <stdexcept>

#include "app/Gallery.h"
#include "app/Scenes.h"
#include "app/Screens.h"
#include "battle/start/PrepareMaze.h"
#include "client/core/Main.h"
#include "client/core/widgets/AllWidgets.h"
#include "client/player/AccountCounter.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/ads/RewardedVideoManager.h"
#include "client/player/download/AddressableUpdater.h"
#include "client/player/login/Login.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/AssetFiles.h"
#include "engine/audio/Audio.h"
#include "engine/base/Memory.h"
#include "engine/render/Screen.h"
#include "screens/cards/practice/SampleScene.h"

namespace app {

namespace {

// Throws a message that names table, row and column.
void LoadTables(EModel::GameCofigComponent& serverTables) {
    // The server's tables load on a thread of their own while this one reads the client's. If Init
    // throws, the future's destructor still waits for that thread, so it can't go on writing
    // through a dead reference.
    auto server = std::async(std::launch::async, [&] { serverTables.LoadAllConfig(); });
    std::string problems;
    RQFramework::ConfigManager::Instance().Init(
        [](const std::string& table, const auto& arrived) { arrived(config::BuiltInTableText(table)); },
        [&](const std::string& faults) { problems = faults; });
    // Throws again here what the other thread threw, so a fault in the server's tables is reported
    // before one in the client's.
    server.get();
    if (!problems.empty()) throw std::runtime_error(problems);
}

void Start(engine::Engine& engine) {
    EModel::LoginHelper::prepareTutorialBattle = [](int stage) { PrepareMaze(stage); };
    RQFramework::Main::Begin(engine, Screens(), Scenes());
    RQFramework::AddressableUpdater::Start();
    // An advertising network's kit goes here. Until there is one, a question stands in for its videos.
    RQFramework::RewardedVideoManager::Instance().Initialize(RQFramework::StandInAdKit(), {});
}

// Past the login.
void StartPractice(engine::Engine& engine) {
    Start(engine);
    // The notice that closes LoginPanel in the list of Screens(), so it has to follow Start, which
    // registers that list.
    Notify(RQFramework::UINotifEnum::CLOSE_LOGIN_PANEL);
    SampleScene::Build();
}

// The scenes the game can begin with.
struct StartScene {
    std::string_view name;
    void (*build)(engine::Engine& engine);
};
constexpr StartScene kStartScenes[] = {
    {"start", Start},
    {"gallery", BuildGallery},
    {"SampleScene", StartPractice},
};

}  // namespace

// Members are built in the order the class declares them, and this relies on it. The reading
// thread gets a reference to serverTables, which already exists, and when the game ends the future
// waits for the thread before serverTables goes. The comma expression makes the preferences
// current and picks newer content before the engine is constructed.
Game::Game(const Options& options)
    : preferences(engine::DataFile("game.db")),
      tables(std::async(std::launch::async, LoadTables, std::ref(serverTables))),
      engine((preferences.MakeCurrent(), RQFramework::AddressableUpdater::UseNewerContent(),
              engine::Engine::Options{
                  .title = "棋原纪", .width = options.width, .height = options.height, .mode = options.mode})) {
    engine::KeepFreedMemory();
    // Nobody logged in means there is no copy to keep.
    engine.leaving.Set([this] {
        if (RQFramework::player().LoggedIn()) preferences.KeepCopy();
    });
    engine::Screen::size = options.screen;
    // Long phones see more of the world. The window may be another than was asked for: all of the display.
    if (options.screen == engine::Vec2{}) {
        const engine::Vec2 window = engine.window.Size();
        // Twice as wide as high is the border: 2400x1080 gets 2340 units across, 1920x1080 gets
        // 1920.
        engine::Screen::size = window.x >= 2 * window.y ? engine::Vec2{2340, 1080} : engine::Vec2{1920, 1080};
    }
    engine::Audio::OpenDevice();
    const auto scene = std::ranges::find(kStartScenes, options.scene, &StartScene::name);
    if (scene == std::end(kStartScenes)) {
        std::string known;
        for (const StartScene& one : kStartScenes) known.append(" ").append(one.name);
        throw std::invalid_argument("there is no scene \"" + options.scene + "\", only:" + known);
    }
    // What the first screen shows is read meanwhile.
    engine.assets.LoadAtlas("Land");
    engine.assets.LoadAtlas("Scenery");
    engine.assets.LoadAtlas("Common");
    // Waits for the tables and throws here what went wrong in reading them. It must come before
    // the scene is built, and works only once, as get() empties the future.
    tables.get();
    AddWidgets(engine.assets.Components());
    RQFramework::AddPlayerWidgets(engine.assets.Components());
    engine.world.ReplaceScenes(options.scene, [&] { scene->build(engine); });
}

}  // namespace app
