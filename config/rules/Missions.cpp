/*
 * Keeps mission progress as text and moves it forward. Reading drops entries that don't fit, and
 * Advance works on a copy, so the caller has to put the result back into his list before writing
 * it.
 */
#include "config/rules/Missions.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "engine/base/Text.h"

namespace config {

std::vector<SavedMission> ReadMissions(std::string_view text) {
    std::vector<SavedMission> missions;
    for (const auto entry : engine::Split(text, '|')) {
        try {
            const auto numbers = engine::ParseInts(entry, '+');
            // The "0" that stands for an empty list is dropped here too, being one number and not
            // three.
            if (numbers.size() == 3) missions.push_back({numbers[0], numbers[1], TaskWanCheng(numbers[2])});
        } catch (const std::invalid_argument&) {
        }
    }
    return missions;
}

std::string WriteMissions(const std::vector<SavedMission>& missions) {
    if (missions.empty()) return "0";
    std::string text;
    for (const auto& mission : missions) {
        if (!text.empty()) text += '|';
        text += fmt::format("{}+{}+{}", mission.id, mission.count, static_cast<int>(mission.state));
    }
    return text;
}

SavedMission FindMission(const std::vector<SavedMission>& missions, int id) {
    const auto found = std::ranges::find(missions, id, &SavedMission::id);
    return found == missions.end() ? SavedMission{.id = id} : *found;
}

SavedMission Advance(SavedMission saved, int count, int target) {
    saved.count = std::max(saved.count, count);
    // Only an unfinished mission changes state, so a claimed one can't become claimable again.
    // With target 5, a count of 6 completes it, and a later count of 2 leaves both as they are.
    if (saved.state == TaskWanCheng::UnfinishedTask && saved.count >= target) saved.state = TaskWanCheng::CompletedTask;
    return saved;
}

}  // namespace config
