// A player made of a script: taps, drags, types and looks, with a clock of its own.
#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "app/Game.h"
#include "server/session/SessionComponent.h"
#include "tests/engine/SmallDisk.h"

namespace playtest {

class Player;
using Words = std::vector<std::string>;

// A line of a script begins with its name; at least so many words follow.
struct Verb {
    std::string_view name;
    size_t words;
    std::function<void(Player&, const Words&)> run;
};

// "5s", "2m", "+1d", "0.5", in seconds.
double ParseTime(std::string_view text);

class Player {
public:
    static constexpr double kFrame = 1.0 / 30;
    // How long one lasts, until somebody plays on a slower machine.
    double frame = kFrame;

    struct Options {
        uint32_t seed = 1;
        // A saved game to begin with; it is copied, never written.
        std::string state;
        std::string scene;
        // In pixels. It has room for the longest picture.
        int width = 2340, height = 1080;
    };
    explicit Player(const Options& options);
    ~Player();

    // Throws at the first line that fails, naming it.
    void Play(const std::string& scriptFile);
    void PlayTyped();

    // ---- For verbs

    uint32_t Seed() const { return options_.seed; }
    void Frames(int count);
    // Called after each step of the game: one a frame, and one more for each order that comes within it.
    std::function<void()> afterStep;
    void Draw() { game_->engine.Draw(); }
    const engine::Window& Window() const { return game_->engine.window; }
    void Run(double seconds);
    void Tap(const std::string& target);
    void Wait(const std::string& target, const std::string& state, double timeout);
    // By "key/name" path, by a text that can be read, or none.
    engine::SceneObject* Find(std::string_view target) const;

private:
    static const std::vector<Verb>& Verbs();
    void Do(const Words& words);
    void Begin();
    // A player of this name who has the tutorial behind him enters the hall.
    void ComeHome(const std::string& name);
    void Give(const std::string& items);
    void MeetAllHeroes();
    // All stages before this one are behind him.
    void Reach(int stage);

    void Follow(const Words& words);
    void Drag(const std::string& from, const std::string& to, double seconds);
    void Pinch(engine::Vec2 at, float factor);
    void Press(const std::string& key);
    // Events such as "tap A" and "key back", all within one frame.
    void Together(const Words& words);
    void Resize(const std::string& wanted);
    void Expect(const Words& words);
    // Draws every frame for so long, as for a player, and tells what that took.
    void Measure(double seconds);
    void Shoot(const std::string& file);
    std::string Tree() const;

    engine::EventSystem& Events() const { return game_->engine.events; }
    // Also "960,540".
    engine::Vec2 PlaceOf(const std::string& target) const;

    Options options_;
    std::string dataFolder_;
    std::optional<SmallDisk> disk_;
    std::unique_ptr<app::Game> game_;
    // Answers in place of the game's own, once a raid is on.
    std::unique_ptr<EModel::SessionComponent> server_;
};

}  // namespace playtest
