// Plays the real game by a script, faster than real time and without a screen:
//
//     build/playtest SCRIPT [--seed N] [--state FILE] [--scene NAME] [--window 1280x720]
//
// docs/playtest.md lists the commands. It ends at the first thing that is not as expected, and says what it saw.
#include <fmt/format.h>

#include <cstdlib>
#include <exception>
#include <filesystem>
#include <string_view>

#include "engine/base/Text.h"
#include "tests/playtest/Player.h"

int main(int count, char** arguments) {
    std::string script;
    playtest::Player::Options options;
    try {
        for (int i = 1; i < count; ++i) {
            const std::string_view name = arguments[i];
            if (name.starts_with("--") && i + 1 == count)
                throw std::invalid_argument(fmt::format("{} needs a value", name));
            if (name == "--seed") {
                options.seed = static_cast<uint32_t>(engine::ParseInt(arguments[++i]));
            } else if (name == "--state") {
                options.state = arguments[++i];
            } else if (name == "--scene") {
                options.scene = arguments[++i];
            } else if (name == "--window") {
                const auto size = engine::ParseInts(arguments[++i], 'x');
                options.width = size.at(0);
                options.height = size.at(1);
            } else if (name.starts_with("--") || !script.empty()) {
                throw std::invalid_argument(fmt::format("I don't know \"{}\"", name));
            } else {
                script = name;
            }
        }
        if (script.empty()) throw std::invalid_argument("which script shall I play?");
        playtest::Player player(options);
        if (script == "-")
            player.PlayTyped();
        else
            player.Play(script);
        return 0;
    } catch (const std::exception& error) {
        fmt::print(stderr, "{}\n", error.what());
        return 1;
    }
}
