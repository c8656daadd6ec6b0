/*
 * Draws a rank as stars and puts the stat gains of a mastery into one line of text.
 */
#include "screens/heroes/JobRank.h"

#include <fmt/format.h>

#include "client/player/PropType.h"
#include "config/client/ConfigManager.h"

using namespace RQFramework;

// With 3 reached of 5, stars 0 to 2 are on, 3 and 4 off; highest must not be negative.
void ShowRankStars(engine::RowList& list, int reached, int highest) {
    list.Show(static_cast<size_t>(highest), [&](size_t i, engine::KeyList& star) {
        star.Get<engine::SceneObject>("on")->SetActive(static_cast<int>(i) < reached);
    });
}

std::string MasteryText(const config::CareerLv& rank) {
    const std::pair<PropType, int> stats[] = {{PropType::Hp, rank.Hp2},     {PropType::Atk, rank.Atk2},
                                              {PropType::Def, rank.Def2},   {PropType::Ap, rank.Ap2},
                                              {PropType::MDef, rank.Mdef2}, {PropType::Dex, rank.Dex2}};
    std::string text;
    for (const auto& [stat, value] : stats) {
        // Stats without a gain are left out: Hp2 100, Def2 20 and the rest 0 give two entries with
        // two spaces between.
        if (value == 0) continue;
        text += fmt::format("{}{}+{}", text.empty() ? "" : "  ",
                            ConfigManager::Instance().GetAttributeStr(static_cast<int>(stat)), value);
    }
    return text;
}
