/*
 * Plays the orders a player can give in a maze battle: calling heroes and soldiers, research,
 * learning, reviving and moving. The orders go through the hero items, the skill offers and the
 * tech effects, and the results are read from the battle's shared data and from the units. Ore and
 * gold are set by hand where a price matters. Soldiers can be called only after their hero, so
 * most tests begin with ClickHero.
 */
#include <functional>

#include "battle/maze/orders/Orders.h"
#include "battle/maze/units/HeroUnitC.h"
#include "battle/maze/units/SoldierUnitC.h"
#include "tests/battle/BattleTest.h"

namespace maze {
namespace {

// These are ids of two different things, a kind of soldier and a tech, which merely share a
// number.
constexpr int militia = 101, sharperBlades = 101;

class OrdersTest : public BattleTest {
protected:
    // The fixture is built anew for each test, so each starts on stage 11 with the same ore and
    // gold.
    OrdersTest() {
        Begin(11);
        battle->data.ore = 900;
        battle->data.gold = 100;
    }
    HeroOptUIItem& Hero(size_t place) { return battle->orders->heroes[place]; }
    // The vector is returned by value and doesn't follow later changes, so ask again after
    // soldiers have been called or have fallen.
    std::vector<SoldierUnitC*> Soldiers() {
        return battle->spawnPlayerC.GetSpawnUnit(BattleTeam::BlueTeam)->Soldiers();
    }
};

TEST_F(OrdersTest, OnlyTheLatestLevelOfATechCountsForThoseWhoAreThereAndThoseWhoCome) {
    ASSERT_TRUE(Hero(0).ClickHero());
    ASSERT_TRUE(Hero(0).ClickSoldier(militia));
    const float before = Soldiers().front()->statusC.baseHData.Atk;
    battle->data.ore = 100;
    EXPECT_TRUE(battle->techEffects->Research(sharperBlades));
    EXPECT_FLOAT_EQ(Soldiers().front()->statusC.baseHData.Atk, before + 5);
    // The first level costs 30 ore and the second 65, so 100 becomes 70 and then 5. Both together
    // take 10 gold.
    EXPECT_EQ(battle->data.ore, 70);
    EXPECT_TRUE(battle->techEffects->Research(sharperBlades));
    EXPECT_FALSE(battle->techEffects->Research(sharperBlades)) << "there is no ore left";
    EXPECT_EQ(battle->data.ore, 5);
    EXPECT_EQ(battle->data.gold, 90);

    battle->data.ore = 100;
    ASSERT_TRUE(Hero(0).ClickSoldier(militia));
    // The second level gives 12 in place of the first level's 5; adding both would give 17. The
    // soldier who was there before the research and the one called after it must agree.
    for (const SoldierUnitC* soldier : Soldiers()) EXPECT_FLOAT_EQ(soldier->statusC.baseHData.Atk, before + 12);
}

TEST_F(OrdersTest, AFallenHeroComesBackForOreAndForLessTheLongerHeHasWaited) {
    ASSERT_TRUE(Hero(0).ClickHero());
    // The damage is far beyond any life here, and the hero is waiting for his revival as soon as
    // the call returns, without a frame in between.
    Hero(0).heroUnitC->statusC.OnDamage({}, 1000000);
    ASSERT_EQ(Hero(0).heroBattleState, HeroBattleState::Revive);
    const int price = Hero(0).HeroFuHuoCost();
    Run(5);
    EXPECT_LT(Hero(0).HeroFuHuoCost(), price);
    // The price falls with time, so it is asked again here. One ore too few is refused, and the
    // exact price is accepted and leaves nothing.
    battle->data.ore = Hero(0).HeroFuHuoCost() - 1;
    EXPECT_FALSE(Hero(0).ClickHero());
    ++battle->data.ore;
    EXPECT_TRUE(Hero(0).ClickHero());
    EXPECT_EQ(battle->data.ore, 0);
    EXPECT_EQ(Hero(0).heroBattleState, HeroBattleState::Normal);
}

TEST_F(OrdersTest, WhatSoldiersLearnIsKnownToThoseOfHeroesWhoComeLater) {
    ASSERT_TRUE(Hero(1).ClickHero());
    const int kind = Hero(1).optSoldierIds.front();
    SkillOffers& skills = battle->orders->skills;
    while (!skills.soldiersMayChoose) ASSERT_TRUE(Hero(1).ClickSoldier(kind));
    const config::Skills& chosen = *skills.ForSoldiers().front();
    skills.ChooseForSoldiers(chosen);
    EXPECT_FALSE(skills.soldiersMayChoose);
    // Only one hero has been called, yet the lesson must be in the data of all of them, because
    // their soldiers will take it from there.
    for (const FightHeroData& hero : battle->data.heroes)
        EXPECT_EQ(hero.soldierLessons.skills, std::vector{chosen.ID}) << hero.heroId;
    for (const config::Skills* offer : skills.ForSoldiers()) EXPECT_NE(offer->ID, chosen.ID);
}

TEST_F(OrdersTest, SoldiersLearnAlsoWhenAllWhoWereCalledHaveFallenMeanwhile) {
    ASSERT_TRUE(Hero(0).ClickHero());
    SkillOffers& skills = battle->orders->skills;
    while (!skills.soldiersMayChoose) ASSERT_TRUE(Hero(0).ClickSoldier(militia));
    for (SoldierUnitC* soldier : Soldiers()) soldier->statusC.OnDamage({}, 1000000);
    Run(5);
    ASSERT_TRUE(Soldiers().empty());
    const config::Skills& chosen = *skills.ForSoldiers().front();
    // Nobody on the field can receive the lesson now. The soldier called next has to get it from
    // what the battle has stored.
    skills.ChooseForSoldiers(chosen);
    ASSERT_TRUE(Hero(0).ClickSoldier(militia));
    EXPECT_TRUE(Soldiers().front()->knownSkills.mySkillDict.Has(chosen.skillid));
}

TEST_F(OrdersTest, WhoeverWasCalledCountsAlsoWhenABarracksHasFallen) {
    ASSERT_TRUE(Hero(0).ClickHero());
    // The count is put above the maximum, as it would be once a fallen barracks had lowered that
    // maximum. A further call must neither cut the count down to the maximum nor raise it.
    battle->data.callNormalSoldierNum = battle->orders->totalAllHeroSoldierNumMax + 10;
    const int called = battle->data.callNormalSoldierNum;
    ASSERT_TRUE(Hero(0).ClickSoldier(militia));
    EXPECT_EQ(battle->data.callNormalSoldierNum, called);
}

TEST_F(OrdersTest, SoldiersGrowStrongerWithWhatTheyLearnAndNotWithoutIt) {
    for (auto& hero : battle->orders->heroes) ASSERT_TRUE(hero.ClickHero());
    SkillOffers& skills = battle->orders->skills;
    // Calls soldiers for one hero after another until a choice is due. A refused click passes the
    // turn to the next hero, and the ore is set again after each success to pay for the next call.
    const auto callUntilTheyMayChoose = [&] {
        for (auto& hero : battle->orders->heroes) {
            while (!skills.soldiersMayChoose && hero.ClickSoldier(hero.optSoldierIds.front())) battle->data.ore = 500;
        }
        ASSERT_TRUE(skills.soldiersMayChoose);
    };
    // This reads the base value and not the current life, so wounds can't disturb the comparison.
    const auto life = [&] { return Soldiers().front()->statusC.baseHData.Hp; };
    callUntilTheyMayChoose();
    // The task's id is noted before the choice is made, to be compared once another task has come
    // and gone.
    const int learnt = battle->data.curSoldierTaskId, before = life();
    skills.ChooseForSoldiers(*skills.ForSoldiers().front());
    const int grown = life();
    EXPECT_GT(grown, before);

    callUntilTheyMayChoose();
    // Ending the task without a choice teaches nothing: the life stays as it was, and
    // lastSoldierTaskId still names the task in which something was learnt.
    skills.EndSoldierTask();
    EXPECT_EQ(life(), grown);
    EXPECT_EQ(battle->data.lastSoldierTaskId, learnt) << "what he is told they have gained";
}

TEST_F(OrdersTest, ASoldierWhoMayGetUpKeepsHisPlaceUntilHeDoes) {
    ASSERT_TRUE(Hero(0).ClickHero());
    ASSERT_TRUE(Hero(0).ClickSoldier(militia));
    Run(1);
    SoldierUnitC& soldier = *Soldiers().front();
    const FightHeroData& data = Hero(0).fightHeroData;
    const auto fell = [](UnitC& unit) { unit.statusC.OnDamage({}, 1000000); };
    // With this value the soldier gets up again after a fall. Until then he is counted as dead and
    // not as alive, and five seconds later it is the other way round.
    soldier.statusC.baseSkillAttr.chongshengNew = 100;
    fell(soldier);
    EXPECT_EQ(data.curAliveSoldierNum(), 0);
    EXPECT_EQ(data.curDeadSoldierNum(), 1);
    battle->data.ore = 900;
    EXPECT_EQ(Hero(0).SoldierFuHuoCost(militia).first, 1);
    Run(5);
    EXPECT_EQ(data.curAliveSoldierNum(), 1);
    EXPECT_EQ(data.curDeadSoldierNum(), 0);

    // Nobody gets up without his hero, and nobody waits who can't.
    Soldiers().front()->statusC.baseSkillAttr.chongshengNew = 100;
    // The soldier is waiting to get up when his hero falls too. Both counts must then reach 0, so
    // he neither rises nor keeps a place.
    fell(*Soldiers().front());
    fell(*Hero(0).heroUnitC);
    Run(5);
    EXPECT_EQ(data.curAliveSoldierNum() + data.curDeadSoldierNum(), 0);
}

TEST_F(OrdersTest, ABattleAgainstTimeIsLostWhenItHasRunOut) {
    battle->battleWanfa = BattleType::Exp;
    Run(2);
    EXPECT_FALSE(battle->isGameOver) << "there is no limit yet";
    battle->orders->SetLeftTimeNum(3);
    // The limit counts from the moment it is set, not from the beginning of the battle, which is
    // already two seconds old. After 2.9 of 3 seconds it goes on, after 3.1 it is lost.
    Run(2.9f);
    EXPECT_FALSE(battle->isGameOver);
    Run(0.2f);
    EXPECT_TRUE(battle->isGameOver);
    EXPECT_EQ(battle->stars, 0);
}

TEST_F(OrdersTest, AChosenHeroGoesWhereTheGroundIsTapped) {
    ASSERT_TRUE(Hero(0).ClickHero());
    ASSERT_TRUE(Hero(1).ClickHero());
    HeroUnitC& hero = *Hero(0).heroUnitC;
    hero.OnClickHeroHeadDown();
    Hero(1).heroUnitC->OnClickHeroHeadDown();
    // Only one hero is chosen at a time, so the second click replaces the first. An id of 0 means
    // that nobody is chosen.
    EXPECT_EQ(battle->data.selectHeroHeadHeroId, Hero(1).fightHeroData.heroId);
    const Vec2 there = hero.position + Vec2{-3, 0};
    hero.OnClickUp(there);
    EXPECT_TRUE(hero.isDragPro);
    Run(4);
    EXPECT_LT((hero.position - there).Length(), 0.5f);
    Hero(1).heroUnitC->statusC.OnDamage({}, 1000000);
    EXPECT_EQ(battle->data.selectHeroHeadHeroId, 0);
    // Any order ends the choice.
    const std::function<void()> orders[] = {[&] { hero.DragDown(), hero.DragUp(there); },
                                            [&] { Hero(0).ClickMoveFast(); }};
    // The hero is chosen anew before each order, since the one before has cleared the choice.
    for (const auto& order : orders) {
        hero.OnClickHeroHeadDown();
        order();
        EXPECT_EQ(battle->data.selectHeroHeadHeroId, 0);
    }
}

TEST_F(OrdersTest, ALockedHeroAndNewOffers) {
    Hero(0).isLocked = true;
    EXPECT_FALSE(Hero(0).ClickHero());
    Hero(0).isLocked = false;
    ASSERT_TRUE(Hero(0).ClickHero());
    FightHeroData& data = Hero(0).fightHeroData;
    SkillOffers& skills = battle->orders->skills;
    const auto before = skills.ForHero(data);
    // Asking again must not draw new offers; only Refresh does that.
    EXPECT_EQ(skills.ForHero(data), before);
    bool changed = false;
    // A single draw could bring the same offers again, so a change in any of five is enough. The
    // |= doesn't stop early, so all five are drawn.
    for (int i = 0; i < 5; ++i) changed |= skills.Refresh(&data) != before;
    EXPECT_TRUE(changed);
}

}  // namespace
}  // namespace maze
