// What every screen does that starts a maze battle: the stage and the player's line-up go into TempDataSave, then the
// battle takes the hub's place.
//
//     if (!PrepareMaze(stage)) return;
//     ...what else has to be fulfilled...
//     EnterMaze();
#pragma once

#include "framework/ETask.h"

// A stage of the table PveMap. Who fights comes from the line-up for these battles. False when the player has yet to
// choose one, which he is told; his best heroes are ready all the same, for those who try battles out.
bool PrepareMaze(int migongId, int dungeonsType = 0);
// What the stage in TempDataSave costs before it begins, also when it begins anew: an event of the day takes a try. False
// when he has none left, which he is told.
EModel::ETask<bool> PayForMaze();
void EnterMaze();
