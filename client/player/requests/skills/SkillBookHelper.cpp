/*
 * Draws skill books and works out what each one did for the player. The server names only skills
 * and levels, so the levels from before the draw are kept to compare with.
 */
#include "client/player/requests/skills/SkillBookHelper.h"

#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/Ask.h"
#include "config/client/ConfigManager.h"
#include "config/rules/ItemTexts.h"
#include "config/rules/SkillBooks.h"
#include "server/messages/ConfigGetAward.h"
#include "server/messages/OneEvent.h"
#include "server/messages/Player.h"

namespace EModel::SkillBookHelper {

using RQFramework::player;

int SkillPoints() {
    const auto* school = player().GetFindOneEventData(OneEvent::SkillBooks);
    // No record yet means no points.
    return school ? school->Extend : 0;
}

ETask<std::vector<SkillChouKa>> DrawAsync(int pool, Payment payment) {
    std::map<int, int> levels;
    // Copied before asking, because the player's books may change by the time the answer is here.
    for (const auto& book : player().playerSkillBookDataDict) levels[book.SkillId] = book.Level;
    const auto answer = co_await Ask(C2G_GetAwardByConfig{.Type = ConfigGetAward::GlobaSet,
                                                          .AwardId = config::skillBooksRow,
                                                          .OherID = static_cast<int32_t>(payment),
                                                          .OtherAward = std::to_string(pool)});
    std::vector<SkillChouKa> books;
    // An empty list tells the caller of the refusal.
    if (!answer) co_return books;
    for (const auto& [skill, level] : ConfigHelper::SplitItems(answer->AwardStr, 3)) {
        // A skill he lacks starts at 0, so its first book sets neither flag.
        int& before = levels[skill];
        books.push_back({.skill = RQFramework::ConfigManager::Instance().GetSkillsLvid(skill, level),
                         .SkillZhuanHuan = level == before,
                         .SkillZUp = before > 0 && level > before});
        // Later books of the same draw compare with this one. From level 2, answers of 3 and 3
        // give a rise first and then a conversion.
        before = level;
    }
    co_return books;
}

}  // namespace EModel::SkillBookHelper
