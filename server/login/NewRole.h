// A new player: what he owns on his first day.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "server/state/PlayerRecords.h"

namespace EModel {

// Longer names don't fit where they are shown.
bool IsNameTooLong(std::string_view name);

// The heroes and cards that everyone gets. A card that stands in several decks comes so many times.
std::vector<int32_t> FirstHeroes();

// The events are those that the client has prepared; what they lack is added.
void CreateRole(PlayerRecords& player, const std::string& name, const std::vector<PlayerOneEventDataServer>& events);

}  // namespace EModel
