// Somebody who taps, drags and presses keys at random, faster than the pictures come. Whatever he does, the game goes
// on, nothing stays pressed or held, nothing is paid twice, and nothing that is asked is answered before he saw it.
#pragma once

#include <deque>
#include <map>
#include <random>
#include <string>
#include <vector>

#include "tests/playtest/Hands.h"
#include "tests/playtest/Player.h"

namespace playtest {

// The game's own rules, with a note of each payment.
EModel::Handlers WatchedHandlers();

class WildPlayer {
public:
    explicit WildPlayer(Player& player);
    ~WildPlayer();

    // So many bursts of events, each within one frame. Then he finds home from wherever he got to.
    // Throws what went wrong, with the last steps.
    void Play(int bursts);

private:
    int Roll(int sides) { return static_cast<int>(dice_() % static_cast<uint32_t>(sides)); }
    void Burst();
    void Event();
    // Somebody with sense holds the battle for a moment, so that it gets somewhere.
    void PlayOn();
    // A control that can be touched, or any place.
    engine::Vec2 Somewhere();
    // What lies over a battle at its own time, and how often it still asks.
    std::map<std::string, int> Asked() const;
    // After every step of the game.
    void Watch();
    void CheckPayments() const;
    // He has let go of everything.
    void CheckRest();
    void GoHome();
    [[noreturn]] void Fail(const std::string& problem) const;

    Player& player_;
    Hands hands_;
    std::mt19937 dice_;
    std::deque<std::string> steps_;
    std::vector<engine::SceneObject*> targets_;
    engine::Vec2 last_;
    int listener_ = 0;
    std::string error_;
    // What is asked, and since when.
    struct Question {
        int left;
        double since;
    };
    std::map<std::string, Question> questions_;
    std::string unseen_;
};

}  // namespace playtest
