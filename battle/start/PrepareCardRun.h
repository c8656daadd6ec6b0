// What the hub does to hold the castle: the stage, the king, all decks and the privileges go into BattleChoice, from
// which the rules take what they know of the player.
#pragma once

#include <cstdint>

#include "battle/cards/RunSetup.h"

// A stage of the main line.
void PrepareCardRun(int migongId);
// Any king at the strength of any stage, from 1. Nobody hears how it ended.
void PreparePractice(int king, int level);
// After that, also for a run that begins anew.
cards::RunSetup SetupOfRun(uint32_t seed);
