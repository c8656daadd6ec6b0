// The player's account: what he pays with, and the level that his experience brings him to.
#pragma once

#include "server/state/Records.h"

namespace EModel {

// Currencies are kept in the account. Costs and rewards name them by an id, as they do items.
namespace Currency {
constexpr int32_t Diamonds = 11;
constexpr int32_t Gold = 12;
constexpr int32_t Energy = 13;
constexpr int32_t Experience = 16;  // can be earned only
constexpr int32_t TechPoints = 24;
}  // namespace Currency

// Where the account keeps this currency; null for what is an item of the bag.
int32_t* FindCurrency(PlayerBaseInfo& account, int32_t itemId);

// Raises as many levels as the experience is enough for. Each may bring energy.
void AddExperience(PlayerBaseInfo& account, int32_t amount);

}  // namespace EModel
