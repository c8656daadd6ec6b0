#include "app/Game.h"

#include <algorithm>
#include <stdexcept>

#include "app/Gallery.h"
#include "engine/assets/AssetFiles.h"
#include "engine/audio/Audio.h"
#include "engine/render/Screen.h"

namespace app {

const std::vector<StartScene>& StartScenes() {
    static const std::vector<StartScene> scenes{
        {"gallery", BuildGallery},
    };
    return scenes;
}

Game::Game(const Options& options)
    : preferences(engine::DataFile("game.db")),
      engine({.title = "英雄与迷宫", .width = options.width, .height = options.height, .mode = options.mode}) {
    preferences.MakeCurrent();
    engine::Screen::size = options.screen;
    // Long phones see more of the world.
    if (options.screen == engine::Vec2{}) {
        engine::Screen::size =
            options.width >= 2 * options.height ? engine::Vec2{2340, 1080} : engine::Vec2{1920, 1080};
    }
    engine::Audio::OpenDevice();
    const auto scene = std::ranges::find(StartScenes(), options.scene, &StartScene::name);
    if (scene == StartScenes().end()) {
        std::string known;
        for (const StartScene& one : StartScenes()) known.append(" ").append(one.name);
        throw std::invalid_argument("there is no scene \"" + options.scene + "\", only:" + known);
    }
    engine.world.ReplaceScenes(options.scene, [&] { scene->build(engine); });
}

}  // namespace app
