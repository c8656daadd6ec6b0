/*
 * Applies the technologies of the battle to units, buildings and the battle's own numbers.
 * Research pays for a level, raises it in the shared battle data and then spreads the new state.
 * Effects on units are added to their values, so given_ remembers which level each unit has
 * received and the old one is taken back before the new one is added. Global effects are mostly
 * just overwritten, which makes repeating them harmless; capacities need Enlarge, because existing
 * piles have to grow by the difference.
 */
#include "battle/maze/orders/FightTechEffectUtil.h"

#include <algorithm>

#include "battle/maze/buildings/ResBuildC.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/units/UnitC.h"
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"

using engine::RoundHalfEven;
using RQFramework::ConfigManager;

namespace maze {

namespace {

constexpr int forUnits = 1;

struct Effect {
    int type = 0;
    float value = 0, value1 = 0;
};

// "1:20#18:10:1"
std::vector<Effect> Effects(const config::Technology& row) {
    // The example above gives type 1 with value 20, and type 18 with value 10 and value1 1. An
    // entry needs at least a type and a value; value1 stays 0 when there is no third part.
    std::vector<Effect> effects;
    if (row.Value.empty() || row.Value == "0") return effects;
    for (const std::string_view entry : engine::Split(row.Value, '#')) {
        const auto parts = engine::Split(entry, ':');
        Effect& effect = effects.emplace_back();
        effect.type = static_cast<int>(engine::ParseInt(parts.at(0)));
        effect.value = static_cast<float>(engine::ParseFloat(parts.at(1)));
        if (parts.size() == 3) effect.value1 = static_cast<float>(engine::ParseFloat(parts[2]));
    }
    return effects;
}

}  // namespace

// The type counts from 1. Each technology shows its next level, or the current one marked isMax
// when there is none.
std::vector<FightTechEffectUtil::TechInfo> FightTechEffectUtil::List(int type) const {
    std::vector<TechInfo> list;
    for (const auto& [tech, level] : battle_.data.technologies[static_cast<size_t>(type - 1)]) {
        const config::Technology* next = ConfigManager::Instance().GetTechnologyDb(tech, level + 1);
        list.push_back({next ? next : ConfigManager::Instance().GetTechnologyDb(tech, level), next == nullptr});
    }
    std::stable_sort(list.begin(), list.end(), [](const TechInfo& a, const TechInfo& b) {
        // False sorts before true, so whatever can still be raised comes first, by Tid, and
        // finished ones go to the end.
        return std::pair(a.isMax, a.row->Tid) < std::pair(b.isMax, b.row->Tid);
    });
    return list;
}

FightTechEffectUtil::TechInfo FightTechEffectUtil::Next() const {
    TechInfo lowest;
    for (const int type : {1, 2, 3}) {
        const auto list = List(type);
        // The front of each list is enough, as List has sorted it: if that one is at its maximum,
        // so are all behind it. When nothing is left to research, the result has no row.
        if (!list.empty() && !list.front().isMax && (!lowest.row || list.front().row->Tid < lowest.row->Tid))
            lowest = list.front();
    }
    return lowest;
}

bool FightTechEffectUtil::Research(int techId) {
    for (auto& techs : battle_.data.technologies) {
        int* level = techs.Find(techId);
        if (!level) continue;
        const config::Technology* next = ConfigManager::Instance().GetTechnologyDb(techId, *level + 1);
        if (!next) {
            battle_.Tip("当前科技已满级");
            return false;
        }
        // Both prices are checked together before either is paid, so a refusal leaves ore and gold
        // as they were.
        if (const std::string lacks = battle_.data.Lacks({next->Cost, next->Cost1}); !lacks.empty()) {
            battle_.Tip("资源不足，" + lacks);
            return false;
        }
        battle_.ChangeMineralNum(-next->Cost);
        battle_.ChangeGoldMNum(-next->Cost1);
        battle_.Tip("升级成功");
        // Must come before the calls below, which read the level from the battle's data. The
        // pointer leads straight into that data.
        ++*level;
        for (UnitC* unit : battle_.spawnPlayerC.GetSpawnUnit(BattleTeam::BlueTeam)->All()) {
            if (!unit->Dead()) SetUnitAllTechEff(*unit);
        }
        SetNoUnitsAllTechEff();
        return true;
    }
    return false;
}

void FightTechEffectUtil::SetUnitAllTechEff(UnitC& unit) {
    // Entries of units that no longer exist are dropped first, so the list doesn't keep growing
    // and the search by address meets only existing units.
    std::erase_if(given_, [](const auto& entry) { return !entry.first; });
    auto his = std::find_if(given_.begin(), given_.end(), [&](const auto& entry) { return entry.first == &unit; });
    if (his == given_.end()) his = given_.insert(his, {Ref<UnitC>(&unit), {}});
    for (const auto& techs : battle_.data.technologies) {
        for (const auto& [tech, level] : techs) {
            const config::Technology* row = ConfigManager::Instance().GetTechnologyDb(tech, level);
            if (!row || level == 0 || row->Target != forUnits) continue;
            // A technology new to this unit starts at 0 here. Since the level is recorded, the
            // method can be called again at any time without adding anything twice.
            int& given = his->second[tech];
            if (given == level) continue;
            // Rows hold the whole effect of a level and not the increase. If level 1 gives 10 and
            // level 2 gives 15, the unit goes back by 10 and then up by 15, and ends with 15
            // instead of 25.
            if (given > 0) Apply(unit, *ConfigManager::Instance().GetTechnologyDb(tech, given), -1);
            Apply(unit, *row, 1);
            given = level;
        }
    }
    unit.buffManager.GrowAlong();
}

// A sign of -1 takes back what the same row gave with 1, so each case has to be an addition that
// can be reversed.
void FightTechEffectUtil::Apply(UnitC& unit, const config::Technology& row, int sign) {
    BaseHData& base = unit.statusC.baseHData;
    BaseSkillAttribute& more = unit.statusC.baseSkillAttr;
    const bool soldier = unit.Soldier(), far = unit.Ranged();
    for (const Effect& effect : Effects(row)) {
        const float value = effect.value * static_cast<float>(sign);
        switch (effect.type) {
            case 1:
            case 3:
                // One comparison serves both types: 1 reaches soldiers who fight close by, 3 those
                // who shoot. The defence types 2 and 4 are split likewise.
                if (soldier && far == (effect.type == 3)) base += unit.statusC.MoreAttack(value);
                break;
            case 2:
            case 4:
                if (soldier && far == (effect.type == 4)) base.Def += RoundHalfEven(value);
                break;
            case 5:
            case 7:
                // Here heroes count too: 5 is for close fighters and 7 for ranged ones.
                if (far != (effect.type == 7)) break;
                more.atkDamageAddPer += value;
                more.apDamageAddPer += value;
                break;
            case 6:
                if (!far) more.techAddDefPer += value;
                break;
            case 8:
                // The table holds hundredths: 50 adds 0.5 to the range. The speed below is treated
                // alike.
                if (far) unit.AttackRange += value / 100;
                break;
            case 9: unit.MoveSpeed += value / 100; break;
            case 10: more.techAddHpPer += value; break;
            default: break;
        }
    }
}

void FightTechEffectUtil::SetNoUnitsAllTechEff() {
    for (const auto& techs : battle_.data.technologies) {
        for (const auto& [tech, level] : techs) {
            const config::Technology* row = ConfigManager::Instance().GetTechnologyDb(tech, level);
            if (row && row->Target != forUnits) SetGlobalEff(*row);
        }
    }
}

void FightTechEffectUtil::SetGlobalEff(const config::Technology& row) {
    MazeState& data = battle_.data;
    for (const Effect& effect : Effects(row)) {
        // A value of 0 or less leaves the present setting alone and doesn't reset it.
        if (effect.value <= 0) continue;
        // From a percentage to a fraction, so 20 becomes 0.2. The results are assigned and not
        // added, so if two technologies carry the same type, the one visited last counts.
        const float part = effect.value / 100;
        switch (effect.type) {
            case 11: data.resAddPer1 = part; break;
            case 12: Enlarge(BuildType::FruitTree, data.resCapacityPer1, part); break;
            case 13: data.resFuHuoSpeed1 = part; break;
            case 14: data.resAddPer2 = part; break;
            case 15: Enlarge(BuildType::GoldMineral, data.resCapacityPer2, part); break;
            case 16: data.resFuHuoSpeed2 = part; break;
            case 17: data.heroGetExpAddPer = part; break;
            case 18:
                // This type keeps its percentage whole: "18:10:1" stores 10 here and 1 as the
                // amount.
                data.killEnemyGetMineralPer = RoundHalfEven(effect.value);
                if (effect.value1 > 0) data.killEnemyGetMineralNum = RoundHalfEven(effect.value1);
                break;
            case 19: data.buildMinusDamageHurt = static_cast<float>(RoundHalfEven(effect.value)); break;
            default: break;
        }
    }
}

void FightTechEffectUtil::Enlarge(BuildType type, float& capacity, float part) {
    if (part > capacity) {
        for (BuildC* build : battle_.OwnBuildings(type)) {
            auto& pile = static_cast<ResBuildC&>(*build);
            // Only the growth since the last call is added, measured on the original capacity:
            // from 0.1 to 0.25 with an original 200 makes 30 more. A second call with the same
            // part adds nothing.
            const float more = (part - capacity) * static_cast<float>(pile.OrigialCapacity);
            // One that is used up grows anew by itself.
            if (!pile.isBroke) pile.SetCapacity(pile.Capacity() + RoundHalfEven(more));
        }
    }
    // Written last, because the loop still needs the old share to find the difference.
    capacity = part;
}

}  // namespace maze
