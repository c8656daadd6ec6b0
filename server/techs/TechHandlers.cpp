/*
 * Raises three separate kinds of tech, each with its own storage and price. Maze techs cost tech
 * points and can be forgotten for a refund; soldier techs cost items and open page by page; card
 * battle techs cost items, and their summed levels bring rewards. Each raise reads the present
 * level from the saved data, takes the price from the tables and then stores a level one higher.
 * MendTechs brings maze techs that stand above their last level back to it.
 */
#include "server/techs/TechHandlers.h"

#include <algorithm>
#include <numeric>

#include "config/server/GameCofigComponent.h"
#include "engine/base/Text.h"
#include "server/cards/CardData.h"
#include "server/items/Bag.h"
#include "server/messages/Tech.h"
#include "server/tasks/Deeds.h"

namespace EModel {
namespace {

// A list names only techs that were learnt.
int32_t LevelOf(const auto& techs, int32_t techId) {
    // Serves maze and soldier techs alike, as both have TechId and TechLv. A tech that isn't in
    // the list has level 0.
    const auto known = std::ranges::find_if(techs, [&](const auto& tech) { return tech.TechId == techId; });
    return known == techs.end() ? 0 : known->TechLv;
}

// The first level adds the entry, later ones overwrite it, so a tech stands in the list only once.
void SetLevel(auto& techs, int32_t techId, int32_t level) {
    const auto known = std::ranges::find_if(techs, [&](const auto& tech) { return tech.TechId == techId; });
    if (known == techs.end()) {
        techs.push_back({.TechId = techId, .TechLv = level});
    } else {
        known->TechLv = level;
    }
}

// ---- Techs for the maze, learnt with tech points

// Tech points for each level.
std::vector<int> PricesOf(int32_t techId) {
    // The number of prices is also the highest level. At needs the tech to be in the table, so
    // callers look up ids from requests or saved data first.
    return engine::ParseInts(GameCofigComponent::Inst->ScienceDict.At(techId).Lvupconsume, ':');
}

bool IsMastered(const std::vector<PlayerTech>& techs, int32_t techId) {
    return static_cast<size_t>(LevelOf(techs, techId)) >= PricesOf(techId).size();
}

G2C_GetPlayerTechData ListTechs(const C2G_GetPlayerTechData&, PlayerRecords& player) {
    return {.PlayerTechList = player.Get<PlayerTechInfo>().TechList};
}

G2C_PlayerTechUpLv RaiseTech(const C2G_PlayerTechUpLv& request, PlayerRecords& player) {
    const config::Science* row = GameCofigComponent::Inst->ScienceDict.Find(request.TechId);
    if (!row) Refuse("数据错误");
    auto& techs = player.Change<PlayerTechInfo>().TechList;
    // "0" means no condition. Otherwise it is a list of techs split by commas, and each of them
    // must be at its last level, not just learnt.
    if (row->Unlock != "0") {
        for (int before : engine::ParseInts(row->Unlock, ',')) {
            if (!IsMastered(techs, before)) Refuse("前置条件未满足");
        }
    }
    if (IsMastered(techs, request.TechId)) Refuse("已满级");

    const int32_t level = LevelOf(techs, request.TechId);
    // The present level is the index of the next price: with "1:2:3" and level 1 the player pays 2
    // and reaches level 2. The check for mastery above keeps the index in range.
    Pay(player, {{Currency::TechPoints, PricesOf(request.TechId).at(static_cast<size_t>(level))}}, "科技点不足");
    SetLevel(techs, request.TechId, level + 1);
    NoteDeed(player, Deed::TechLearnt);
    return {.TechId = request.TechId, .TechLv = level + 1, .TechPoints = player.Get<PlayerBaseInfo>().PlayerTech};
}

// Gives back every point that was spent.
G2C_PlayerTechReset ForgetTechs(const C2G_PlayerTechReset&, PlayerRecords& player) {
    auto& techs = player.Change<PlayerTechInfo>().TechList;
    for (const PlayerTech& tech : techs) {
        // One that another version of the game had.
        if (!GameCofigComponent::Inst->ScienceDict.Find(tech.TechId)) continue;
        const auto prices = PricesOf(tech.TechId);
        // A level above the number of prices is cut to it, so that the sum doesn't run past the
        // end. With prices 1, 2 and 3, level 2 gives back 3 points.
        const auto learnt = std::min(static_cast<size_t>(tech.TechLv), prices.size());
        AddItem(player, Currency::TechPoints, std::accumulate(prices.begin(), prices.begin() + learnt, 0));
    }
    techs.clear();
    return {.TechPoints = player.Get<PlayerBaseInfo>().PlayerTech};
}

// ---- Soldier techs, learnt with items

int32_t LevelsOnPage(const std::vector<PlayerSoldierTech>& techs, int32_t page) {
    int32_t sum = 0;
    for (const PlayerSoldierTech& tech : techs) {
        // The row for level 0 is enough here, because only the tech's page is wanted from it.
        const config::SoldierAdd* row = GameCofigComponent::Inst->GetSoldierTechData(tech.TechId, 0);
        if (row && row->Type1 == page) sum += tech.TechLv;
    }
    return sum;
}

// A page opens when the one before, "page:levels", is learnt far enough.
bool IsPageOpen(const std::vector<PlayerSoldierTech>& techs, int32_t page) {
    // "0" is open from the start. A gate of "1:10" asks for 10 levels in all among the techs of
    // page 1.
    const std::string& gate = GameCofigComponent::Inst->SoldierBaseDict.At(page).Unlock;
    if (gate == "0") return true;
    const auto pageAndLevels = engine::ParseInts(gate, ':');
    return LevelsOnPage(techs, pageAndLevels.at(0)) >= pageAndLevels.at(1);
}

// "1:tech:level|2:page:levels"; asked for only before the first level.
bool MeetsConditions(const std::vector<PlayerSoldierTech>& techs, const std::string& conditions) {
    if (conditions.empty() || conditions == "0") return true;
    // All conditions must hold. "1:5:3|2:1:10" asks for tech 5 at level 3 and for 10 levels on
    // page 1; a first number other than 1 is read as a page.
    return std::ranges::all_of(engine::Split(conditions, '|'), [&](std::string_view condition) {
        const auto part = engine::ParseInts(condition, ':');
        return (part.at(0) == 1 ? LevelOf(techs, part.at(1)) : LevelsOnPage(techs, part.at(1))) >= part.at(2);
    });
}

G2C_GetPlayerSoldierTechData ListSoldierTechs(const C2G_GetPlayerSoldierTechData&, PlayerRecords& player) {
    return {.PlayerSoldierTechList = player.Get<PlayerSoldierTechInfo>().PlayerSoldierTechList};
}

G2C_PlayerSoldierTechUpLv RaiseSoldierTech(const C2G_PlayerSoldierTechUpLv& request, PlayerRecords& player) {
    auto& techs = player.Change<PlayerSoldierTechInfo>().PlayerSoldierTechList;
    const int32_t level = LevelOf(techs, request.SoldierTechId);
    // The row of the present level carries the cost of the next one, so a missing row or a missing
    // cost marks the last level.
    const config::SoldierAdd* row = GameCofigComponent::Inst->GetSoldierTechData(request.SoldierTechId, level);
    if (!row || row->Cost.empty() || row->Cost == "0") Refuse("等级已满");
    if (!IsPageOpen(techs, row->Type1)) Refuse("条件不足");
    if (level == 0 && !MeetsConditions(techs, row->Unlock)) Refuse("条件不足");
    Pay(player, DecodeItem(row->Cost), "物品不足");

    // No deed is noted for this, since tasks read soldier tech levels straight from the list.
    SetLevel(techs, request.SoldierTechId, level + 1);
    return {.SoldierTechId = request.SoldierTechId, .SoldierTechLv = level + 1};
}

// ---- Techs of the card battle, whose levels together bring rewards

int32_t TotalLevel(const ZodiRuvuData& data) {
    // Sums the first three techs only, so the list must hold at least three entries.
    return std::accumulate(data.TechLvs.begin(), data.TechLvs.begin() + 3, 0);
}

G2C_TechLvlup RaiseCardTech(const C2G_TechLvlup& request, PlayerRecords& player) {
    const auto& tables = *GameCofigComponent::Inst;
    auto& data = CardData(player.Change<PlayerBaseInfo>());
    // Types count from 1 and places from 0, so type 1 is the first entry. The bounds must be
    // checked before the reference is taken.
    if (request.Type < 1 || static_cast<size_t>(request.Type) > data.TechLvs.size()) Refuse("数据错误");
    int32_t& level = data.TechLvs[static_cast<size_t>(request.Type - 1)];
    const config::Nktechnology* row = tables.GetNktechnologyData(request.Type, level);
    // The next level needs a row of its own, although the price comes from the present one.
    if (!row || !tables.GetNktechnologyData(request.Type, level + 1)) Refuse("等级已满");
    Pay(player, DecodeItem(row->common), "物品不足");
    if (TotalLevel(data) < row->unlock) Refuse("等级不足");

    level += 1;
    return {.TechLvs = data.TechLvs};
}

G2C_TechGetAward ClaimCardTechRewards(const C2G_TechGetAward&, PlayerRecords& player) {
    auto& data = CardData(player.Change<PlayerBaseInfo>());
    ItemCounts rewards;
    // The rows depend on the level rewarded last and on the total now. All their rewards are added
    // up and granted together.
    for (const auto* row :
         GameCofigComponent::Inst->GetNktechnologyrewardData(data.TechGetAwardLvl, TotalLevel(data))) {
        if (row->Reward != "0") ConfigHelper::AddTo(rewards, DecodeItem2(row->Reward));
        // Kept even for a row without a reward. The level of the last row is where the next claim
        // starts.
        data.TechGetAwardLvl = row->Level;
    }
    Grant(player, rewards);
    return {.TechGetAwardLvl = data.TechGetAwardLvl, .AwardStr = ConfigHelper::EncodeItem2(rewards)};
}

}  // namespace

// Takes each maze tech that stands above its last price back to that level and returns points for
// the surplus. Techs without a row are left alone.
void MendTechs(PlayerRecords& player) {
    for (PlayerTech& tech : player.Change<PlayerTechInfo>().TechList) {
        if (!GameCofigComponent::Inst->ScienceDict.Find(tech.TechId)) continue;
        const auto prices = PricesOf(tech.TechId);
        const auto last = static_cast<int32_t>(prices.size());
        if (tech.TechLv <= last) continue;
        // None ever lost more than two. Each cost a point more than the one before.
        const int32_t gone = std::min(tech.TechLv - last, 2);
        // Sums the prices of the lost levels, each a point above the one before. With a last price
        // of 5 and two levels gone that is 2 * 5 + 3 = 13, the same as 6 + 7.
        AddItem(player, Currency::TechPoints, gone * prices.back() + gone * (gone + 1) / 2);
        tech.TechLv = last;
    }
}

void AddTechHandlers(Handlers& handlers) {
    handlers.Add(ListTechs);
    handlers.Add(RaiseTech);
    handlers.Add(ForgetTechs);
    handlers.Add(ListSoldierTechs);
    handlers.Add(RaiseSoldierTech);
    handlers.Add(RaiseCardTech);
    handlers.Add(ClaimCardTechRewards);
}

}  // namespace EModel
