/*
 * Reads research levels from two player records, playerTechDic and PlayerSodierTechDic, and works
 * out costs, conditions and bonuses from the config tables. A tech missing from its record counts
 * as level 0. Science rows hold a tech's prices in one text, while SoldierAdd rows go by level, so
 * the soldier functions first pick the row at the current level and then sum its Lv or its
 * effects.
 */
#include "client/player/Techs.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/UIModuleSystem.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"

namespace RQFramework {
namespace {

using TechRows = List<config::SoldierAdd>;

TechRows LeftToRight(TechRows rows) {
    std::ranges::stable_sort(rows, {}, &config::SoldierAdd::zuobiao);
    return rows;
}

int SumOfLevels(const TechRows& rows) {
    int sum = 0;
    for (const auto* row : rows) sum += row->Lv;
    return sum;
}

}  // namespace

int GetTotalUseTechPoints() {
    int points = 0;
    for (const auto& tech : player().playerTechDic) {
        const auto costs = engine::ParseInts(ConfigManager::Instance().GetSciences(tech.TechId).Lvupconsume, ':');
        // The price at index n leads from level n to n + 1: with "10:20:30" and level 2 this adds
        // 10 and 20. A level above the number of prices makes at() throw.
        for (int level = 0; level < tech.TechLv; ++level) points += costs.at(level);
    }
    return points;
}

int LevelOf(int techId) {
    const auto* tech = player().playerTechDic.Find(techId);
    return tech ? tech->TechLv : 0;
}

int TopLevel(const config::Science& tech) {
    return static_cast<int>(engine::Split(tech.Lvupconsume, ':').size());
}

bool Mastered(const config::Science& tech) {
    return LevelOf(tech.Id) == TopLevel(tech);
}

std::vector<const config::Science*> TechsBefore(const config::Science& tech) {
    std::vector<const config::Science*> techs;
    // The text "0" means that nothing is needed, not a tech with the id 0.
    if (tech.Unlock == "0") return techs;
    for (const int id : engine::ParseInts(tech.Unlock, ','))
        techs.push_back(&ConfigManager::Instance().GetSciences(id));
    return techs;
}

// A tech with nothing before it is open, because all_of is true for an empty list.
bool IsOpen(const config::Science& tech) {
    return std::ranges::all_of(TechsBefore(tech), [](const auto* before) { return Mastered(*before); });
}

bool CanLearn(const config::Science& tech) {
    // Mastered has to be ruled out before the price is read: at the top level the index would be
    // one past the last price and at() would throw.
    if (Mastered(tech) || !IsOpen(tech)) return false;
    const auto prices = engine::ParseInts(tech.Lvupconsume, ':');
    return player().PlayerBaseData.PlayerTech >= prices.at(static_cast<size_t>(LevelOf(tech.Id)));
}

int GetCurLvByID1(int techId) {
    const auto* tech = player().PlayerSodierTechDic.Find(techId);
    return tech ? tech->TechLv : 0;
}

int GetSoldierTechTotalLv() {
    int sum = 0;
    for (const auto& tech : player().PlayerSodierTechDic) sum += tech.TechLv;
    return sum;
}

TechRows GetCurPageSoldierTechConfigList(int type, int page) {
    return LeftToRight(config::AllRows(ConfigManager::Instance().SoldierAddDict, [=](const auto& row) {
        // A tech not learnt yet is at level 0, so it is listed only if the table has a row with Lv
        // 0 for it.
        return row.Type == type && row.AddID == page && row.Lv == GetCurLvByID1(row.ID1);
    }));
}

TechRows GetCurAddTypeSoldierTechConfigList(int addType) {
    return LeftToRight(config::AllRows(ConfigManager::Instance().SoldierAddDict, [=](const auto& row) {
        return row.Type1 == addType && row.Lv == GetCurLvByID1(row.ID1);
    }));
}

TechRows GetCurTypeSoldierTechConfigList(int type) {
    return config::AllRows(ConfigManager::Instance().SoldierAddDict,
                           [=](const auto& row) { return row.Type == type && row.Lv == GetCurLvByID1(row.ID1); });
}

int GetCurPageLvSumByTypeAndPage(int type, int page) {
    return SumOfLevels(GetCurPageSoldierTechConfigList(type, page));
}

int GetCurPageLvSumByType1(int addType) {
    return SumOfLevels(GetCurAddTypeSoldierTechConfigList(addType));
}

int LevelsToOpenPage(int type, int page) {
    const auto rows = GetCurPageSoldierTechConfigList(type, page);
    // Without rows there is no Type1 to look up the gate by. The 1 keeps the page closed for
    // callers that take 0 as open.
    if (rows.empty()) {
        engine::log::Error("SoldierAdd表 Type = {} AddID = {}的内容未配置", type, page);
        return 1;
    }
    const std::string& gate = ConfigManager::Instance().SoldierBaseDict.At(rows.front()->Type1).Unlock;
    // The gate reads page:levels. With "3:20" and 15 levels in the rows of Type1 3 the answer is
    // 20, the whole demand and not the 5 still missing; from 20 levels on it is 0. A gate that
    // isn't two numbers counts as open.
    const auto pageAndLevels = engine::ParseInts(gate, ':');
    if (pageAndLevels.size() != 2) return 0;
    return GetCurPageLvSumByType1(pageAndLevels[0]) < pageAndLevels[1] ? pageAndLevels[1] : 0;
}

std::vector<SoldierTechCondition> ConditionsOf(const config::SoldierAdd& tech) {
    std::vector<SoldierTechCondition> conditions;
    if (tech.Unlock.empty() || tech.Unlock == "0") return conditions;
    // Each part reads kind:id:level. Kind 2 asks for a sum of levels, any other kind for one tech:
    // "1:7:3|2:4:10" needs tech 7 at level 3 and 10 levels together in the rows of Type1 4.
    for (const auto text : engine::Split(tech.Unlock, '|')) {
        const auto part = engine::ParseInts(text, ':');
        const bool ofPage = part.at(0) == 2;
        const int level = ofPage ? GetCurPageLvSumByType1(part.at(1)) : GetCurLvByID1(part.at(1));
        conditions.push_back({ofPage, part.at(1), part.at(2), level >= part.at(2)});
    }
    return conditions;
}

// The order of rows matters when an effect is negative: 10 and then -3 on the same stat gives 7,
// while -3 first is dropped and leaves 10.
PropDic EffectsOf(const TechRows& techs) {
    PropDic effects;
    for (const auto* row : techs) {
        if (row->Lv < 1 || row->Effcet.empty() || row->Effcet == "0") continue;
        for (const auto effect : engine::Split(row->Effcet, '|')) {
            const auto parts = engine::Split(effect, ':');
            const auto stat = PropType(engine::ParseInt(parts.at(0)));
            const auto value = static_cast<float>(engine::ParseFloat(parts.at(1)));
            // A loss needs something that it can be taken from.
            if (value > 0 || std::as_const(effects)[stat] != 0) effects[stat] += value;
        }
    }
    return effects;
}

PropDic GetAllSoldierTechEffectDict() {
    TechRows rows;
    for (const auto& tech : player().PlayerSodierTechDic) {
        if (const auto* row = ConfigManager::Instance().GetOneSoldierConfigDataByIDAndLv(tech.TechId, tech.TechLv))
            rows.push_back(row);
    }
    return EffectsOf(rows);
}

}  // namespace RQFramework
