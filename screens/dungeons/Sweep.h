// Fighting a stage that is won once more without playing it. Some sweeps a day are free, some cost an advert, and with
// a month card there is no limit.
#pragma once

#include "config/rows/MazeBattle.h"

struct Sweeps {
    bool endless = false, forAdverts = false;
    int used = 0, allowed = 0;
    bool Left() const { return endless || used < allowed; }
};
Sweeps SweepsToday();

// What a stage gives needs room. Where there is none, the window opens in which he can make some.
bool HasRoomForEquipment();
// Of the main or the hard line. Says what is lacking when it can't be done.
void SweepStage(const config::Migong& stage, bool hard = false);
