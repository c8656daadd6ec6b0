// How the stages of the main and the hard line are numbered, in tables and saved games, what they ask for and what they
// pay. And how often the events beside them can be tried.
#pragma once

#include <algorithm>

#include "config/rows/MazeBattle.h"

namespace config {

// The second one is 12, and so on.
constexpr int firstStage = 11;

// The player's level that the stage asks for, and that of its guards.
inline int StageLevel(const Migong& stage, bool hard) {
    return hard ? stage.ChaptersLv1 : stage.ChaptersLv;
}

// The stage whose rewards one brings. Nobody goes to the hard line for less than his energy brings him on the main one,
// where he has reached that stage.
constexpr int PaysLike(int stage, bool hard, int reached) {
    return hard ? std::max(stage, reached) : stage;
}

// Each event of the day.
constexpr int eventTriesADay = 2;

}  // namespace config
