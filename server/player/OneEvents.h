// The many small things remembered about a player, each under an id of its own: a text and a number, which the screens
// that use them write and read.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "server/state/PlayerRecords.h"

namespace EModel {

namespace OneEvent {
constexpr int32_t MainMission = 1;
constexpr int32_t Ranking = 2;
constexpr int32_t StageStars = 3;
constexpr int32_t LastNewDay = 4;  // when a day began for him last, in seconds since 1970
constexpr int32_t EnergyBought = 5;
constexpr int32_t DailyMissions = 6;
constexpr int32_t Tasks = 7;  // of the chapter that he is at, which Extend tells
constexpr int32_t Achievements = 8;
constexpr int32_t Companions = 9;
constexpr int32_t SignIn = 10;  // days taken, and when the last one was
constexpr int32_t Portraits = 12;
constexpr int32_t TowerRanking = 14;
constexpr int32_t Funds = 16;
constexpr int32_t MonthCards = 17;
constexpr int32_t Arena = 18;
constexpr int32_t HardStageStars = 19;  // and in Extend the stage that he is at there
constexpr int32_t SpendingGifts = 20;  // a 1 for each that was taken
constexpr int32_t Holiday = 21;        // as SignIn
// Tries left today at the snow monster and the beast of the new year, and when that day began. Four places more are kept.
constexpr int32_t DayEvents = 24;
constexpr int32_t StageChests = 27;
constexpr int32_t HardStageChests = 28;
constexpr int32_t Troops = 31;
constexpr int32_t SkillBooks = 32;
}  // namespace OneEvent

// What a new player starts with. The client sends it when he has chosen his name.
std::vector<PlayerOneEventDataServer> StartingOneEvents();

// To be changed; an id that is not there yet gets an empty entry.
PlayerOneEventDataServer& FindOneEvent(PlayerRecords& player, int32_t id);

// Takes an entry as the client has changed it. What tells what was bought, given or taken is for the server to say: a
// copy that the client had from before doesn't undo it. An entry that makes no sense is passed over.
void StoreOneEvent(PlayerRecords& player, const PlayerOneEventDataServer& event);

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
