#include "battle/maze/buildings/BuildC.h"
#include "battle/maze/field/WhyLost.h"
#include "battle/maze/units/HeroUnitC.h"
#include "config/client/ConfigManager.h"
#include "tests/battle/BattleTest.h"

namespace maze {
namespace {

TEST_F(BattleTest, ADefeatIsFollowedByWhatWouldHaveHelped) {
    const auto advises = [&](const char* what) { return WhyLost(*battle).find(what) != std::string::npos; };
    Begin(15);
    ClearField();
    battle->data.ore = 900;
    EXPECT_TRUE(advises("没出战"));
    ASSERT_TRUE(battle->orders->heroes.front().ClickHero());
    battle->orders->heroes.front().heroUnitC->Teleport(battle->BossArea->position);
    battle->data.ore = 0;
    EXPECT_TRUE(advises("箭塔"));
    battle->data.ore = 500;
    EXPECT_TRUE(advises("500矿石"));
    battle->HeroDeadTimes = 9;
    EXPECT_TRUE(advises("9次"));
}

TEST_F(BattleTest, AdviceAfterADefeatIsTrueForWhoBuiltAndForWhoFell) {
    const auto advises = [&](const char* what) { return WhyLost(*battle).find(what) != std::string::npos; };
    Begin(15);
    ClearField();
    HeroOptUIItem& slot = battle->orders->heroes.front();
    battle->data.ore = 900;
    ASSERT_TRUE(slot.ClickHero());
    battle->data.ore = 0;
    EXPECT_TRUE(advises("打不过")) << "he stood beside the castle";

    slot.heroUnitC->Teleport(battle->BossArea->position);
    EXPECT_TRUE(advises("箭塔"));
    const auto& row =
        *RQFramework::ConfigManager::Instance().GetFightUpDbByLevelAndType(static_cast<int>(BuildType::JianTower), 1);
    BuildC& tower = BuildC::Create(*battle, row, BattleTeam::BlueTeam, *battle->BaseArea,
                                   *battle->BaseArea->RandomEmptyBuildPoint());
    tower.TakeDamage({.damage = 1e6f, .team = BattleTeam::RedTeam});
    Run(0.1f);
    EXPECT_TRUE(advises("先带英雄回家")) << "there was a tower, and he was away";

    slot.HeroDie();
    EXPECT_TRUE(advises("打不过")) << "all lie felled";
}

TEST_F(BattleTest, TheCauseIsLostWhenTheWeakHaveGainedNoGroundSinceAHeroFell) {
    Begin(15);
    battle->isAttackHeld = true;
    ASSERT_TRUE(battle->orders->heroes.front().ClickHero());
    Run(31);
    EXPECT_FALSE(battle->IsLostCause()) << "nobody fell";
    battle->orders->heroes.front().HeroDie();
    battle->HeroDeadTimes = 1;
    Run(1);
    EXPECT_FALSE(battle->IsLostCause()) << "it may still turn";
    Run(20);
    EXPECT_TRUE(battle->IsLostCause());
    AreaC& next = *battle->Neighbours(*battle->BaseArea).front();
    next.OnOccupySuccess(battle->BaseArea, AreaChangeState::BlueOccupy, true);
    Run(1);
    EXPECT_FALSE(battle->IsLostCause()) << "he is gaining ground";
    battle->HeroDeadTimes = 2;
    Run(21);
    EXPECT_TRUE(battle->IsLostCause());
    ClearField();
    EXPECT_FALSE(battle->IsLostCause()) << "nobody is left to beat him";
}

}  // namespace
}  // namespace maze
