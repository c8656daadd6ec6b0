// What the player goes into the maze with: the stage, his line-up and what he owns go into BattleChoice, from which the
// rules take all they know of him.
#pragma once

#include <string>

#include "battle/maze/MazeSetup.h"

// A stage of the table PveMap. Who fights comes from the line-up for these battles. Says why not when the player has
// yet to choose one; his best heroes are ready all the same, for those who try battles out.
std::string PrepareMaze(int migongId, int dungeonsType = 0);
maze::Home WhatHeBrings();
