// Stages of the main line and the copies beside it: what winning, losing and sweeping them costs and brings.
#pragma once

#include <string>
#include <vector>

#include "server/session/Handlers.h"

namespace EModel {

// Takes the stage's energy and answers what it brought, as a reward text. The result is one of StageResult. The hard
// line has its own progress.
std::string EndStage(PlayerRecords& player, int32_t stageId, int32_t result, bool hard = false);

// The best result of each stage of a line, as the client keeps it, up to the one that he has reached.
std::vector<int32_t> StageStars(PlayerRecords& player, bool hard = false);

// The chests that the stage's stars have opened and that were not taken yet.
std::string OpenStarChests(PlayerRecords& player, int32_t stageId);

// A stage beside the main line: only its first win brings something. Answers what it brought, as a reward text.
std::string WinSideStage(PlayerRecords& player, int32_t stageId);

// An event of the day costs a try when its battle begins, whatever comes of it; its win then pays once.
void BeginEvent(PlayerRecords& player, int32_t stageId);
void LoseEvent(PlayerRecords& player, int32_t stageId);
// At the next start, when the game ended in the middle of its battle.
void GiveBackEventTry(PlayerRecords& player);
void RenewEventTries(PlayerRecords& player);

void AddStageHandlers(Handlers& handlers);

}  // namespace EModel
