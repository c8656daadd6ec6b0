/*
 * Reads reward texts, grants what they hold, and keeps the records of what was taken. GrantAward
 * puts ItemsIn before Grant; TakeOnce grants nothing itself, so callers run it first and grant
 * once it has returned.
 */
#include "server/awards/Awards.h"

#include <fmt/ranges.h>

#include <algorithm>

#include "config/server/GameCofigComponent.h"
#include "engine/base/Text.h"
#include "server/session/Handlers.h"

namespace EModel {

ItemCounts ItemsIn(std::string_view award) {
    ItemCounts items;
    for (std::string_view entry : engine::Split(award, '|')) {
        const auto part = engine::Split(entry, ':');
        // "1:2:500|3:7:1" yields item 2 with a count of 500; the second entry is of another type.
        // Entries without exactly three parts are skipped in the same way.
        if (part.size() != 3 || part[0] != "1") continue;
        items.emplace_back(static_cast<int>(engine::ParseInt(part[1])), static_cast<int>(engine::ParseInt(part[2])));
    }
    return items;
}

void GrantAward(PlayerRecords& player, std::string_view award) {
    Grant(player, ItemsIn(award));
}

// Names are compared whole, so a changed spelling would make an old award count as a new one.
void TakeOnce(PlayerRecords& player, const std::string& name, Again again) {
    auto& awards = player.Change<PlayerAwardInfo>();
    auto& taken = again == Again::Tomorrow ? awards.TakenToday : awards.Taken;
    if (std::ranges::count(taken, name) > 0) Refuse("奖励已经领取过了");
    taken.push_back(name);
}

std::string WithGiftTaken(std::string_view gifts, int32_t id) {
    auto states = engine::Split(gifts.empty() ? "0" : gifts, '|');
    const auto place = static_cast<size_t>(std::max(id, 1) - 1);
    // Only ever lengthens the list. With 5 gifts in the table and nothing taken, id 3 gives
    // "0|0|1|0|0|0".
    states.resize(std::max({states.size(), place + 1, GameCofigComponent::Inst->RmbAwardDict.size() + 1}), "0");
    states[place] = "1";
    return fmt::format("{}", fmt::join(states, "|"));
}

}  // namespace EModel
