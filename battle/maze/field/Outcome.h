// How a maze battle ends: it is won with the last area, and lost with the castle or, where time counts, with the last
// second or the last hero who stands. Before that it may be a lost cause, and the player is shown the way home.
#pragma once

#include <cstddef>

#include "battle/maze/Kinds.h"

namespace maze {

class AreaC;
class MiGongManager;

class Outcome {
public:
    explicit Outcome(MiGongManager& battle) : battle_(battle) {}

    // An area has gone over to somebody.
    void CheckWinOrFail(const AreaC& area, AreaChangeState change);
    // Battles against time: it has run out, or all heroes lie felled.
    void CheckTimeAndHeroes();
    // What a victory is worth now: a star, one more when the castle stands unhurt, and one more when no hero fell.
    int WonStars() const;

    // All his heroes came and one fell, and for twenty seconds the player has gained no ground and had less than half
    // the strength of those who hold the rest of the map. From there one in five still wins, though the end may be
    // minutes away.
    bool IsLostCause() const;
    // After each step.
    void WeighStrength();

private:
    bool IsTooWeak() const;

    MiGongManager& battle_;
    // The most areas that the player ever held, how often heroes had fallen before, and when he last was strong enough.
    std::ptrdiff_t mostAreas_ = 1;
    int fallsBefore_ = 0;
    double strongAt_ = 0;
};

}  // namespace maze
