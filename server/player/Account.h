// The player's account: what he pays with, and the level that his experience brings him to.
#pragma once

#include "config/rules/ItemKinds.h"
#include "server/state/Records.h"

namespace EModel {

// Where the account keeps this currency; null for what is an item of the bag.
int32_t* FindCurrency(PlayerBaseInfo& account, int32_t itemId);

// A damaged save may name a level that there is not.
void MendLevel(PlayerBaseInfo& account);

// Raises as many levels as the experience is enough for. Each may bring energy.
void AddExperience(PlayerBaseInfo& account, int32_t amount);

}  // namespace EModel
