// What every screen does that starts a maze battle: the stage and the player's line-up go into TempDataSave.
#pragma once

// A stage of the table PveMap. Who fights comes from the line-up for these battles.
void PrepareMaze(int migongId, int dungeonsType = 0);
