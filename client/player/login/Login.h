// The way into the game: the server is asked for the player, what he owns is fetched, and the first scene opens. Who is
// new is asked for a name before.
#pragma once

#include <functional>
#include <string>

#include "framework/ETask.h"

namespace EModel::LoginHelper {

// True when the first scene opens or a new player is led to the choice of his name. Otherwise he has been told why not,
// and the login screen is open for another try.
ETask<bool> OnLoginAsync();

// Fetches what has come with time, such as energy and idle awards. It comes by itself every half minute.
ETask<> RefreshAsync();

// Collects what the month card brings today, if he has one and has not done so.
void CheckMonthCard();

// Prepares the tutorial's first battle in this maze. The battle's side sets it; without it the game opens in the hall.
inline std::function<void(int mazeId)> prepareTutorialBattle;

}  // namespace EModel::LoginHelper

namespace EModel::RegisterHelper {

// Makes the player, and logs him in. False when the name can't be used or the server refused; he was told then.
ETask<bool> OnCreateRoleAsync(std::string name);

}  // namespace EModel::RegisterHelper
