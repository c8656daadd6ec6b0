// Each star of a stage opens a chest, once. Only the normal line has them.
#pragma once

#include <string>

namespace RQFramework::StarChests {

constexpr int perStage = 3;

// The most that he has won there.
int Stars(int stageId);
// So many chests of the stage are empty; they are taken in order.
int Taken(int stageId);
// A star that he has won opened one that is still full.
bool Wait(int stageId);
// The same, at an earlier stage.
bool WaitBefore(int stageId);
// What the full ones of this stage hold, as a reward text.
std::string Inside(int stageId);

// All full ones of all stages, in one window.
void Claim();

}  // namespace RQFramework::StarChests
