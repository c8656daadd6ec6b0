/*
 * Creates heroes, soldiers, monsters and bosses, sets them on the map and enters them in the lists
 * of their side. A spawn looks up its table rows first and gives up before creating the piece when
 * one is missing. Otherwise it copies what the rows say into the new piece and hands it to the
 * shared PutOnMap, which places, prepares and initialises it. Only then is the piece listed, so
 * code that runs during preparation or initialisation doesn't find it there yet.
 */
#include "battle/maze/units/SpawnPlayerC.h"

#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/units/HeroUnitC.h"
#include "battle/maze/units/MonsterUnitC.h"
#include "battle/maze/units/SoldierUnitC.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Log.h"

using RQFramework::ConfigManager;

namespace maze {

// ---- Who is there

std::vector<UnitC*> BattleTeamSpawnUnit::All() const {
    // A snapshot: pieces that come or go later don't change the returned vector.
    std::vector<UnitC*> units;
    for (const auto& [id, hero] : spawnHeroObjDict) units.push_back(hero);
    for (const auto& [id, soldiers] : spawnSoldierObjDict) units.insert(units.end(), soldiers.begin(), soldiers.end());
    for (const auto& [id, monster] : spawnMonsterObjDict) units.push_back(monster);
    for (const auto& [id, boss] : spawnBossObjDict) units.push_back(boss);
    return units;
}

std::vector<SoldierUnitC*> BattleTeamSpawnUnit::Soldiers() const {
    std::vector<SoldierUnitC*> all;
    for (const auto& [id, soldiers] : spawnSoldierObjDict) all.insert(all.end(), soldiers.begin(), soldiers.end());
    return all;
}

// The keys are pairs, so this goes through them all: with {7, 101}, {7, 102} and {9, 101}, hero 7
// gets the first two lists joined.
std::vector<SoldierUnitC*> BattleTeamSpawnUnit::SoldiersOf(int heroId) const {
    std::vector<SoldierUnitC*> his;
    for (const auto& [id, soldiers] : spawnSoldierObjDict) {
        if (id.first == heroId) his.insert(his.end(), soldiers.begin(), soldiers.end());
    }
    return his;
}

SpawnPlayerC::SpawnPlayerC(MiGongManager& battle) : roster(battle.techs, battle.home), battle_(battle) {
    // GetSpawnUnit takes the team's enum value less one as the index, so this order must match the
    // enum: values 1, 2 and 3 find entries 0, 1 and 2.
    for (const BattleTeam team : {BattleTeam::BlueTeam, BattleTeam::RedTeam, BattleTeam::NeutralTeam})
        spawnUnits_.emplace_back().battleTeam = team;
}
SpawnPlayerC::~SpawnPlayerC() = default;

BattleTeamSpawnUnit* SpawnPlayerC::GetSpawnUnit(BattleTeam team) {
    return team == BattleTeam::None ? nullptr : &spawnUnits_[static_cast<size_t>(team) - 1];
}

const BattleTeamSpawnUnit* SpawnPlayerC::GetSpawnUnit(BattleTeam team) const {
    return team == BattleTeam::None ? nullptr : &spawnUnits_[static_cast<size_t>(team) - 1];
}

// ---- Who comes

template <class Unit>
void SpawnPlayerC::PutOnMap(Unit& unit, Vec2 at, BattleTeam team, AreaC* area, const Prepare<Unit>& prepare) {
    unit.team = team;
    unit.ownAreaC = unit.fightAreaC = unit.station = area;
    unit.shown = !area || area->IsUnlock;
    if (!engine::FindPuppetModel(unit.art))
        engine::log::Error("there is no puppet {} for piece {}", unit.art, unit.UnitId);
    unit.navMeshAgent.careful = unit.team == BattleTeam::BlueTeam;
    unit.navMeshAgent.heavy = unit.Type == UnitType::EnermyBoss;
    battle_.walk.Place(unit.navMeshAgent, at);
    // Read back from the walker, since the ground may not allow the exact spot. The move end goes
    // there too, or a wandering piece would set off for an old goal.
    unit.position = unit.navMeshAgent.Position();
    unit.SetMoveEnd(unit.position);
    if (prepare) prepare(unit);
    // Has to come after team, art and position are set: SetInit picks the level by team, finds the
    // puppet by art and centres the warn range on the position.
    unit.SetInit();
    battle_.grid.Add(unit);
    if (unit.shown) battle_.Sound("spawn", unit.position);
}

HeroUnitC* SpawnPlayerC::SpawnHero(Vec2 at, int heroId, int64_t copyHeroId, BattleTeam team, AreaC* area,
                                   const Prepare<HeroUnitC>& prepare) {
    const FightHeroData* data = battle_.data.GetHeroData(heroId);
    const auto* job = data && data->playerHeroData.CurrentJob ? &*data->playerHeroData.CurrentJob : nullptr;
    const config::Career* career = job ? ConfigManager::Instance().GetCareer(job->JobId) : nullptr;
    if (!career || !ConfigManager::Instance().GetCreature(heroId)) {
        engine::log::Error("Id为{}未配置", heroId);
        return nullptr;
    }
    HeroUnitC& hero = battle_.Add<HeroUnitC>(heroId);
    hero.CopyUnitId = copyHeroId;
    hero.careerDb = career;
    hero.CareerId = career->TypeHero;
    hero.AtkGoal = career->AtkGoal;
    hero.art = career->Icon;
    // Copies count too, so two heroes with the same heroId still get different numbers.
    hero.statusC.onlyId = lastHero_++;
    PutOnMap(hero, at, team, area, prepare);
    // A later hero with the same key takes over the entry.
    GetSpawnUnit(team)->spawnHeroObjDict[copyHeroId > 0 ? copyHeroId : heroId] = &hero;
    return &hero;
}

SoldierUnitC* SpawnPlayerC::SpawnSoldier(Vec2 at, int soldierId, HeroUnitC& leader, int callIndex,
                                         const Prepare<SoldierUnitC>& prepare) {
    const config::Creature* row = ConfigManager::Instance().GetCreature(soldierId);
    if (!row) {
        engine::log::Error("Id为{}未配置", soldierId);
        return nullptr;
    }
    SoldierUnitC& soldier = battle_.Add<SoldierUnitC>(soldierId);
    soldier.CareerId = row->Career;
    soldier.AtkGoal = row->AtkGoal;
    soldier.art = row->Icon;
    soldier.SetHero(leader);
    soldier.callIndex = callIndex;
    PutOnMap(soldier, at, leader.team, leader.ownAreaC, prepare);
    // The key holds the leader's UnitId, not his CopyUnitId, so leaders on one side with the same
    // UnitId share a list.
    GetSpawnUnit(leader.team)->spawnSoldierObjDict[{leader.UnitId, soldierId}].push_back(&soldier);
    return &soldier;
}

template <class Unit>
Unit* SpawnPlayerC::SpawnEnemy(Vec2 at, int monsterId, BattleTeam team, AreaC* area, bool nearby,
                               const Prepare<Unit>& prepare) {
    const config::Monster* row = ConfigManager::Instance().FightMonsterDict.Find(monsterId);
    if (!row) {
        engine::log::Error("Id为{}未配置", monsterId);
        return nullptr;
    }
    constexpr float scatter = 1.5f;
    if (nearby) {
        // Shifts each axis on its own, within a square: from (10, 4), draws of -1.5 and 0.5 give
        // (8.5, 4.5).
        const float x = battle_.dice.Float(-scatter, scatter);
        at += Vec2{x, battle_.dice.Float(-scatter, scatter)};
    }
    Unit& monster = battle_.Add<Unit>(monsterId);
    monster.monsterDb = row;
    monster.CareerId = row->Career;
    monster.AtkGoal = row->AtkGoal;
    monster.art = row->Model;
    PutOnMap(monster, at, team, area, prepare);
    return &monster;
}

MonsterUnitC* SpawnPlayerC::SpawnMonster(Vec2 at, int monsterId, BattleTeam team, AreaC* area, bool nearby,
                                         const Prepare<MonsterUnitC>& prepare) {
    MonsterUnitC* monster = SpawnEnemy(at, monsterId, team, area, nearby, prepare);
    // Keyed by instance, as many monsters may share one monsterId.
    if (monster) GetSpawnUnit(team)->spawnMonsterObjDict[monster->InstanceId()] = monster;
    return monster;
}

BossUnitC* SpawnPlayerC::SpawnBoss(Vec2 at, int monsterId, BattleTeam team, AreaC* area,
                                   const Prepare<BossUnitC>& prepare) {
    BossUnitC* boss = SpawnEnemy(at, monsterId, team, area, false, prepare);
    if (!boss) return nullptr;
    constexpr float bigger = 1.3f;
    // Multiplies whatever scale preparation and initialisation left, so 1 becomes 1.3.
    boss->modelScale *= bigger;
    GetSpawnUnit(team)->spawnBossObjDict[boss->InstanceId()] = boss;
    return boss;
}

}  // namespace maze
