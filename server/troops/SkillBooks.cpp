/*
 * Sells five skill books at a time and turns those that can't raise a skill into points. A
 * purchase reads the player's levels into a map, refuses if nothing in the pool would help him,
 * takes the price and then draws. Each book goes into that map and, through GrantTroop, into the
 * text of the same one-event entry whose number holds the points.
 */
#include "server/troops/SkillBooks.h"

#include <fmt/format.h>

#include "config/rules/SkillBooks.h"
#include "config/server/GameCofigComponent.h"
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"
#include "server/player/OneEvents.h"
#include "server/session/Handlers.h"
#include "server/troops/Troops.h"

namespace EModel {
namespace {

constexpr int books = 5;

int32_t PoolOf(std::string_view text) {
    const int64_t pool = engine::ParseInt(text);
    if (pool < 0 || pool > 4) Refuse("数据错误");
    return static_cast<int32_t>(pool);
}

}  // namespace

std::string BuySkillBooks(PlayerRecords& player, Payment payment, std::string_view text) {
    if (payment != Payment::Diamonds && payment != Payment::SkillPoints) Refuse("数据错误");
    const int32_t pool = text.empty() ? 0 : PoolOf(text);
    PlayerOneEventDataServer& school = FindOneEvent(player, OneEvent::SkillBooks);
    const auto& skills = GameCofigComponent::Inst->SkillListDict;
    config::SkillBook book;
    for (const auto& own : ReadSkillBooks(school.EventStr)) book[own.SkillId] = own.Level;
    // Where he knows all there is, five books would only become a part of their price in points.
    const config::Skills* const useful = config::DrawUsefulSkill(skills, pool, book);
    if (!useful) Refuse("这里的技能书都满级了，不用再抽");

    if (payment == Payment::Diamonds) PaySetting(player, config::skillBooksRow, Payment::Diamonds);
    if (payment == Payment::SkillPoints) {
        if (school.Extend < config::drawInPoints) Refuse("技能点不足");
        school.Extend -= config::drawInPoints;
    }

    std::string came;
    for (int i = 0; i < books; ++i) {
        // Only the first book bought with diamonds is the useful one found above. The others are
        // plain draws and may bring a skill that is already full.
        const config::Skills* const skill =
            i == 0 && payment == Payment::Diamonds ? useful : config::DrawSkill(skills, pool);
        if (!skill) Refuse("这里没有可抽的技能书");
        int& level = book[skill->ID];
        // The map has to follow each draw, as one skill can come twice in a purchase. With 3
        // levels in the table and level 2 owned, the first book makes it 3 and the second becomes
        // points. A skill he didn't have starts at 0 in the map.
        if (level < static_cast<int>(skills.Find(skill->skillid)->size()))
            ++level;
        else
            school.Extend = engine::AddCapped(school.Extend, config::PointsFor(*skill));
        came += fmt::format("{}3:{}:{}", i == 0 ? "" : "|", skill->ID, level);
        // GrantTroop keeps the higher level, so a book for a full skill leaves the text's level as
        // it was.
        GrantTroop(player, fmt::format("3:{}:{}", skill->ID, level));
    }
    return came;
}

}  // namespace EModel
