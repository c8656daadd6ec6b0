/*
 * Checks how OddsAgainst weighs the player's units against those who hold an area. Each test lets
 * a battle run for a second, looks for an area held by others and calls heroes to compare with it.
 * Then it changes the stage, the guards' station, the towers or the choice of hero and asks again.
 * Without anyone to send, or for the player's own base, the answer is Unknown.
 */
#include <algorithm>

#include "battle/maze/buildings/BuildC.h"
#include "battle/maze/field/AreaC.h"
#include "battle/maze/field/Odds.h"
#include "battle/maze/units/HeroUnitC.h"
#include "battle/maze/units/SoldierUnitC.h"
#include "config/client/ConfigManager.h"
#include "tests/battle/BattleTest.h"

namespace maze {
namespace {

TEST_F(BattleTest, AFightIsEasyInTheFirstStageAndDangerousInOneFarAhead) {
    for (const auto& [stage, expected] : {std::pair(11, Odds::Easy), std::pair(60, Odds::Hard)}) {
        Begin(stage);
        Run(1);
        const AreaC* held = nullptr;
        for (const auto& area : battle->areaCList) {
            // Areas without enemy power are passed over, since they couldn't show a difference. If
            // several match, the last one is kept.
            if (area->team != BattleTeam::BlueTeam && area->EnemyPower() > 0) held = area.get();
        }
        ASSERT_TRUE(held);
        EXPECT_EQ(OddsAgainst(*held), Odds::Unknown) << "nobody is there to fight";
        ASSERT_TRUE(battle->orders->heroes.front().ClickHero());
        EXPECT_EQ(OddsAgainst(*held), expected) << stage;
        EXPECT_EQ(OddsAgainst(*battle->BaseArea), Odds::Unknown) << "nobody fights himself";
        // The guards stay alive and only their station changes. That alone takes them out of the
        // reckoning, even in stage 60.
        for (UnitC* unit : held->Fighters()) unit->station = battle->BaseArea;
        EXPECT_EQ(OddsAgainst(*held), Odds::Easy) << "all have left";
    }
}

TEST_F(BattleTest, ArrowTowersMakeAnAreaMoreDangerous) {
    Begin(11);
    Run(1);
    AreaC* held = nullptr;
    for (const auto& area : battle->areaCList) {
        if (area->team != BattleTeam::BlueTeam && area->EnemyPower() > 0) held = area.get();
    }
    ASSERT_TRUE(held);
    ASSERT_TRUE(battle->orders->heroes.front().ClickHero());
    ASSERT_EQ(OddsAgainst(*held), Odds::Easy);
    constexpr int arrows = 5, top = 3;
    const config::FightUp* tower = RQFramework::ConfigManager::Instance().GetFightUpDbByLevelAndType(arrows, top);
    ASSERT_TRUE(tower);
    // All six towers belong to the side that holds the area and share one build point. The test
    // only asks that the odds are no longer easy, not how bad they become.
    for (int i = 0; i < 6; ++i) BuildC::Create(*battle, *tower, held->team, *held, held->buildPointList[1]);
    EXPECT_NE(OddsAgainst(*held), Odds::Easy);
}

TEST_F(BattleTest, OddsSpeakOfTheHeroWhoIsChosenAndOfThoseWhoFollowHim) {
    Begin(11);
    Run(1);
    const AreaC* held = nullptr;
    for (const auto& area : battle->areaCList) {
        if (area->team != BattleTeam::BlueTeam && area->EnemyPower() > 0) held = area.get();
    }
    ASSERT_TRUE(held);
    battle->data.ore = 900;
    HeroOptUIItem &leader = battle->orders->heroes[0], &other = battle->orders->heroes[1];
    ASSERT_TRUE(leader.ClickHero() && leader.ClickSoldier(leader.optSoldierIds.front()) && other.ClickHero());
    const auto strengthen = [](UnitC& unit, int life, float attack) {
        unit.statusC.growthHData.Hp += life;
        unit.statusC.growthHData.Atk += attack;
        // The growth reaches the total only through this call. Filling up curHp before it would
        // use the old maximum.
        unit.statusC.CalculateStatus();
        unit.statusC.curHp = unit.statusC.totalHData.Hp;
    };
    // Only the leader's soldier is a match for them.
    for (UnitC* guard : held->Fighters()) strengthen(*guard, 50000, 5000);
    // The soldier gains twenty times what each guard gained, 1000000 life against 50000, so the
    // odds depend on whether he is counted.
    strengthen(*leader.heroUnitC->GetOwnedSoldierList().front(), 1000000, 100000);
    EXPECT_EQ(OddsAgainst(*held), Odds::Easy);
    // Once the other hero is chosen, the leader and his strong soldier no longer count. Choosing
    // the leader brings both back.
    other.heroUnitC->OnClickHeroHeadDown();
    EXPECT_EQ(OddsAgainst(*held), Odds::Hard);
    leader.heroUnitC->OnClickHeroHeadDown();
    EXPECT_EQ(OddsAgainst(*held), Odds::Easy);
    // Holding a hero counts like choosing him, although the leader was the last whose head was
    // clicked.
    other.heroUnitC->DragDown();
    EXPECT_EQ(OddsAgainst(*held), Odds::Hard) << "whom he holds will go";
}

}  // namespace
}  // namespace maze
