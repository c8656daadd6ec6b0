// The many small things remembered about a player, each under an id of its own: a text and a number, which the screens
// that use them write and read.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "server/messages/OneEvent.h"
#include "server/state/PlayerRecords.h"

namespace EModel {

// What a new player starts with. The client sends it when he has chosen his name.
std::vector<PlayerOneEventDataServer> StartingOneEvents();

// To be changed; an id that is not there yet gets an empty entry.
PlayerOneEventDataServer& FindOneEvent(PlayerRecords& player, int32_t id);

// Takes an entry as the client has changed it. What tells what was bought, given or taken is for the server to say: a
// copy that the client had from before doesn't undo it. An entry that makes no sense is passed over.
void StoreOneEvent(PlayerRecords& player, const PlayerOneEventDataServer& event);

// In lists of numbers a damaged save may have something else: it counts as 0, or whoever reads them would end there.
void MendOneEvents(PlayerRecords& player);

// The text as a number. An empty or damaged one counts as 0, so that it locks nobody out.
int32_t NumberIn(const PlayerOneEventDataServer& event);

// When his month card ends, in seconds since 1970, and whether he has the better one as well: "1+1767225600|1+100". A
// damaged text counts as none.
struct MonthCards {
    int64_t endsAt = 0;
    bool premium = false;
};
MonthCards ReadMonthCards(std::string_view text);

// How fond of him this animal is, out of the record of companions, "1+120|2+0". None when it doesn't follow him.
std::optional<int32_t> Fondness(std::string_view companions, int32_t companion);

// Adds those of the list that he does not have yet.
void AddMissingOneEvents(PlayerRecords& player, const std::vector<PlayerOneEventDataServer>& list);

}  // namespace EModel
