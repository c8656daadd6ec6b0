// What waits for the player: the truth behind the red dots. Everything is asked from what is known of him, so that a
// dot is there exactly as long as there is something to get.
#pragma once

#include "client/player/Missions.h"
#include "config/rows/Tasks.h"
#include "config/rules/SummonPrice.h"

namespace RQFramework::Reminders {

// One that he hasn't read, or whose reward still lies in it.
bool MailWaits();
// A task that is done and not claimed, or what all tasks of a kind bring together.
bool TaskAward(TaskKind kind);
bool TaskAward();
// A task or its points in the first seven days; the day, or 0 for what the points of all days bring.
bool SevenDayAward(int day);
bool SevenDayAward();
// Steps or tasks of the battle pass.
bool PassAward();
bool PassTaskDone();
// What his troops earned while he was away.
bool IdleAward();
// Something in the shop that costs nothing.
bool FreeGoods();
// Ten heroes for the tickets that he has, from this pool or from any.
bool Summons(config::CallType pool);
bool Summons();
// One who fights in his main line-up could become stronger right now.
bool StrongerHero();
// A place in his main line-up, and a hero for it.
bool FreePlace();
// Mercenaries who come for nothing the first time, can rise, or could go along and don't.
bool Mercenaries();
// A gift for what he has spent in all.
bool SpendingGift();

// What the levels of the kings' techs bring together.
bool KingTechAward();

// One that he has the points for.
bool TechToLearn();

// A building that he could take along into battles, and a free place for it.
bool NewBuilding();

enum class SignIn { Open, DoneToday, Over };
// Each of the first seven days that he comes brings a gift.
SignIn SignInToday();

// What the main story wants from him next; none when he has done it all.
struct StoryStep {
    const config::MissionLeader* row = nullptr;
    bool done = false;
};
StoryStep NextStoryStep();

}  // namespace RQFramework::Reminders
