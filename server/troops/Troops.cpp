/*
 * Keeps a player's troops and skill books, draws new troops and takes the price of both. The lists
 * live as text in his one-event entries: each change parses the text with Entries, alters the
 * parsed copy and writes it back with ToText. Whatever is won arrives through GrantTroop, which
 * merges it into what he owns. Drawing and paying are separate calls, so the caller has to pay
 * first.
 */
#include "server/troops/Troops.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "config/rules/Troops.h"
#include "config/server/GameCofigComponent.h"
#include "engine/base/Numbers.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "server/items/Bag.h"
#include "server/player/OneEvents.h"
#include "server/session/Handlers.h"
#include "server/tasks/Deeds.h"

namespace EModel {
namespace {

// Rows of the table GlobalSet.
constexpr int32_t learningSkills = 1002, recruiting = 1003, relearning = 1004;
// The first number of a reward text, which tells GrantTroop which of the two lists it belongs to.
constexpr int skillReward = 3;
constexpr int troopReward = 4;

// Entries of so many numbers. One that is damaged is left out: the others are still his.
std::vector<std::vector<int>> Entries(std::string_view text, size_t numbers) {
    std::vector<std::vector<int>> entries;
    for (std::string_view part : engine::Split(text, '|')) {
        try {
            // The count of numbers is checked as well as their form, so callers may index an entry
            // without looking at its size.
            if (auto entry = engine::ParseInts(part, ':'); entry.size() == numbers) entries.push_back(std::move(entry));
        } catch (const std::invalid_argument&) {
        }
    }
    return entries;
}

std::string ToText(const std::vector<std::vector<int>>& entries) {
    std::string text;
    for (const auto& entry : entries) text += fmt::format("{}{}", text.empty() ? "" : "|", fmt::join(entry, ":"));
    return text;
}

constexpr size_t cards = 5;

// Tier 2 means quality 3 and tier 3 quality 4; every other number falls back to quality 2. Drawing
// and the check in PayRecruiting both use this list, so a refusal there speaks of the same troops
// that could come.
config::Rows<config::Creature> TroopsOf(int32_t tier) {
    const int quality = tier == 2 || tier == 3 ? tier + 1 : 2;
    return config::AllRows(GameCofigComponent::Inst->allBaseCreatureDataDict, [=](const auto& row) {
        return row.ID > 1000 && row.LockLv != 0 && row.Quality == quality;
    });
}

const config::Creature& DrawTroop(int32_t tier, bool rare) {
    constexpr int common = 2, scarce = 4;
    const auto troops = TroopsOf(tier);
    auto drawn = troops;
    std::erase_if(drawn, [=](const auto* troop) { return troop->LockLv != (rare ? scarce : common); });
    // A tier without a troop of the wanted LockLv falls back to all of its troops, so Pick gets an
    // empty list only if the tier itself is empty.
    return *engine::Random::Pick(drawn.empty() ? troops : drawn);
}

const config::Creature& DrawTroop(int32_t tier) {
    constexpr int rareInAHundred = 3;
    // The draws 0, 1 and 2 count as rare.
    return DrawTroop(tier, engine::Random::Int(0, 100) < rareInAHundred);
}

// A card of each is his. Answers them as a reward text.
std::string Join(PlayerRecords& player, const std::vector<int>& troops) {
    std::string came;
    for (const int troop : troops) {
        const std::string card = fmt::format("{}:{}:1", troopReward, troop);
        // Cards are granted one by one, so a troop that comes twice is merged like any other: new
        // to him, it is stored as level 1 with no cards after the first and with one card after
        // the second.
        GrantTroop(player, card);
        came += (came.empty() ? "" : "|") + card;
    }
    return came;
}

// A payment that is neither gold nor diamonds takes nothing here.
void PayIn(PlayerRecords& player, Payment payment, int32_t gold, int32_t diamonds) {
    if (payment == Payment::Gold) PayMoney(player, {{Currency::Gold, gold}});
    if (payment == Payment::Diamonds) PayMoney(player, {{Currency::Diamonds, diamonds}});
}

}  // namespace

std::string RecruitTroops(PlayerRecords& player, int32_t tier, bool surelyRare) {
    std::vector<int> troops;
    // The sure card fills one of the five places, so four ordinary draws follow, and these may be
    // rare as well.
    if (surelyRare) troops.push_back(DrawTroop(tier, true).ID);
    while (troops.size() < cards) troops.push_back(DrawTroop(tier).ID);
    return Join(player, troops);
}

std::string WelcomeTroops(PlayerRecords& player) {
    constexpr int lampBoy = 5004;
    // The troops themselves are the sign that he was welcomed, so a second call finds them and
    // brings nobody.
    if (!ReadTroops(FindOneEvent(player, OneEvent::Troops).EventStr).empty()) return "";
    std::vector<int> troops = {lampBoy};
    while (troops.size() < cards) troops.push_back(DrawTroop(1).ID);
    return Join(player, troops);
}

std::vector<PlayerBuduiData> ReadTroops(std::string_view text) {
    std::vector<PlayerBuduiData> troops;
    for (const auto& entry : Entries(text, 3))
        troops.push_back({.BuduiId = entry[0], .BuduiLevel = entry[1], .BuduiNum = entry[2]});
    return troops;
}

std::vector<PlayerSkillData> ReadSkillBooks(std::string_view text) {
    std::vector<PlayerSkillData> books;
    for (const auto& entry : Entries(text, 2)) {
        // It may have had more levels once.
        const auto* levels = GameCofigComponent::Inst->SkillListDict.Find(entry[0]);
        books.push_back(
            {.SkillId = entry[0], .Level = levels ? std::min(entry[1], static_cast<int>(levels->size())) : entry[1]});
    }
    return books;
}

void GrantTroop(PlayerRecords& player, std::string_view reward) {
    const auto entries = Entries(reward, 3);
    if (entries.empty()) return;
    // Only the first readable entry of the reward counts, so several rewards need a call each.
    const int type = entries[0][0], id = entries[0][1], count = entries[0][2];
    if (type != troopReward && type != skillReward) return;

    std::string& text = FindOneEvent(player, type == troopReward ? OneEvent::Troops : OneEvent::SkillBooks).EventStr;
    auto owned = Entries(text, type == troopReward ? 3 : 2);
    const auto known = std::ranges::find_if(owned, [&](const auto& entry) { return entry[0] == id; });
    if (type == skillReward) {
        if (known == owned.end()) {
            owned.push_back({id, count});
        } else {
            (*known)[1] = std::max((*known)[1], count);
        }
    } else if (known == owned.end()) {
        // A reward of 5 cards for a new troop is stored as level 1 with 4 cards.
        owned.push_back({id, 1, count - 1});  // the first card is the troop itself
    } else {
        (*known)[2] = engine::AddCapped((*known)[2], count);
    }
    text = ToText(owned);
}

void RaiseTroop(PlayerRecords& player, int32_t troopId) {
    std::string& text = FindOneEvent(player, OneEvent::Troops).EventStr;
    auto owned = Entries(text, 3);
    const auto troop = std::ranges::find_if(owned, [&](const auto& entry) { return entry[0] == troopId; });
    const config::Creature* row = GameCofigComponent::Inst->GetBaseCreatureDataByID(troopId);
    if (troop == owned.end() || !row) Refuse("还没有这支部队");
    // Both are references into the parsed copy. His text stays as it was until the end, so a
    // refusal on the way leaves the troop unchanged.
    int &level = (*troop)[1], &cards = (*troop)[2];
    // The level is checked before it is used to look up a price, as there is no step up from the
    // highest one.
    if (level < 1 || level >= config::highestTroopLevel) Refuse("已经满级");

    const int need = config::GetTroopsUpNum(row->LockLv, level);
    // Cards are checked before the gold is taken, so too few of them cost him nothing.
    if (cards < need) Refuse("部队卡片不足");
    Pay(player, {{Currency::Gold, config::GetTroopsUpGold(row->Quality, level)}}, "货币不足");
    cards -= need;
    level += 1;
    text = ToText(owned);
    NoteDeed(player, Deed::TroopRaised);
}

void PayRecruiting(PlayerRecords& player, int32_t tier, Payment payment) {
    const auto owned = ReadTroops(FindOneEvent(player, OneEvent::Troops).EventStr);
    // True if the cards in hand pay for all levels still ahead. With 10 cards and two steps left
    // that need 3 and 5, 2 remain and he needs no more; with 7 cards it would be -1. A troop at
    // the highest level has no steps left, and one he doesn't own is still wanted.
    const auto needsNoMore = [&](const config::Creature* troop) {
        const auto own = std::ranges::find(owned, troop->ID, &PlayerBuduiData::BuduiId);
        if (own == owned.end()) return false;
        int cards = own->BuduiNum;
        for (int level = own->BuduiLevel; level < config::highestTroopLevel; ++level)
            cards -= config::GetTroopsUpNum(troop->LockLv, level);
        return cards >= 0;
    };
    // One troop that still needs cards is enough to let him recruit. For a tier with no troops
    // all_of is true, so that is refused too.
    if (std::ranges::all_of(TroopsOf(tier), needsNoMore)) Refuse("这里的佣兵卡片都够升满了，不用再招");

    const auto [gold, diamonds] = config::GetRecruitingPrice(tier);
    PayIn(player, payment, gold, diamonds);
}

void PaySetting(PlayerRecords& player, int32_t setting, Payment payment) {
    // Only these rows are read as prices, with gold in Value1 and diamonds as text in Value2. Any
    // other row of the table is refused before it is looked up.
    if (setting != learningSkills && setting != recruiting && setting != relearning) Refuse("数据错误");
    const config::GlobalSet& row = GameCofigComponent::Inst->GetGlobalByID(setting);
    PayIn(player, payment, row.Value1, static_cast<int32_t>(engine::ParseInt(row.Value2)));
}

}  // namespace EModel
