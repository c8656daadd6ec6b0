/*
 * Checks the advice given after a defeat and the judgement that a battle can't be won any more.
 * The first two tests change one circumstance at a time, such as ore, place or deaths, and look
 * for a phrase in the text of WhyLost. The last follows one battle in which the cause is lost,
 * recovers and is lost again, so its steps depend on those before them.
 */
#include <ranges>

#include "battle/maze/buildings/BuildC.h"
#include "battle/maze/field/WhyLost.h"
#include "battle/maze/units/HeroUnitC.h"
#include "config/client/ConfigManager.h"
#include "tests/battle/BattleTest.h"

namespace maze {
namespace {

TEST_F(BattleTest, ADefeatIsFollowedByWhatWouldHaveHelped) {
    // Builds the text anew at each call, so it reflects the battle as it is at that moment.
    const auto advises = [&](const char* what) { return WhyLost(*battle).find(what) != std::string::npos; };
    Begin(15);
    ClearField();
    battle->data.ore = 900;
    EXPECT_TRUE(advises("没出战"));
    ASSERT_TRUE(battle->orders->heroes.front().ClickHero());
    // Away from the castle, since a hero beside it would bring other advice.
    battle->orders->heroes.front().heroUnitC->Teleport(battle->BossArea->position);
    // Calling him needed the ore; what is left decides between the advice on towers and that on
    // unspent ore.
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
    // A million is meant to fell it at once. That a tower once stood must be remembered, or he
    // would be told again to build one.
    tower.TakeDamage({.damage = 1e6f, .team = BattleTeam::RedTeam});
    Run(0.1f);
    EXPECT_TRUE(advises("先带英雄回家")) << "there was a tower, and he was away";

    slot.HeroDie();
    EXPECT_TRUE(advises("打不过")) << "all lie felled";
}

TEST_F(BattleTest, TheCauseIsLostWhenTheWeakHaveFallenAndGainNoGround) {
    Begin(60);
    battle->isAttackHeld = true;
    auto& slots = battle->orders->heroes;
    ASSERT_GT(slots.size(), 1u);
    ASSERT_TRUE(slots.front().ClickHero());
    // One death is needed, but it isn't enough while a slot still has a hero to call.
    battle->HeroDeadTimes = 1;
    Run(30);
    EXPECT_FALSE(battle->outcome.IsLostCause()) << "he has others to call";
    for (HeroOptUIItem& slot : slots | std::views::drop(1)) ASSERT_TRUE(slot.ClickHero());
    Run(1);
    EXPECT_FALSE(battle->outcome.IsLostCause()) << "it may still turn";
    // Nothing changes here but time: the same state that may still turn after one second is lost
    // after thirty more.
    Run(30);
    EXPECT_TRUE(battle->outcome.IsLostCause());
    AreaC& next = *battle->Neighbours(*battle->BaseArea).front();
    next.OnOccupySuccess(battle->BaseArea, AreaChangeState::BlueOccupy, true);
    Run(1);
    EXPECT_FALSE(battle->outcome.IsLostCause()) << "he is gaining ground";
    // Taking ground cleared the verdict; another death and thirty seconds without further gain
    // bring it back.
    battle->HeroDeadTimes += 1;
    Run(30);
    EXPECT_TRUE(battle->outcome.IsLostCause());
    // Strength alone lifts it too, without any new ground.
    slots.front().heroUnitC->FightPower = 100'000'000;
    Run(1);
    EXPECT_FALSE(battle->outcome.IsLostCause()) << "he has grown strong";
}

}  // namespace
}  // namespace maze
