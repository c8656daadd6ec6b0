// Screens that open only when the player has come far enough, wherever he wants to go there from: the hall, or a task.
#pragma once

#include <string>

#include "client/core/UINotifEnum.h"

namespace RQFramework::Places {

// The words that are still to be said before it opens; "" when it is open.
std::string ClosedBecause(UINotifEnum screen);
// Opens it, or says why not.
void Open(UINotifEnum screen);
// One of the copies can be played. Their cave itself may open earlier.
bool AnyCopyOpen();
// The summons for beginners, which come to an end.
bool NormalPoolOpen();
// Leads to where he gets more of an item.
void OpenSourceOf(int itemId);

}  // namespace RQFramework::Places
