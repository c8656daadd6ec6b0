// Brings pieces to the map, and knows who is there: each side's heroes, soldiers, monsters and bosses.
#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "battle/common/InOrder.h"
#include "battle/maze/FieldThing.h"
#include "battle/maze/units/RosterStats.h"

namespace maze {

class AreaC;
class BossUnitC;
class HeroUnitC;
class MonsterUnitC;
class SoldierUnitC;
class UnitC;

// One side's pieces that are alive, or a boss that has just fallen. A piece stays in memory until the end of the tick
// in which it leaves the map.
struct BattleTeamSpawnUnit {
    BattleTeam battleTeam = BattleTeam::None;
    // By the hero's id; copies by the id of the copy.
    InOrder<int64_t, HeroUnitC*> spawnHeroObjDict;
    // By the hero's and the soldier's id. A list may be empty: its last soldier died.
    InOrder<std::pair<int, int>, std::vector<SoldierUnitC*>> spawnSoldierObjDict;
    // By instance id.
    InOrder<int, MonsterUnitC*> spawnMonsterObjDict;
    InOrder<int, BossUnitC*> spawnBossObjDict;

    // Heroes, soldiers, monsters, bosses, in this order.
    std::vector<UnitC*> All() const;
    std::vector<SoldierUnitC*> Soldiers() const;
    std::vector<SoldierUnitC*> SoldiersOf(int heroId) const;
};

class SpawnPlayerC {
public:
    explicit SpawnPlayerC(MiGongManager& battle);
    ~SpawnPlayerC();

    RosterStats roster;

    // None for BattleTeam::None.
    BattleTeamSpawnUnit* GetSpawnUnit(BattleTeam team);
    const BattleTeamSpawnUnit* GetSpawnUnit(BattleTeam team) const;
    std::vector<BattleTeamSpawnUnit>& All() { return spawnUnits_; }

    // `prepare` is called before the piece takes its stats from the tables: it says whose copy or follower it is. The
    // piece is on the map and listed when the call returns; none, and a line in the log, when the tables lack it.
    template <class Unit>
    using Prepare = std::function<void(Unit&)>;
    HeroUnitC* SpawnHero(Vec2 at, int heroId, int64_t copyHeroId, BattleTeam team, AreaC* area,
                         const Prepare<HeroUnitC>& prepare);
    SoldierUnitC* SpawnSoldier(Vec2 at, int soldierId, HeroUnitC& leader, int callIndex,
                               const Prepare<SoldierUnitC>& prepare);
    MonsterUnitC* SpawnMonster(Vec2 at, int monsterId, BattleTeam team, AreaC* area, bool nearby,
                               const Prepare<MonsterUnitC>& prepare);
    BossUnitC* SpawnBoss(Vec2 at, int monsterId, BattleTeam team, AreaC* area, const Prepare<BossUnitC>& prepare);

private:
    template <class Unit>
    void PutOnMap(Unit& unit, Vec2 at, BattleTeam team, AreaC* area, const Prepare<Unit>& prepare);
    template <class Unit>
    Unit* SpawnEnemy(Vec2 at, int monsterId, BattleTeam team, AreaC* area, bool nearby, const Prepare<Unit>& prepare);

    MiGongManager& battle_;
    std::vector<BattleTeamSpawnUnit> spawnUnits_;
    int lastHero_ = 0;
};

}  // namespace maze
