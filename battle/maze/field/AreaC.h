// One area of the map: who holds it, its roads, its buildings and slots, and when its pieces go out to attack. It
// changes hands when its main building falls or is taken, and the battle is over when all are the player's, or when his
// own is lost.
#pragma once

#include <array>
#include <functional>
#include <string>
#include <vector>

#include "battle/maze/FieldThing.h"
#include "battle/maze/Timers.h"
#include "config/rows/AllRows.h"

namespace maze {

class BaseCityBuildC;
class BuildC;
class ChallengePosC;
class EmptyBuildC;
class MineralNPCC;
class StatusC;
class UnitC;
class WallBuildC;

class AreaC : public FieldThing {
public:
    // position is its middle; team, from FieldThing, who holds it.
    AreaC(MiGongManager& battle, AreaType type, int areaId, int row, int column, const config::MapStore& row_, Vec2 at);
    ~AreaC() override;

    static constexpr float kWidth = 46.1f, kHeight = 36.5f;  // from one area's middle to the next

    const int AreaId, RowId, ColId;  // from 1; row 1 is at the top
    const AreaType Type;
    const config::MapStore& AreaDb;  // its own row, for good

    // From its row, and after a conquest from that of the conqueror's home.
    AIType aiType = AIType::InSelf;
    int InitMonsterMainId = 0, BuildIdNum = 0, AddType = 0, SpawnMax = 0;
    float SpawnSpeed = 0;
    float unitAttackOtherNeedTime = 0, unitAttackOtherPassTime = 0;
    // How pieces at home grow: so much percent each so many seconds, up to a limit.
    float unitUpNeedTime = 5, unitUpPer = 0, unitUpPerMax = 0;

    // By Side: an open road, and whether that is decided.
    std::array<bool, 4> RoadOpens{}, RoadStates{};
    bool IsUnlock = false;
    bool isAICanAttackOtherTime = false;
    int CurSpawnMonsterNum = 0;  // alive and made by monster factories
    int OccpyTimes = 0;
    bool wallsStand = false;

    // Where buildings can stand; the first one is in the middle and holds the main building.
    std::vector<Vec2> buildPointList;
    // None for a moment while the area changes hands.
    BaseCityBuildC* mainBuildC = nullptr;
    // All that stands here but the walls. Buildings join and leave by themselves.
    std::vector<BuildC*> builds;
    std::vector<WallBuildC*> walls;
    std::vector<EmptyBuildC*> emptyBuildList;
    std::vector<MineralNPCC*> allMineralNPCCs;
    // The looks of its land: 1 to 3 for how the points lie, 1 or 2 for what grows there.
    int pointLayout = 1, decoration = 1;

    // Main building, first buildings and slots; then its monsters, one a tick.
    void SetUp();
    void OnUpdate(float seconds);

    void SetAreaUnlock(bool unlock);
    bool IsBeAttack() const { return isBeAttack_; }
    void SetBeAttack(bool attacked);
    void SetWallLayerShow(bool stand);
    void SetMonsterFactorySpawnMonster();
    // Somebody from another area hurt one of ours.
    void AddOtherAreaEnemy(UnitC* attacker);

    // homeOf: the area that the conqueror came from.
    void OnOccupySuccess(AreaC* homeOf, AreaChangeState change, bool rebuild);
    void CheckWinOrFail(AreaChangeState change);
    void DelayCreateOneRes(BuildType type, float seconds, Vec2 at);

    // Any place where a piece can stand, 3 to 9 from the main building both ways.
    Vec2 RandomEmptyUnitCanMove(float min = 3, float max = 9);
    // A free build point, or none.
    const Vec2* RandomEmptyBuildPoint();

    // What its sign says.
    int EnemyPower() const;      // of those who hold it and live here
    static int PlayerPower(MiGongManager& battle);
    int SecondsToAttack() const;  // 0 when nobody counts

private:
    friend class MiGongManager;
    void TakeOver(const config::MapStore& settings);
    void FastBuilds(const std::string& buildings);
    void CreateEmptyBuilds();
    void CreateFortressCity();
    void RemoveBuilds();
    void SpawnNextMonster();
    std::vector<UnitC*> Fighters() const;  // those of its side who last fought for it

    bool isBeAttack_ = false;
    std::vector<Timers::Id> regrowing_;
    std::vector<int> monstersToCome_, bossesToCome_;
};

}  // namespace maze
