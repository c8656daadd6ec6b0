// One area of the map: who holds it, its roads, its buildings and slots, and when its pieces go out to attack. It
// changes hands when its main building falls or is taken, and the battle is over when all are the player's, or when his
// own is lost.
#pragma once

#include <array>
#include <functional>
#include <string>
#include <vector>

#include "battle/common/Timers.h"
#include "battle/maze/FieldThing.h"
#include "battle/maze/field/MapPlan.h"
#include "config/rows/MazeBattle.h"

namespace maze {

class BaseCityBuildC;
class BuildC;
class TreasureBox;
class EmptyBuildC;
class MineralNPCC;
class StatusC;
class UnitC;
class WallBuildC;

class AreaC : public FieldThing {
public:
    // position is its middle; team, from FieldThing, who holds it.
    AreaC(MiGongManager& battle, const AreaPlan& plan, int areaId, Vec2 at);

    const int AreaId;  // from 1, row by row from the top
    const AreaType Type;
    const config::MapStore& AreaDb;  // its own row, for good

    // From its row, and after a conquest from that of the conqueror's home.
    AIType aiType = AIType::InSelf;
    int InitMonsterMainId = 0, BuildIdNum = 0, AddType = 0, SpawnMax = 0;
    float SpawnSpeed = 0;
    float raidEvery = 0, sinceRaid = 0;
    // How pieces at home grow: so much percent each so many seconds, up to a limit.
    float unitUpNeedTime = 5, unitUpPer = 0, unitUpPerMax = 0;

    const std::array<bool, 4> RoadOpens;  // by Side
    bool IsUnlock = false;
    bool hasGoal = false;
    int CurSpawnMonsterNum = 0;  // alive and made by monster factories
    int OccpyTimes = 0;

    // Where buildings can stand; the first one is in the middle and holds the main building.
    std::vector<Vec2> buildPointList;
    // What stands there comes into these lists and leaves them by itself.
    BaseCityBuildC* mainBuildC = nullptr;
    std::vector<BuildC*> builds;     // all but the walls
    std::vector<WallBuildC*> walls;  // one at each road, once they were bought
    std::vector<EmptyBuildC*> emptyBuildList;
    std::vector<MineralNPCC*> allMineralNPCCs;
    // The looks of its land: 1 to 3 for how the points lie, 1 or 2 for what grows there.
    int pointLayout = 1, decoration = 1;

    // Main building, first buildings and slots; then its monsters, one a tick.
    void SetUp();
    void OnUpdate(float seconds);

    void SetAreaUnlock(bool unlock);
    // Whether pieces of this side go there on their raids.
    bool IsGoal(AIType ofRaids, BattleTeam side) const;
    bool IsBeAttack() const { return isBeAttack_; }
    void SetBeAttack(bool attacked);
    void SetWallLayerShow(bool stand);
    void SetMonsterFactorySpawnMonster();
    // Somebody from another area hurt one of ours.
    void AddOtherAreaEnemy(UnitC* attacker);

    // It has a new owner, and with rebuild his buildings. home: where the conqueror came from; none for one without a
    // home, such as a hero's copy.
    void OnOccupySuccess(const AreaC* home, AreaChangeState change, bool rebuild);
    // A pile of this kind grows again, at its old place when that is free.
    void DelayCreateOneRes(BuildType type, float seconds, Vec2 at);

    // Any place where a piece can stand, 3 to 9 from the main building both ways.
    Vec2 RandomEmptyUnitCanMove(float min = 3, float max = 9);
    // A free build point, or none.
    const Vec2* RandomEmptyBuildPoint();

    // What its sign says.
    int EnemyPower() const;  // of those who hold it and live here
    static int PlayerPower(const MiGongManager& battle);
    int SecondsToAttack() const;  // 0 when nobody counts
    bool StandsOpen() const;      // its castle is broken, and belongs to whoever of the player's steps in
    // Those of its side who last fought for it: they hold it now, wherever they came from.
    std::vector<UnitC*> Fighters() const;
    // Who sets out when it attacks: its fighters, or when all are gone the nearest from behind it.
    std::vector<UnitC*> Raiders() const;
    // Not when all of them are out already.
    bool HasSomebodyToSend() const;

private:
    void TakeOver(const config::MapStore& settings);
    void CreateMainBuild(BuildType type);
    void FastBuilds(const std::string& buildings);
    void CreateEmptyBuilds();
    void RemoveBuilds();
    void SpawnNextMonster();
    void Raid();
    bool IsFree(Vec2 buildPoint) const;

    bool isBeAttack_ = false;
    std::vector<Timers::Id> regrowing_;
    int monstersToCome_ = 0, bossesToCome_ = 0;
};

}  // namespace maze
