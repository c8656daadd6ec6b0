/*
 * Checks that a wall lets its own side pass, holds raiders back while it stands and lets them in
 * once it is broken. Positions are measured by how far they lie outside the wall, so the same
 * checks hold whichever side it guards. The hero passes first, then serves as bait inside, and at
 * last the wall is felled with one blow.
 */
#include "battle/maze/buildings/BaseCityBuildC.h"
#include "battle/maze/buildings/WallBuildC.h"
#include "battle/maze/units/HeroUnitC.h"
#include "battle/maze/units/MonsterUnitC.h"
#include "engine/base/Text.h"
#include "tests/battle/BattleTest.h"

namespace maze {
namespace {

TEST_F(BattleTest, AWallLetsFriendsThroughAndStopsEnemiesUntilItBreaks) {
    Begin(12);
    // Has to come before walls is read, which would otherwise have no wall to take.
    battle->BaseArea->mainBuildC->WallTechUpdate();
    WallBuildC& wall = *battle->BaseArea->walls.front();
    // Enough to outlast ten seconds of blows, yet less than the 2e6 of the blow that fells it
    // later.
    wall.CurHp = wall.HpMax = 1e6f;
    AreaC& beyond = *battle->Joined(*battle->BaseArea, wall.side);
    // out has length 1 and points away from the base. Swapping its parts gives the direction of
    // the wall as long as out lies along one axis.
    const Vec2 out = Gate(wall.side) * (1 / Gate(wall.side).Length()), along{out.y, out.x};
    // Positive outside the wall, negative inside, zero in line with it.
    const auto depth = [&](const UnitC& unit) {
        const Vec2 way = unit.position - wall.position;
        return way.x * out.x + way.y * out.y;
    };

    HeroUnitC& hero = *battle->SpawnHero(battle->data.heroes.front().heroId, wall.position - out * 5);
    hero.DragDown();
    hero.DragUp(wall.position + out * 5);
    Run(6);
    EXPECT_GT(depth(hero), 4);
    hero.Teleport(wall.position - out * 5);
    // Nobody who lives outside gets between them.
    for (UnitC* unit : battle->Units()) {
        if (unit != &hero) unit->statusC.OnDamage({}, 1000000);
    }
    for (BattleTeamSpawnUnit& side : battle->spawnPlayerC.All()) {
        side.spawnMonsterObjDict.Clear();
        side.spawnBossObjDict.Clear();
    }

    // He can be seen from outside, and across the whole road they want to get at him.
    const config::Monsters* kinds =
        RQFramework::ConfigManager::Instance().FightMapMonstersDict.Find(beyond.AreaDb.Monster);
    ASSERT_TRUE(kinds);
    std::vector<Ref<UnitC>> raiders;
    // Thirteen raiders half a unit apart, from -3 to 3 along the wall, so a gap at either end
    // would be found.
    for (int i = -6; i <= 6; ++i) {
        MonsterUnitC* raider = battle->SpawnMonster(wall.position + out * 5 + along * (static_cast<float>(i) / 2),
                                                    engine::ParseInts(kinds->MonsterId, '|').front(),
                                                    BattleTeam::RedTeam, &beyond);
        raider->fightAreaC = battle->BaseArea;
        raider->aiType = AIType::AtkNearPlayer;
        // They must live through both fights, as the checks below look at each of them.
        raider->statusC.curHp = 1000000;
        raiders.emplace_back(raider);
    }
    Run(10);
    // They may press into the wall, but two units past its middle would mean that they came
    // through.
    for (const auto& raider : raiders) EXPECT_GT(depth(*raider), -2);
    EXPECT_LT(wall.CurHp, wall.HpMax);

    hero.Teleport(battle->BaseArea->RandomEmptyUnitCanMove());
    wall.TakeDamage({.damage = 2e6f, .team = BattleTeam::RedTeam});
    Run(10);
    // One is enough: being four units inside proves the way is open.
    EXPECT_TRUE(std::any_of(raiders.begin(), raiders.end(), [&](const auto& raider) { return depth(*raider) < -4; }));
}

}  // namespace
}  // namespace maze
