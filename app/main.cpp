/*
 * Starts the game from the command line and turns every standard exception on the way into a log
 * entry, a message box and exit code 1. The log file is opened first, then the game's files are
 * looked for, the options read and the Game object built, whose engine runs until the player
 * leaves.
 */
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
    // Zeros replace the 1920x1080 that Options has by default, and stay when no --size is given.
    app::Game::Options options{.width = 0, .height = 0};
    for (int i = 1; i < count; ++i) {
        const std::string_view name = arguments[i];
        // An option that wants a value but comes last fails its test for a next argument and ends
        // in the error below, as an unknown one does.
        if (name == "--fullscreen") {
            options.mode = engine::Window::Mode::FullScreen;
        } else if (name == "--scene" && i + 1 < count) {
            options.scene = arguments[++i];
        } else if (name == "--size" && i + 1 < count) {
            // "1280x720" gives the parts 1280 and 720. Any other number of parts is refused.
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
        // The layouts folder stands for all the game's files, so a wrong place is noticed before a
        // window opens.
        if (!std::filesystem::exists(engine::AssetFile("layouts")))
            throw std::runtime_error("缺少游戏文件：" + engine::AssetFile(""));
        // By this name the desktop groups windows and finds a starter.
        setenv("SDL_VIDEO_X11_WMCLASS", "qiyuanji", 0);
        setenv("SDL_VIDEO_WAYLAND_WMCLASS", "qiyuanji", 0);
        app::Game game(ReadOptions(count, arguments));
        game.engine.window.SetIcon(engine::LoadPng(engine::AssetFile("icon.png")));
        game.engine.Run();
        return 0;
    } catch (const std::exception& error) {
        engine::log::Error("The game can't start: {}", error.what());
        // Who started it by its icon sees no console. In the plain locale SDL would leave out the Chinese text.
        setenv("LC_ALL", "C.UTF-8", 1);
        // Has no parent window, because the Game object and its window are gone once the exception
        // arrives here.
        SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, "棋原纪",
                                 fmt::format("游戏无法启动 (The game can't start)\n\n{}", error.what()).c_str(),
                                 nullptr);
        return 1;
    }
}
