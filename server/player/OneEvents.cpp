/*
 * Keeps the list of small records of a player, each an id with a text and a number: it builds the
 * first list, looks entries up, takes changes from the client and reads numbers out of the texts.
 * Lookups go through FindOneEvent, which adds what is missing, so asking for an entry can change
 * the list. The texts nest their separators, with '|' between entries and '+' or ':' inside them.
 * Readers fall back to zero or none on damaged numbers.
 */
#include "server/player/OneEvents.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "config/server/GameCofigComponent.h"
#include "engine/base/Text.h"

namespace EModel {
namespace {

constexpr size_t chestsOfAStage = 8;
constexpr int goldFund = 1;

// At least one of them.
std::string Repeated(const std::string& part, char separator, size_t times) {
    // The first part stands before the loop, so separators fall only between parts: three times
    // "0" with '+' gives "0+0+0".
    std::string text = part;
    for (size_t i = 1; i < times; ++i) text += separator + part;
    return text;
}

std::string NoFundStepTaken() {
    const size_t steps = GameCofigComponent::Inst->GetFundationDict(goldFund).size();
    // With three steps this gives "1&0+0+0". No steps leave a bare "1", since Repeated would still
    // write one zero.
    return steps == 0 ? "1" : "1&" + Repeated("0", '+', steps);
}

// The first number; 0 where there is none.
int32_t NumberIn(std::string_view text) {
    try {
        return engine::ParseInts(text, '|').at(0);
    } catch (const std::invalid_argument&) {
        return 0;
    }
}

}  // namespace

std::vector<PlayerOneEventDataServer> StartingOneEvents() {
    const auto stages = static_cast<size_t>(GameCofigComponent::Inst->GetMigongTotalCount());
    // One run of chests for each stage, all in a single list: two stages make 16 entries of
    // "0:0:0". Normal and hard stages start from the same text.
    const std::string closedChests = Repeated("0:0:0", '|', chestsOfAStage * stages);
    return {
        {"1", OneEvent::MainMission, 1},
        {Repeated("0", '|', stages), OneEvent::StageStars, 0},
        {closedChests, OneEvent::StageChests, 0},
        {closedChests, OneEvent::HardStageChests, 0},
        {"0", OneEvent::LastNewDay, 12},
        {"0", OneEvent::TowerRanking, 0},
        {"0", OneEvent::Ranking, 0},
        {"0", OneEvent::EnergyBought, 0},
        {"0", OneEvent::DailyMissions, 0},
        {NoFundStepTaken(), OneEvent::Funds, 0},
        {"1|2|3", OneEvent::Portraits, 0},
        {"0+0|0+0", OneEvent::MonthCards, 0},
        {"0", OneEvent::Arena, 10},
        {"1+0", OneEvent::Companions, 0},
        {"0", OneEvent::SignIn, 0},
    };
}

PlayerOneEventDataServer& FindOneEvent(PlayerRecords& player, int32_t id) {
    auto& list = player.Change<PlayerOneEventInfo>().OneList;
    const auto found = std::ranges::find(list, id, &PlayerOneEventDataServer::OneEventId);
    // A new entry may move the whole vector. A reference from an earlier call must not be used
    // after a call that could add another id.
    return found == list.end() ? list.emplace_back(PlayerOneEventDataServer{.EventStr = "", .OneEventId = id}) : *found;
}

void StoreOneEvent(PlayerRecords& player, const PlayerOneEventDataServer& event) {
    // Entries with these ids are dropped without an error, so the client gets no sign that its
    // copy was not taken.
    constexpr int32_t forTheServer[] = {
        OneEvent::LastNewDay, OneEvent::EnergyBought, OneEvent::SignIn,        OneEvent::Holiday,
        OneEvent::Portraits,  OneEvent::Troops,       OneEvent::SpendingGifts, OneEvent::SkillBooks,
        OneEvent::Tasks,      OneEvent::Achievements, OneEvent::DailyMissions, OneEvent::DayEvents,
    };
    const bool makesSense = event.OneEventId > 0 && !event.EventStr.empty() && event.Extend >= 0;
    if (!makesSense || std::ranges::count(forTheServer, event.OneEventId) > 0) return;
    // Looked up only after the checks, because the lookup itself would leave an empty entry behind
    // for a rejected one.
    auto& own = FindOneEvent(player, event.OneEventId);
    // The main mission's number stays as the server has it; only its text is taken from the
    // client.
    if (event.OneEventId != OneEvent::MainMission) own.Extend = event.Extend;
    own.EventStr = event.EventStr;
}

void MendOneEvents(PlayerRecords& player) {
    for (auto& event : player.Change<PlayerOneEventInfo>().OneList) {
        // Only plain lists of numbers belong here. A chest entry such as "0:0:0" is no single
        // number and would be lost if its id were added.
        constexpr int32_t numbers[] = {OneEvent::SignIn, OneEvent::StageStars, OneEvent::HardStageStars,
                                       OneEvent::DayEvents};
        if (event.EventStr.empty() || std::ranges::count(numbers, event.OneEventId) == 0) continue;
        std::vector<int> mended;
        // Each part is mended alone, so good neighbours survive and places don't shift: "3|x|-2"
        // becomes "3|0|0".
        for (const std::string_view part : engine::Split(event.EventStr, '|'))
            mended.push_back(std::max(NumberIn(part), 0));
        event.EventStr = fmt::format("{}", fmt::join(mended, "|"));
        // Of each kind; it begins anew when there is none.
        if (event.OneEventId == OneEvent::DayEvents && mended.size() < 2) event.EventStr.clear();
    }
}

int32_t NumberIn(const PlayerOneEventDataServer& event) {
    return NumberIn(event.EventStr);
}

MonthCards ReadMonthCards(std::string_view text) {
    const auto pairs = engine::Split(text, '|');
    // Takes the number after the '+' of one card. A missing card, a pair of another length or a
    // damaged number gives 0.
    const auto second = [&](size_t card) -> int64_t {
        if (card >= pairs.size()) return 0;
        const auto numbers = engine::Split(pairs[card], '+');
        try {
            return numbers.size() == 2 ? engine::ParseInt(numbers[1]) : 0;
        } catch (const std::invalid_argument&) {
            return 0;
        }
    };
    // For "1+1767225600|1+100" the end is 1767225600 and premium is true, as 100 isn't 0. The
    // first number of each pair is not looked at.
    return {.endsAt = second(0), .premium = second(1) != 0};
}

std::optional<int32_t> Fondness(std::string_view companions, int32_t companion) {
    std::optional<int32_t> points;
    for (const std::string_view entry : engine::Split(companions, '|')) {
        // The try is inside the loop, so one damaged entry is skipped and the others still count.
        try {
            const auto numbers = engine::ParseInts(entry, '+');
            // The search goes on after a match, so the last of several entries for one companion
            // wins. In "1+120|2+0" companion 2 gives 0, which is still a value and not none.
            if (numbers.size() == 2 && numbers[0] == companion) points = numbers[1];
        } catch (const std::invalid_argument&) {
        }
    }
    return points;
}

void AddMissingOneEvents(PlayerRecords& player, const std::vector<PlayerOneEventDataServer>& list) {
    auto& own = player.Change<PlayerOneEventInfo>().OneList;
    for (const auto& event : list) {
        // Searches the growing list, so of two entries with the same new id only the first is
        // added. Existing entries keep their text and number.
        const bool known = std::ranges::find(own, event.OneEventId, &PlayerOneEventDataServer::OneEventId) != own.end();
        if (event.OneEventId > 0 && !known) own.push_back(event);
    }
}

}  // namespace EModel
