// What he has researched for his mazes and his soldiers.
#include <algorithm>

#include "client/core/UIModuleSystem.h"
#include "client/player/NetworkPlayerManager.h"
#include "engine/base/Text.h"

namespace RQFramework {
namespace {

using TechRows = NetworkPlayerManager::List<config::SoldierAdd>;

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

int NetworkPlayerManager::GetTotalUseTechPoints() const {
    int points = 0;
    for (const auto& tech : playerTechDic) {
        const auto costs = engine::ParseInts(ConfigManager::Instance().GetSciences(tech.TechId).Lvupconsume, ':');
        for (int level = 0; level < tech.TechLv; ++level) points += costs.at(level);
    }
    return points;
}

void NetworkPlayerManager::UpdatePlayerSoldierTechList(std::vector<EModel::PlayerSoldierTech> techs) {
    PlayerSodierTechDic.Assign(std::move(techs));
    Notify(UINotifEnum::REFRESH_SOLDIER_TECH_PANEL);
}

void NetworkPlayerManager::UpdateOneSoldierTech(const EModel::PlayerSoldierTech& tech) {
    PlayerSodierTechDic.Put(tech);
    Notify(UINotifEnum::SOLDIER_TECH_LEVEL_UP, EModel::PlayerSoldierTech(tech));
}

int NetworkPlayerManager::GetCurLvByID1(int techId) const {
    const auto* tech = PlayerSodierTechDic.Find(techId);
    return tech ? tech->TechLv : 0;
}

int NetworkPlayerManager::GetSoldierTechTotalLv() const {
    int sum = 0;
    for (const auto& tech : PlayerSodierTechDic) sum += tech.TechLv;
    return sum;
}

TechRows NetworkPlayerManager::GetCurPageSoldierTechConfigList(int type, int page) const {
    return LeftToRight(config::AllRows(ConfigManager::Instance().SoldierAddDict, [=, this](const auto& row) {
        return row.Type == type && row.AddID == page && row.Lv == GetCurLvByID1(row.ID1);
    }));
}

TechRows NetworkPlayerManager::GetCurAddTypeSoldierTechConfigList(int addType) const {
    return LeftToRight(config::AllRows(ConfigManager::Instance().SoldierAddDict, [=, this](const auto& row) {
        return row.Type1 == addType && row.Lv == GetCurLvByID1(row.ID1);
    }));
}

TechRows NetworkPlayerManager::GetCurTypeSoldierTechConfigList(int type) const {
    return config::AllRows(ConfigManager::Instance().SoldierAddDict,
                           [=, this](const auto& row) { return row.Type == type && row.Lv == GetCurLvByID1(row.ID1); });
}

int NetworkPlayerManager::GetCurPageLvSumByTypeAndPage(int type, int page) const {
    return SumOfLevels(GetCurPageSoldierTechConfigList(type, page));
}

int NetworkPlayerManager::GetCurPageLvSumByType1(int addType) const {
    return SumOfLevels(GetCurAddTypeSoldierTechConfigList(addType));
}

PropDic NetworkPlayerManager::GetAllSoldierTechEffectDict() const {
    PropDic effects;
    for (const auto& tech : PlayerSodierTechDic) {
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
