// What the task screen pays: single tasks, a chapter, the chest of the day, and the steps of the main story. Each
// refuses what isn't done yet or was taken before.
#pragma once

#include "server/state/PlayerRecords.h"

namespace EModel {

void ClaimTask(PlayerRecords& player, int32_t id);
// The chapter's first task carries its reward.
void ClaimChapter(PlayerRecords& player, int32_t firstTask);
void ClaimDailyChest(PlayerRecords& player);
void ClaimGuidedStep(PlayerRecords& player, int32_t id);

}  // namespace EModel
