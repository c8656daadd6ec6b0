// A player made of a script: taps, drags, types and looks, with a clock of its own.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "app/Game.h"
#include "server/session/SessionComponent.h"

namespace playtest {

class Player {
public:
    struct Options {
        uint32_t seed = 1;
        // A saved game to begin with; it is copied, never written.
        std::string state;
        std::string scene;
    };
    explicit Player(const Options& options);
    ~Player();

    // Throws at the first line that fails, naming it.
    void Play(const std::string& scriptFile);

private:
    using Words = std::vector<std::string>;

    void Do(const Words& words);
    void Begin();
    void Frames(int count);
    void Run(double seconds);
    // A player of this name who has the tutorial behind him enters the hall.
    void ComeHome(const std::string& name);
    void Give(const std::string& items);
    void MeetAllHeroes();
    // Somebody with simple sense plays the battle that is on, to its end or for so long.
    void Fight(double longest);
    void HoldCastle(double longest);

    void Tap(const std::string& target);
    void Drag(const std::string& from, const std::string& to, double seconds);
    void Pinch(engine::Vec2 at, float factor);
    void Wait(const std::string& target, const std::string& state, double timeout);
    void Expect(const Words& words);
    void Shoot(const std::string& file);
    std::string Tree() const;

    // By "key/name" path, by a text that can be read, or none.
    engine::SceneObject* Find(std::string_view target) const;
    // Also "960,540".
    engine::Vec2 PlaceOf(const std::string& target) const;

    Options options_;
    std::string dataFolder_;
    std::unique_ptr<app::Game> game_;
    // Answers in place of the game's own, once a raid is on.
    std::unique_ptr<EModel::SessionComponent> server_;
};

}  // namespace playtest
