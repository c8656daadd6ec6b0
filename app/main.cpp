#include <SDL.h>
#include <fmt/format.h>

#include <exception>
#include <filesystem>
#include <optional>
#include <string_view>

#include "app/Game.h"
#include "client/core/LogFile.h"
#include "engine/assets/AssetFiles.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"

namespace {

app::Game::Options ReadOptions(int count, char** arguments) {
    app::Game::Options options;
    for (int i = 1; i < count; ++i) {
        const std::string_view name = arguments[i];
        if (name == "--fullscreen") {
            options.mode = engine::Window::Mode::FullScreen;
        } else if (name == "--scene" && i + 1 < count) {
            options.scene = arguments[++i];
        } else if (name == "--size" && i + 1 < count) {
            const auto size = engine::Split(arguments[++i], 'x');
            if (size.size() != 2) throw std::invalid_argument("--size wants something like 1920x1080");
            options.width = static_cast<int>(engine::ParseInt(size[0]));
            options.height = static_cast<int>(engine::ParseInt(size[1]));
        } else {
            throw std::invalid_argument(
                fmt::format("I don't know \"{}\"; there are --scene NAME, --size 1920x1080 and --fullscreen", name));
        }
    }
    return options;
}

}  // namespace

int main(int count, char** arguments) {
    // Also of a start that fails.
    std::optional<RQFramework::LogFile> log;
    try {
        log.emplace(engine::DataFile("LogSaveFiles/_Log.txt"));
        if (!std::filesystem::exists(engine::AssetFile("layouts")))
            throw std::runtime_error("缺少游戏文件：" + engine::AssetFile(""));
        app::Game(ReadOptions(count, arguments)).engine.Run();
        return 0;
    } catch (const std::exception& error) {
        engine::log::Error("The game can't start: {}", error.what());
        // Who started it by its icon sees no console.
        SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, "棋原纪",
                                 fmt::format("游戏无法启动 (The game can't start)\n\n{}", error.what()).c_str(),
                                 nullptr);
        return 1;
    }
}
