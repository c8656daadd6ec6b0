// The way into a battle and out of it, whichever battle it is:
//
//     if (!PrepareStage(stage) || !co_await WhileShown(PayForStage())) co_return;
//     EnterBattle();
//
// The battle then stands in for the hub, and tells how it ended.
#pragma once

#include <functional>

#include "framework/ETask.h"

// For the maze. False when the player has yet to choose who fights, which he is told.
bool PrepareStage(int stage, int dungeonsType = 0);
// Whether it is an event of the day, and how often that can still begin today.
bool IsEvent();
int EventTriesLeft(int stage);
// What the stage costs before it begins, also when it begins anew: an event of the day takes a try. False when he has
// none left, which he is told.
EModel::ETask<bool> PayForStage();
// Only a game that broke off in the middle of an event gets its try back; this one was played. After a victory there is
// nothing left to lose.
void TellStageIsLost();
void EnterBattle();

// Reports how the stage MigongDb ended, for its reward. `restart` is called once the server has answered.
void UpdateDungeonsServer(int starNum, std::function<void()> restart = {});

// Where a battle leads back to: the map of stages, the copies when it was one, or the hub.
void ShowStages();
