// A player without any sense, for finding what breaks a battle: at any moment he does anything that can be tapped or
// dragged, also what can't be done now.
#pragma once

#include "battle/maze/field/MiGongManager.h"

namespace maze {

class RandomPlayer {
public:
    RandomPlayer(MiGongManager& battle, uint32_t seed) : battle_(battle), dice_(seed) {}

    // What he does at this moment; call it after each tick.
    void Play();

private:
    void Command();
    void Drag();
    void Build();
    void Learn();

    MiGongManager& battle_;
    engine::Dice dice_;
};

}  // namespace maze
