// Short scenes before a stage or after its first victory. Each is a layout named after its stage, such as 1_2_start for
// stage 12 and 1_4_end for stage 14; the children of its root are shown one after the other. The last stage's is the end
// of the whole tale.
#pragma once

#include <functional>
#include <string>

#include "config/rows/MazeBattle.h"

// Goes with SHOW_JUQING_STEP.
struct Story {
    std::string name;
    std::function<void()> then;  // it was told, skipped, or couldn't be told
};

namespace Stories {

// The one that leads into this stage, and the one that follows it; "" when none does.
std::string Before(const config::Migong& stage);
std::string After(const config::Migong& stage);
// The stage of the story, or 0 when no story is called that.
int StageOf(const std::string& story);
bool IsOpening(const std::string& story);
// The opening story of one of the first two stages is over: says so until its chapter of the guide has been read.
void TellGuide(int stage);
// Whoever joins the player at the end of this stage's story stays with him.
void WelcomeFollower(int stage);

// The last stage is won, and with it the tale.
bool LidIsOpen();
std::string Ending();
// He has won, by whatever battle and in whatever version of the game, and hasn't seen the ending to its end.
bool EndingWaits();
void RememberEnding();

}  // namespace Stories
