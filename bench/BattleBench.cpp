// What a step of the maze battle costs with so many pieces in one fight, beside Detour's crowd moving as many of them.
// A fight of 300 may cost 3 times as much as the crowd alone, one of 1,000 no more than 4 times the fight of 300.
#include <benchmark/benchmark.h>

#include "battle/maze/buildings/BaseCityBuildC.h"
#include "battle/maze/units/HeroUnitC.h"
#include "battle/maze/units/SoldierUnitC.h"
#include "tests/battle/BattleTest.h"

namespace maze {
namespace {

// Half of them the player's, a hundred in each area of a large map; more have no room to fight there. Nobody falls, so
// that the fight stays as large.
class Fight : public BattleTest {
public:
    explicit Fight(int pieces) {
        constexpr int lastStage = 90, inEachArea = 100;
        Begin(lastStage);
        // Those who live there come first, and go.
        Run(3);
        ClearField();

        constexpr int endless = 100000000, militia = 101, archer = 107, pawn = 90101;
        HeroUnitC* leader = nullptr;
        for (int i = 0; i < pieces / 2; ++i) {
            AreaC& area = *battle->areaCList[static_cast<size_t>(i * 2 / inEachArea)];
            const Vec2 at = area.RandomEmptyUnitCanMove();
            // In each area somebody whom they follow.
            if (i * 2 % inEachArea == 0)
                leader = battle->spawnPlayerC.SpawnHero(at, battle->data.heroes.at(0).heroId, i + 1,
                                                        BattleTeam::BlueTeam, &area, {});
            battle->spawnPlayerC.SpawnSoldier(at, i % 3 ? militia : archer, *leader, -1, {});
            battle->SpawnMonster(at, pawn, BattleTeam::RedTeam, &area, true);
        }
        for (UnitC* unit : battle->Units()) {
            unit->statusC.baseHData.Hp = endless;
            unit->statusC.CalculateStatus();
            unit->statusC.curHp = endless;
        }
        for (BuildC* build : battle->Builds()) build->CurHp = build->HpMax = endless;
        Run(5);
    }
    MiGongManager& Battle() { return *battle; }

private:
    void TestBody() override {}
};

void Tick(benchmark::State& state) {
    Fight fight(static_cast<int>(state.range(0)));
    MiGongManager& battle = fight.Battle();
    int steps = 0;
    for (auto _ : state) {
        // Pieces that only stand and strike are no fight: every few seconds each goes for somebody else.
        if (steps++ % 90 == 0) {
            state.PauseTiming();
            for (UnitC* unit : battle.Units()) {
                unit->position = unit->ownAreaC->RandomEmptyUnitCanMove();
                battle.walk.Place(unit->navMeshAgent, unit->position);
            }
            state.ResumeTiming();
        }
        battle.Tick();
    }
    int fighting = 0;
    for (const UnitC* unit : battle.Units()) fighting += unit->AttackTarget || unit->AttackBuild();
    state.counters["fighting"] = fighting;
}
// Fights change as they go on, so both are watched for as long: half a minute of theirs.
BENCHMARK(Tick)->Arg(300)->Arg(1000)->Iterations(900)->Unit(benchmark::kMicrosecond);

// The same pieces on the same ground, all of them on their way somewhere.
void CrowdAlone(benchmark::State& state) {
    Fight fight(static_cast<int>(state.range(0)));
    MiGongManager& battle = fight.Battle();
    int steps = 0;
    for (auto _ : state) {
        if (steps++ % 90 == 0) {
            state.PauseTiming();
            for (UnitC* unit : battle.Units()) {
                unit->navMeshAgent.speed = 2.5f;
                unit->navMeshAgent.destination =
                    unit->ownAreaC->position + Vec2{battle.dice.Float(-12, 12), battle.dice.Float(-9, 9)};
            }
            state.ResumeTiming();
        }
        battle.walk.Step(MiGongManager::kTick);
    }
}
BENCHMARK(CrowdAlone)->Arg(300)->Arg(1000)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace maze
