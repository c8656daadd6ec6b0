// What every screen does that starts a maze battle: the stage and the player's line-up go into TempDataSave, then the
// battle takes the hub's place.
//
//     if (!PrepareMaze(stage)) return;
//     ...what else has to be fulfilled...
//     EnterMaze();
#pragma once

// A stage of the table PveMap. Who fights comes from the line-up for these battles. False when there is nobody, which
// the player is told.
bool PrepareMaze(int migongId, int dungeonsType = 0);
void EnterMaze();
