#include "client/player/Techs.h"

#include <algorithm>

#include "client/core/UIModuleSystem.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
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
        for (int level = 0; level < tech.TechLv; ++level) points += costs.at(level);
    }
    return points;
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

PropDic GetAllSoldierTechEffectDict() {
    PropDic effects;
    for (const auto& tech : player().PlayerSodierTechDic) {
        const auto* row = ConfigManager::Instance().GetOneSoldierConfigDataByIDAndLv(tech.TechId, tech.TechLv);
        if (!row || tech.TechLv < 1 || row->Effcet.empty() || row->Effcet == "0") continue;
        for (const auto effect : engine::Split(row->Effcet, '|')) {
            const auto parts = engine::Split(effect, ':');
            effects[PropType(engine::ParseInt(parts.at(0)))] += static_cast<float>(engine::ParseFloat(parts.at(1)));
        }
    }
    return effects;
}

}  // namespace RQFramework
