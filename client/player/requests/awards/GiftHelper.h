// Gifts that wait on the hub: for coming back each day, for each step of the main story, and for what was spent in all.
// A gift counts as taken only when the server has given it.
#pragma once

#include <string>

#include "config/rows/Shop.h"
#include "config/rows/Tasks.h"
#include "framework/ETask.h"

namespace EModel::GiftHelper {

// All that a day brings, with the hero who comes along.
std::string RewardOf(const config::LoginAward& day);
// How many days he has taken.
int DaysSignedIn();
// Takes the next day's gift.
ETask<bool> OnSignInAsync();

// The story goes on to the next step.
ETask<bool> OnFinishStoryStepAsync(const config::MissionLeader& step);

std::string RewardOf(const config::RmbAward& gift);
bool TookSpendingGift(const config::RmbAward& gift);
ETask<bool> OnGetSpendingGiftAsync(const config::RmbAward& gift);

}  // namespace EModel::GiftHelper
