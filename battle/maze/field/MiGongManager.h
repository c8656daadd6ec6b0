// A maze battle, from the map that is laid out to the last area that is taken. It is nothing but rules: with the same
// seed and the same orders it ends the same, with a picture or without, as fast as the machine can.
//
//     MiGongManager battle(setup, seed);
//     if (!battle.Begin()) return;
//     while (!battle.isGameOver) battle.Tick();
//
// The player's orders are the calls of `orders`; whoever shows the battle reads its things after each tick.
#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <vector>

#include "battle/common/Things.h"
#include "battle/maze/FieldThing.h"
#include "battle/maze/field/AreaC.h"
#include "battle/maze/field/MazeState.h"
#include "battle/maze/field/Outcome.h"
#include "battle/maze/units/SpawnPlayerC.h"
#include "battle/maze/walk/UnitGrid.h"
#include "battle/maze/walk/Walk.h"
#include "engine/base/Random.h"

namespace maze {

class BuildC;
class BuildManager;
class TreasureBox;
class FightTechEffectUtil;
class MineralNPCC;
class Orders;

class MiGongManager : public ::battle::Happenings {
public:
    static constexpr float kTick = 1.0f / 30;  // seconds of the battle

    MiGongManager(const MazeSetup& setup, uint32_t seed);
    ~MiGongManager();
    MiGongManager(const MiGongManager&) = delete;

    // Lays out the map. False, with the reason in the log, when the tables lack something; then there is no battle.
    bool Begin();
    void Tick();

    bool isGameStart = false, isGameOver = false;
    int stars = 0;  // once it is over; 0 when it is lost
    int HeroDeadTimes = 0;
    // Set while the player is being shown the game: no area sends its pieces out.
    bool isAttackHeld = false;
    BattleType battleWanfa = BattleType::Normal;
    bool IsTimed() const { return battleWanfa == BattleType::Exp || battleWanfa == BattleType::Equip; }
    const config::PveMap* pveMap = nullptr;
    double Seconds() const { return seconds_; }
    // No battle hangs undecided: in a long one the enemies' blows grow so many times as fast, they set out as much
    // sooner and tear buildings down as much faster. 1 as long as somebody could still win who takes his time.
    float Hurry() const;

    // ---- What all rules use

    const int migongId;
    const Home home;
    // What the player's techs give to this battle.
    RQFramework::PropUtil::BattleTechs techs;
    Outcome outcome{*this};
    MazeState data;
    engine::Dice dice;
    Timers timers;
    Walk walk;
    UnitGrid grid;
    SpawnPlayerC spawnPlayerC;
    std::unique_ptr<BuildManager> buildManager;
    std::unique_ptr<FightTechEffectUtil> techEffects;
    std::unique_ptr<Orders> orders;

    // How much a hit may differ from what was worked out, up or down.
    struct Spread {
        int points = 0, percent = 0;
    };
    std::optional<Spread> hitSpread;

    // ---- The map

    std::vector<std::unique_ptr<AreaC>> areaCList;  // by AreaId
    int mapSize = 0;                                // areas in a row
    AreaC* BaseArea = nullptr;
    AreaC* BossArea = nullptr;

    // The neighbour on this side when the road there is open; none otherwise.
    AreaC* Joined(const AreaC& area, int side) const;
    std::vector<AreaC*> Neighbours(const AreaC& area) const;
    bool isNearArea(const AreaC& area, const AreaC& other) const;
    void RefreshCurAreaInSeriesUnlock(const AreaC& area);
    void RefreshAllAreasAttackState();

    // ---- Things on the map

    // Everything that is there, in the order it came. It is freed at the end of the tick in which it was destroyed.
    template <class Thing, class... More>
    Thing& Add(More&&... more) {
        return things_.Add(std::make_unique<Thing>(*this, std::forward<More>(more)...));
    }
    const std::vector<UnitC*>& Units() const { return things_.All<UnitC>(); }
    const std::vector<BuildC*>& Builds() const { return things_.All<BuildC>(); }
    const std::vector<FieldObject*>& Objects() const { return things_.All<FieldObject>(); }
    const std::vector<MineralNPCC*>& Miners() const { return things_.All<MineralNPCC>(); }
    const std::vector<TreasureBox*>& Boxes() const { return things_.All<TreasureBox>(); }
    const std::vector<EmptyBuildC*>& Slots() const { return things_.All<EmptyBuildC>(); }

    // ---- Pieces come

    HeroUnitC* SpawnHero(int heroId, Vec2 at, const Vec2* walkTo = nullptr, bool revivedBySkill = false);
    // Of a real hero, by one of his buffs.
    HeroUnitC* SpawnCopyHero(HeroUnitC& real, const config::Buff& buff, Vec2 at);
    MonsterUnitC* SpawnMonster(Vec2 at, int monsterId, BattleTeam team, AreaC* area, bool nearby = false,
                               const Vec2* walkTo = nullptr, bool ofFactory = false);
    // A guard of a treasure, turned to a place.
    MonsterUnitC* SpawnChallengeMonster(Vec2 at, int monsterId, TreasureBox& treasureBox, const Vec2* facePos,
                                        BattleTeam team);
    BossUnitC* SpawnBoss(Vec2 at, int monsterId, BattleTeam team, AreaC* area);
    SoldierUnitC* SpawnSoldier(Vec2 at, int soldierId, int heroId, int callIndex, BattleTeam team,
                               bool revivedBySkill = false);
    // A follower that a hero's buff calls; it has this part of his stats.
    SoldierUnitC* SkillCallUnit(int soldierId, int heroId, Vec2 at, int buffId, float inheritPropPer, BattleTeam team);

    // ---- Questions

    std::vector<UnitC*> GetAllSpawnUnitsInCurArea(const AreaC& area);
    std::vector<UnitC*> GetAllSpawnUnitsByTeam(BattleTeam team) const;
    // Who came with this side and fights for another now.
    std::vector<UnitC*> Turncoats(BattleTeam team);
    // Standing in areas of the player.
    std::vector<BuildC*> GetMyAllBuildCs() const;
    std::vector<BuildC*> OwnBuildings(BuildType type) const;
    // The three places where miners leave their load, on the side of the city that faces this point.
    std::vector<Vec2> GetMainCityMinePoints(const AreaC& area, Vec2 mineral) const;

    // ---- What the player has to spend, 0 to Fight.Star

    // With shown, his gain pops up beside the counter.
    void ChangeMineralNum(int add, bool shown = false);
    void ChangeGoldMNum(int add, bool shown = false);

    // Told of all that the player's side takes from others, by those who count who wins a battle; skill is none for
    // plain blows.
    std::function<void(const FieldThing& by, int damage, const config::Skills* skill)> onDamage;

    // The battle ends; with 0 stars it is lost. A second end changes nothing.
    void PVEBattleResult(int stars);

private:
    void SetMapAreas(const MapPlan& plan);
    void SetMapAreasInitLockState();
    HeroUnitC* FindRealHero(int heroId, BattleTeam team);

    double seconds_ = 0;
    ::battle::Things<UnitC, BuildC, FieldObject, MineralNPCC, TreasureBox, EmptyBuildC> things_;
};

}  // namespace maze
