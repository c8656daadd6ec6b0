/*
 * Tells which companions the player has and how fond they are, from a record of events and the
 * tables. The record's text holds the points of each companion; Points reads them, AffinityFrom
 * turns them into a stage, and GiftOf uses the stage to pick a skill. WelcomeCompanion adds a new
 * entry to that text.
 */
#include "client/player/Companions.h"

#include <fmt/format.h>

#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Text.h"
#include "server/player/OneEvents.h"

namespace RQFramework {
namespace {

constexpr int friendshipRow = 1012;

// Empty both without a record and when this companion isn't in it; 0 points means that he has it.
std::optional<int32_t> Points(int companion) {
    const auto* known = player().GetFindOneEventData(EModel::OneEvent::Companions);
    return known ? EModel::Fondness(known->EventStr, companion) : std::nullopt;
}

}  // namespace

Friendship GetFriendship() {
    // The steps stand before the '#' and the names behind it: "100|200#A|B" gives the steps 100
    // and 200 and the names A and B. Both halves must be there.
    const auto lists = engine::Split(ConfigManager::Instance().globalSetDict.At(friendshipRow).Value2, '#');
    Friendship friendship{.steps = engine::ParseInts(lists.at(0), '|'), .names = {}};
    for (const auto name : engine::Split(lists.at(1), '|')) friendship.names.emplace_back(name);
    return friendship;
}

Affinity AffinityFrom(const std::vector<int>& steps, int points) {
    Affinity affinity{.points = points};
    for (const int step : steps) {
        if (step > affinity.points) continue;
        // Each step is paid from what is left. With steps 100, 200 and 300, 350 points pay 100 and
        // 200: stage 2, 50 points, and 300 for the next.
        affinity.points -= step;
        ++affinity.stage;
    }
    const auto next = static_cast<size_t>(affinity.stage);
    // Behind the last step there is no next one, and 0 makes Share return 1.
    affinity.next = next < steps.size() ? steps[next] : 0;
    return affinity;
}

int CurrentCompanion() {
    const int companion = player().PlayerBaseData.SuiChong;
    return companion == 0 ? 1 : companion;
}

bool HasCompanion(int companion) {
    return Points(companion).has_value();
}

Affinity AffinityOf(int companion) {
    // One he doesn't have counts as 0 points, so its gift can be looked up too.
    return AffinityFrom(GetFriendship().steps, Points(companion).value_or(0));
}

const config::Skills* GiftOf(int companion) {
    const auto& tables = ConfigManager::Instance();
    const config::Entourage* row = tables.GetEntourage(companion);
    return row ? tables.GetSkillsLvid(row->BuffByLevel, AffinityOf(companion).stage) : nullptr;
}

bool WelcomeCompanion(const config::Entourage& companion) {
    const auto* known = player().GetFindOneEventData(EModel::OneEvent::Companions);
    // Also false without a record to add to. The check for an entry keeps the companion from
    // standing in the text twice.
    if (!known || HasCompanion(companion.SuiChongId)) return false;
    // The change goes into a copy, which is then handed on as the new record; companion 7 would
    // add "|7+0".
    auto more = *known;
    more.EventStr += fmt::format("|{}+0", companion.SuiChongId);
    player().SingerUpDatePlayerOneEventServerDict({more});
    return true;
}

}  // namespace RQFramework
