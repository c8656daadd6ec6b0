// The course of a run: what follows on what, from the first castle card to the last battle.
//
//     interlude (Interludes.h) -> cards are played -> battle (Fight.h) -> clearing up -> reward -> the next year
#pragma once

#include "battle/cards/Rows.h"

namespace cards {

class GameManager;

void BeginRun(GameManager& run);
// The interlude that the year's row names, or at once its cards.
void BeginYear(GameManager& run);
void BeginCardUsage(GameManager& run);
// Goes on as far as the player needn't be asked: deals his first hand, begins a battle, ends it.
void GoOn(GameManager& run);

// An enemy has reached the castle.
void LoseHeart(GameManager& run);

// The row of a year; the nearest one when it is missing.
const config::Scenety& YearRow(int year);

// What a year begins with, or who comes in it. Numbers are those of the rows.
enum class YearEvent { Nothing, Law, Store, Diplomacy, Expansion, Prophecy, Fulfilment, Boss, Rainbow };
// The run's last year is the boss's, whatever its row says, and no other one is.
YearEvent EventOf(const GameManager& run, int year);

}  // namespace cards
