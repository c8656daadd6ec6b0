/*
 * Runs a main building that owns an area: its life, workers, upgrades and income, and who is
 * inside its borders. OnUpdate drives it, healing friends and paying minerals about once a second
 * and watching the area on each call. WatchArea keeps EnemyList and the units' area pointers up to
 * date, and Threatened reads the enemy lists to decide when an attack on the area is over. A blow
 * that breaks the building hands the area over, unless the player's side struck it.
 */
#include "battle/maze/buildings/BaseCityBuildC.h"

#include <algorithm>

#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/field/MineralNPCC.h"
#include "battle/maze/units/HeroUnitC.h"
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"

using engine::RoundHalfEven;
using RQFramework::ConfigManager;
using RQFramework::SciAttType;

namespace maze {

BaseCityBuildC::BaseCityBuildC(MiGongManager& battle, const config::FightUp& row, BattleTeam side, AreaC& area, Vec2 at)
    : BuildC(battle, row, side, area, at) {
    // Named with its class because virtual calls in a constructor don't reach a derived class
    // anyway.
    BaseCityBuildC::RefreshData();
}

void BaseCityBuildC::RefreshData() {
    BuildC::RefreshData();
    const auto hp = static_cast<float>(fightUp->Hp + RoundHalfEven(battle.techs.maze[SciAttType::BaseHp]));
    // Must come before HpMax is overwritten, as it needs the old maximum. Damage taken stays the
    // same: 700 of 1000 becomes 900 of 1200.
    CurHp += hp - HpMax;
    HpMax = hp;
    MaxFarmNum = ConfigManager::Instance().FightBaseDic->WorkerNum;
}

Vec2 BaseCityBuildC::SpawnPoint() const {
    return position + Vec2{0, -3};
}

void BaseCityBuildC::FarmTechUpdate() {
    battle.Add<MineralNPCC>(ownedAreaC, -1, 1);
    ++curFarmNum;
}

void BaseCityBuildC::FarmTech1Update() {
    battle.Add<MineralNPCC>(ownedAreaC, -1, 2);
    ++curFarmNum;
}

// The level rises only while the tables have a row for the next one, so at the top it stays put.
// The wall is shown in either case.
void BaseCityBuildC::WallTechUpdate() {
    if (ConfigManager::Instance().GetFightUpDbByBuildIDAndConcernAndLv(works::wall, works::Concern(Type),
                                                                       WallTechLv + 1))
        ++WallTechLv;
    ownedAreaC.SetWallLayerShow(true);
}

void BaseCityBuildC::MineralTechUpdate() {
    // Reads the row for the level as it stands and doesn't raise it. The rows are those of
    // BuildType::Base, whatever the type of this building.
    const config::FightUp* row = ConfigManager::Instance().GetFightUpDbByBuildIDAndConcernAndLv(
        works::mine, works::Concern(BuildType::Base), MineralTechLv);
    mineralExtraNum = ConfigManager::GetFightUpEffectByFightUpDb(row).val1;
}

void BaseCityBuildC::BeginUpgrade() {
    BuildC::BeginUpgrade();
    const std::vector<int> times = engine::ParseInts(ConfigManager::Instance().FightBaseDic->buildTime, '|');
    // The list is in thousandths of a second. With "0|30000|60000" and Level 1, entry 1 gives 30
    // seconds, and a BuildSpeed of 0.2 makes that 24. Past the end of the list the time is 0.
    const size_t next = static_cast<size_t>(Level);  // of the level after this one, counted from 1
    const float time = next < times.size() ? static_cast<float>(times[next]) / 1000 : 0;
    updateLvNeedTime = time * (1 - battle.techs.maze[SciAttType::BuildSpeed]);
}

void BaseCityBuildC::FinishUpgrade() {
    ++Level;
    ++battle.data.mainCityLv;
    // Also adds the growth of the maximum to the present life.
    RefreshData();
}

void BaseCityBuildC::TakeDamage(const Blow& blow) {
    // Blows on a broken building are dropped, so the area changes hands once and not with each
    // further hit.
    if (isBroke) return;
    BuildC::TakeDamage(blow);
    // The player takes a fortress by standing beside it, not by breaking it.
    if (!isBroke || blow.team == BattleTeam::BlueTeam) return;
    ++ownedAreaC.OccpyTimes;
    const bool neutral = blow.team == BattleTeam::NeutralTeam;
    ownedAreaC.OnOccupySuccess(blow.home, neutral ? AreaChangeState::NeutralOccupy : AreaChangeState::RedOccupy,
                               Type == BuildType::Fortress);
}

void BaseCityBuildC::OnUpdate(float seconds) {
    BuildC::OnUpdate(seconds);
    if ((addFriendHpPassTime_ += seconds) >= 1) {
        // What goes beyond the second is dropped: with steps of 0.4 the healing comes every 1.2
        // seconds.
        addFriendHpPassTime_ = 0;
        HealAround();
    }
    if ((addMineralNumPassTime_ += seconds) >= 1) {
        addMineralNumPassTime_ = 0;
        Pay();
    }
    WatchArea();
}

void BaseCityBuildC::HealAround() {
    // RiseArea is in hundredths, so 500 reaches 5 units.
    for (UnitC* unit : battle.grid.Near(position, static_cast<float>(fightUp->RiseArea) / 100)) {
        if (unit->Dead() || unit->team != team || unit->statusC.curHp >= unit->statusC.totalHData.Hp) continue;
        const int life = unit->statusC.curHp;
        // RangeRise is a fraction and HealPercent is given percent: 0.05 goes in as 5.
        unit->statusC.HealPercent(fightUp->RangeRise * 100);
        // A fortress's share of little life comes to nothing.
        if (unit->statusC.curHp == life) continue;
        battle.Happen({.kind = Happening::Kind::Effect, .text = "heal", .at = unit->position, .on = unit});
    }
}

void BaseCityBuildC::Pay() {
    int heroes = 0;
    for (const auto& [id, hero] : battle.spawnPlayerC.GetSpawnUnit(team)->spawnHeroObjDict) heroes += !hero->Dead();
    // Rounded for one hero before it is multiplied. With 3 a second, 2 a hero and 4 living heroes
    // the pay is 11.
    const int each = RoundHalfEven(battle.techs.maze[SciAttType::GoldPerHero]);
    if (const int pay = RoundHalfEven(battle.techs.maze[SciAttType::GoldPerSecond]) + heroes * each)
        battle.ChangeMineralNum(pay);
}

bool BaseCityBuildC::Threatened() const {
    const auto alive = [](const Ref<UnitC>& enemy) { return enemy && !enemy->Dead(); };
    // Measures from the building to the enemy's target, not to the enemy, so one who shoots in
    // from outside counts too.
    const auto near = [&](const Ref<UnitC>& enemy) {
        return alive(enemy) && enemy->AttackTarget && enemy->AttackTarget->team == team &&
               (enemy->AttackTarget->position - position).Length() <= ownedAreaRadio;
    };
    return std::ranges::any_of(EnemyList, alive) || std::ranges::any_of(OutAreaEnemyList, near);
}

// Works with two rings: up to ownedAreaRadio plus a body's width a unit is inside, and beyond that
// it is at the edge. Units at the edge are set aside and dealt with last, so enemies there who are
// still listed count as a threat in this pass.
void BaseCityBuildC::WatchArea() {
    constexpr float edge = ownedAreaRadio + 1;
    const auto gone = [](const Ref<UnitC>& unit) { return !unit || unit->Dead(); };
    // Who was carried far away at once never came by the edge; the defenders let him go all the same.
    const auto left = [&](const Ref<UnitC>& unit) {
        if (gone(unit)) return true;
        const BuildC* target = unit->AttackBuild();
        // An enemy who attacks a building of this area stays listed however far off he stands.
        return (unit->position - position).Length() > edge + UnitGrid::kBody &&
               (!target || &target->ownedAreaC != &ownedAreaC);
    };
    std::erase_if(EnemyList, left);
    std::erase_if(OutAreaEnemyList, gone);

    std::vector<UnitC*> atTheEdge;
    bool visited = false;
    for (UnitC* unit : battle.grid.Near(position, edge)) {
        if ((unit->position - position).Length() > ownedAreaRadio + UnitGrid::kBody) {
            atTheEdge.push_back(unit);
            continue;
        }
        // Comes before the check for the dead, so a fallen blue unit still keeps its fight area
        // and counts as a visit.
        if (unit->team == BattleTeam::BlueTeam) {
            unit->fightAreaC = &ownedAreaC;
            visited = true;
        }
        if (unit->Dead()) continue;
        if (unit->team == team)
            unit->curInAreaC = &ownedAreaC;
        else if (std::find(EnemyList.begin(), EnemyList.end(), unit) == EnemyList.end())
            EnemyList.push_back(unit);
    }
    if (visited) battle.RefreshCurAreaInSeriesUnlock(ownedAreaC);

    // Must follow the refresh of both lists, or enemies who are dead or gone would keep the alarm
    // up.
    if (ownedAreaC.IsBeAttack() && !Threatened()) ownedAreaC.SetBeAttack(false);

    for (UnitC* unit : atTheEdge) {
        const bool blue = unit->team == BattleTeam::BlueTeam;
        const bool ours = unit->team == team;
        if (blue && !ours) unit->fightAreaC = nullptr;
        // A unit drawn into a fight over another area isn't called back.
        const bool fightsHere = !unit->fightAreaC || unit->fightAreaC == &ownedAreaC;
        const bool atHome = unit->station == &ownedAreaC || unit->ownAreaC == &ownedAreaC;
        // Who is on his way to a building isn't called home: he would stand at the edge for ever.
        if (ours && !blue && !unit->Dead() && fightsHere && atHome && !unit->AttackTarget && !unit->AttackBuild())
            unit->MoveToPosition(ownedAreaC.RandomEmptyUnitCanMove(), 4);
        if (unit->Dead()) continue;
        const BuildC* target = unit->AttackBuild();
        // Out of the area and not attacking a building in it, an enemy is dropped from the list.
        // Coming back inside puts him on it again.
        if (!ours && (!target || &target->ownedAreaC != &ownedAreaC))
            std::erase_if(EnemyList, [&](const Ref<UnitC>& enemy) { return enemy == unit; });
        else if (ours)
            unit->curInAreaC = nullptr;
    }
}

}  // namespace maze
