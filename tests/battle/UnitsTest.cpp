/*
 * Plays short battles and checks how heroes, soldiers and monsters move, choose whom to fight,
 * strike, grow and fall. The fixture begins a battle and clears the field, then a test puts its
 * units there at places counted from the base and lets time pass with Run. Where the exact moment
 * matters, a test ticks the battle itself until a state is reached and measures from there. The
 * last test needs a full field, so it leaves the fixture out and plays whole battles against a
 * fixed seed.
 */
#include "battle/maze/buildings/BaseCityBuildC.h"
#include "battle/maze/units/HeroUnitC.h"
#include "battle/maze/units/MonsterUnitC.h"
#include "battle/maze/units/SoldierUnitC.h"
#include "tests/battle/BattleTest.h"

namespace maze {
namespace {

constexpr int guard = 1001, militia = 101, pawn = 90101;

class UnitsTest : public BattleTest {
protected:
    UnitsTest() {
        Begin(11);
        // Alone with what a test puts there.
        ClearField();
    }

    // Goes through the hero's slot, as a player would. It sets the ore to 900 first, so a test
    // that needs another amount has to set it after this call. An offset of {0, 0} can't be asked
    // for: it equals the default and becomes {8, 0}.
    HeroUnitC& Call(Vec2 at = {}) {
        battle->data.ore = 900;
        HeroOptUIItem& slot = *battle->orders->FindOptUIItem(guard);
        EXPECT_TRUE(slot.ClickHero());
        slot.heroUnitC->Teleport(Base() + (at == Vec2{} ? Vec2{8, 0} : at));
        slot.heroUnitC->isInGather = false;
        return *slot.heroUnitC;
    }
    // The hero passed in gives only the starting point. The soldier is spawned under the id of
    // guard, so this suits the hero that Call returns.
    SoldierUnitC& CallSoldier(HeroUnitC& hero, int place, int id = militia) {
        return *battle->SpawnSoldier(hero.FollowPoint(place), id, guard, place, BattleTeam::BlueTeam);
    }
    // The place is an offset from the base, not from the hero: with him at the usual {8, 0}, a
    // monster at {11, 0} stands three away from him.
    MonsterUnitC& Monster(Vec2 at, MonsterAttackType type = MonsterAttackType::Active) {
        MonsterUnitC& monster = *battle->SpawnMonster(Base() + at, pawn, BattleTeam::NeutralTeam, nullptr);
        monster.monsterAttackType = type;
        return monster;
    }
    Vec2 Base() const { return battle->BaseArea->position; }
    // One hit point is left before the blow, so that it is fatal whatever armour takes off, and it
    // is dealt in the name of by, to whom the kill is counted. A failed ASSERT leaves only this
    // helper; the calling test goes on.
    void Kill(UnitC& unit, UnitC& by) {
        unit.statusC.curHp = 1;
        unit.statusC.OnDamage({.atker = &by.statusC, .amount = 100000, .isRealNormalAtk = true}, 100000);
        ASSERT_TRUE(unit.Dead());
    }
};

TEST_F(UnitsTest, AHeroUnderOrdersMindsNobodyUntilHeArrives) {
    HeroUnitC& hero = Call({8, -8});
    // Three to the right of the middle of his way from {8, -8} to {8, 8}, so he passes close by
    // it.
    Monster({11, 0});
    hero.DragDown();
    hero.DragUp(Base() + Vec2{8, 8});
    Run(1.5f);
    EXPECT_EQ(hero.unitState, UnitState::Move);
    EXPECT_FALSE(hero.AttackTarget);
    Run(6);
    EXPECT_FALSE(hero.isDragPro);
    // The same enemy he ignored on the way is taken as a target once the order is done.
    EXPECT_TRUE(hero.AttackTarget);
}

TEST_F(UnitsTest, AHeroGoesAroundHostileGroundButStraightIntoItWhenSent) {
    // Somewhere four areas lie in a ring of open roads.
    AreaC *here = nullptr, *hostile = nullptr, *above = nullptr, *corner = nullptr;
    // Roads differ from seed to seed, so maps are tried until one has the ring. The condition
    // checks three of its four roads; the fourth is checked by the result, as Joined gives null
    // without it, corner stays null and the search goes on.
    for (uint32_t seed = 1; !corner && seed < 50; ++seed) {
        Begin(30, seed);
        for (const auto& area : battle->areaCList) {
            AreaC *beside = battle->Joined(*area, right), *over = battle->Joined(*area, up);
            // Once corner is set the other areas are skipped, so the four pointers stay those of
            // the ring, and the outer loop ends before another Begin.
            if (corner || !beside || !over || !battle->Joined(*beside, up)) continue;
            std::tie(here, hostile, above, corner) = std::tuple(area.get(), beside, over, battle->Joined(*over, right));
        }
    }
    ASSERT_TRUE(corner);
    ClearField();
    // With a single hostile area left, nothing else can be a reason for a detour. The teams are
    // written straight into the areas, so the refresh has to follow them.
    for (const auto& area : battle->areaCList) area->team = BattleTeam::BlueTeam;
    hostile->team = BattleTeam::RedTeam;
    battle->RefreshAllAreasAttackState();
    HeroUnitC& hero = Call();

    // Sent to the corner, he must go by way of above and never through hostile. Sent to hostile
    // itself, he must go straight in, and being seen in above would mean he went the long way
    // round.
    const struct { const AreaC *goal, *notThrough; } orders[] = {{corner, hostile}, {hostile, above}};
    for (const auto& [goal, notThrough] : orders) {
        hero.Teleport(here->position + Vec2{0, 10});
        const Vec2 end = goal->position + Vec2{4, 8};
        hero.OnClickUp(end);
        // isDragPro falls when the order is carried out; sixty seconds bound the wait if it never
        // does, and the distance check below then fails.
        for (int second = 0; second < 60 && hero.isDragPro; ++second) {
            Run(1);
            // kLand is laid out around an area's position, hence the subtraction.
            EXPECT_FALSE(kLand.Contains(hero.position - notThrough->position));
        }
        EXPECT_LT((hero.position - end).Length(), 4);
    }
}

TEST_F(UnitsTest, AStunOnlyDelaysAnOrder) {
    HeroUnitC& hero = Call({8, -8});
    hero.DragDown();
    hero.DragUp(Base() + Vec2{8, 8});
    Run(1);
    // The stun falls on him one second into a walk of sixteen units. He stands idle under it, yet
    // the order must outlive it: nobody gives it again, and he still has to arrive at 8 above the
    // base.
    hero.statusC.stun = true;
    Run(1);
    EXPECT_EQ(hero.unitState, UnitState::Idle);
    hero.statusC.stun = false;
    Run(9);
    EXPECT_NEAR(hero.position.y, Base().y + 8, 0.5f);
}

TEST_F(UnitsTest, SlowSoldiersKeepUpWithTheirHero) {
    HeroUnitC& hero = Call({8, -10});
    hero.MoveSpeed = 3.6f;
    std::vector<SoldierUnitC*> troop;
    for (int place = 0; place < 12; ++place) troop.push_back(&CallSoldier(hero, place));
    hero.DragDown();
    hero.DragUp(Base() + Vec2{8, 10});
    // Twenty units at 3.6 a second take about 5.6 seconds, so these five looks fall on the march,
    // and the four seconds after them leave time to arrive and settle.
    for (int second = 0; second < 5; ++second) {
        Run(1);
        for (const SoldierUnitC* soldier : troop)
            EXPECT_LT((soldier->position - hero.FollowPoint(soldier->callIndex)).Length(), 2.5f);
    }
    Run(4);
    for (const SoldierUnitC* soldier : troop) {
        EXPECT_EQ(soldier->AnimName, "idle");
        // Closer than on the march: once the hero stands, each must be at his own place, not
        // merely near.
        EXPECT_LT((soldier->position - hero.FollowPoint(soldier->callIndex)).Length(), 1);
    }
}

// He would turn back each time just before he could strike.
TEST_F(UnitsTest, NobodyRunsToAndFroBetweenHisHeroAndABuildingTooFarFromHim) {
    HeroUnitC& hero = Call({-16, -10});
    // The stun pins the hero 17 units to the left of the tower at {1, -10}, so any running to and
    // fro would be the soldier's own doing.
    hero.statusC.stun = true;
    SoldierUnitC& soldier = CallSoldier(hero, 0);
    const auto& tables = RQFramework::ConfigManager::Instance();
    // The building type goes in first and the 1 after it, though the name puts the level first.
    const auto* tower = tables.GetFightUpDbByLevelAndType(static_cast<int>(BuildType::JianTower), 1);
    BuildC::Create(*battle, *tower, BattleTeam::RedTeam, *battle->BaseArea, Base() + Vec2{1, -10});
    Run(12);
    EXPECT_EQ(soldier.AnimName, "idle");
    EXPECT_LT((soldier.position - hero.position).Length(), 3);
}

TEST_F(UnitsTest, SoldiersFightBesideAHeroWhoSeesFartherThanThey) {
    HeroUnitC& hero = Call();
    // The enemy will stand 7.8 away from him, just within this range.
    hero.AttackRange = 8;
    SoldierUnitC& soldier = CallSoldier(hero, 0);
    MonsterUnitC& enemy = Monster({0.2f, 0});
    // Stunned, it doesn't come nearer by itself, so the soldier has to go to it because his hero
    // fights it.
    enemy.statusC.stun = true;
    Run(3);
    ASSERT_EQ(hero.AttackTarget, &enemy);
    EXPECT_EQ(soldier.AttackTarget, &enemy);
    EXPECT_EQ(soldier.unitState, UnitState::NormalAttack);
}

TEST_F(UnitsTest, AHeroHelpsHisSoldiersAgainstArchers) {
    constexpr int gunner = 90104;
    HeroUnitC& hero = Call();
    SoldierUnitC& soldier = CallSoldier(hero, 0);
    const Vec2 way = soldier.position - hero.position;
    // Seven units beyond the soldier, on the line from the hero through him. The soldier is thus
    // the nearer of the two and becomes the archer's target, while the hero is not attacked
    // himself.
    const Vec2 at = soldier.position + way * (7 / way.Length());
    MonsterUnitC& archer = *battle->SpawnMonster(at, gunner, BattleTeam::NeutralTeam, nullptr);
    // Stops at the first tick in which the archer strikes, so that the tenth of a second below is
    // the time the hero has to react.
    for (int tick = 0; tick < 90 && archer.unitState != UnitState::NormalAttack; ++tick) battle->Tick();
    ASSERT_EQ(archer.AttackTarget, &soldier);
    Run(0.1f);
    EXPECT_EQ(hero.AttackTarget, &archer);
}

// Others stand between him and his hero, as on a road that all take.
TEST_F(UnitsTest, WhoHasLostHisHeroDoesNotQueueBehindOthers) {
    HeroUnitC& hero = Call({-14, -9});
    SoldierUnitC& soldier = CallSoldier(hero, 0);
    // 28 units from his hero, far beyond his place in the troop.
    soldier.Teleport(Base() + Vec2{14, -9});
    // Five rows of six fill the way between them: x from 0 to 7.5 and y from -11.4 to -6.6, with
    // the straight line at -9 through the middle row.
    for (int row = -2; row <= 2; ++row) {
        for (int place = 0; place < 6; ++place) {
            MonsterUnitC& other = Monster({static_cast<float>(place) * 1.5f, -9 + static_cast<float>(row) * 1.2f});
            // Whoever has 0 here finds no enemies, so the crowd is an obstacle and starts no
            // fight.
            other.AtkGoal = 0;
        }
    }
    const float away = (soldier.position - hero.position).Length();
    // The time an unhindered walk to within half the follow range would take at the faster of the
    // two speeds. The 0.7 seconds added below is what the crowd may cost him at most.
    const float needed = (away - HeroUnitC::FollowRange() / 2) / std::max(soldier.MoveSpeed, hero.MoveSpeed);
    Run(needed + 0.7f);
    EXPECT_LT((soldier.position - hero.position).Length(), HeroUnitC::FollowRange() / 2);
}

TEST_F(UnitsTest, ABlowLandsAtTheMomentOfItsAnimation) {
    HeroUnitC& hero = Call();
    int landed = 0;
    hero.Strike(UnitState::NormalAttack, {}, [&] { ++landed; });
    EXPECT_EQ(hero.AnimName, "attack");
    // Asking for idle amid a blow must not cut it short, or the blow would be seen to end before
    // it lands.
    hero.PlayAnim(UnitState::Idle);
    EXPECT_EQ(hero.AnimName, "attack");
    Run(0.2f);
    // The blow lands between 0.2 and 0.4 seconds after Strike, not when it is called.
    EXPECT_EQ(landed, 0);
    Run(0.2f);
    EXPECT_EQ(landed, 1);
    Run(0.5f);
    EXPECT_EQ(hero.AnimName, "idle");

    hero.art = "nobody";
    hero.SetInit();
    // With this art there is no moment to wait for: the blow lands within Strike itself, as landed
    // is 2 without a tick in between.
    hero.Strike(UnitState::NormalAttack, {}, [&] { ++landed; });
    EXPECT_EQ(landed, 2);
}

TEST_F(UnitsTest, WhoIsFrightenedAmidABlowEndsItBeforeHeRuns) {
    HeroUnitC& hero = Call();
    MonsterUnitC& monster = Monster({10, 0});
    // Frozen, it can't come up to him, so what moves him is the fright alone.
    monster.statusC.freeze = true;
    // Turned towards the monster first, so that facing left at the end proves that he turned round
    // to flee.
    hero.CheckFaceDirToPoint(monster.position);
    hero.Strike(UnitState::NormalAttack, {}, [] {});
    hero.statusC.ApplyBuff(&monster.statusC, static_cast<int>(BuffType::BuffKongJu), 5, 0, 0, 1);
    const float from = hero.position.x;
    Run(0.3f);
    // Though already frightened, he stays where he is while the blow is still under way.
    EXPECT_NEAR(hero.position.x, from, 0.1f);
    Run(2);
    EXPECT_LT(hero.position.x, from - 1);
    EXPECT_FALSE(hero.facesRight);
}

TEST_F(UnitsTest, MonstersHaveTheirOwnMinds) {
    // hit tells whether the monster is struck before the clock runs, and fights whether it then
    // goes for the hero. The two Passive rows differ in nothing but the blow, and the last row
    // shows a kind that even a blow doesn't provoke.
    const struct {
        MonsterAttackType type;
        bool hit, fights;
    } cases[] = {{MonsterAttackType::Active, false, true},
                 {MonsterAttackType::Passive, false, false},
                 {MonsterAttackType::Passive, true, true},
                 {MonsterAttackType::OnlyAttackMainCity, true, false}};
    for (const auto& [type, hit, fights] : cases) {
        HeroUnitC& hero = Call();
        // He must strike nobody himself, or a passive monster that is meant to be left alone would
        // be provoked.
        hero.AtkGoal = 0;
        MonsterUnitC& monster = Monster({11, 1}, type);
        if (hit) monster.OnHit(&hero);
        Run(0.5f);
        EXPECT_EQ(monster.AttackTarget == &hero, fights) << static_cast<int>(type) << hit;
        // A new battle, so that neither the hero nor the monster of this case takes part in the
        // next.
        Begin(11);
    }
}

TEST_F(UnitsTest, ABossAmidAScuffleStaysThere) {
    constexpr int strawGeneral = 90109;
    HeroUnitC& hero = Call();
    for (int place = 0; place < 8; ++place) CallSoldier(hero, place);
    const BossUnitC& boss = *battle->SpawnBoss(Base() + Vec2{12, 0}, strawGeneral, BattleTeam::RedTeam, nullptr);
    Run(3);
    // Measured after three seconds, when the two sides have had time to meet. From then on he may
    // be jostled, but for less than four units in ten seconds.
    const Vec2 met = boss.position;
    Run(10);
    // Had he fallen, his keeping to one place would prove nothing.
    EXPECT_FALSE(boss.Dead());
    EXPECT_LT((boss.position - met).Length(), 4);
}

// Whoever stands may be pushed out of reach before the next tick: he would run up to his enemy again and never strike.
TEST_F(UnitsTest, WhoComesWithinReachStrikesAtOnce) {
    SoldierUnitC& soldier = CallSoldier(Call(), 0);
    Monster({14, 0});
    // Ends on the very tick in which the state changes, so the animation checked below must have
    // begun in that same tick and not in the next.
    for (int tick = 0; tick < 90 && soldier.unitState != UnitState::NormalAttack; ++tick) battle->Tick();
    ASSERT_EQ(soldier.unitState, UnitState::NormalAttack);
    EXPECT_EQ(soldier.AnimName, "attack");
}

// Out of reach of its target in the middle of a fight, but called to it all the same.
TEST_F(UnitsTest, AMonsterThatIsTauntedFromFarAwayWhileItStrikesGoesThere) {
    HeroUnitC& hero = Call({10, 0});
    hero.statusC.stun = true;
    MonsterUnitC& monster = Monster({11, 0});
    // Waits for the pause between blows: the monster is still in its fight, but no blow is playing
    // that would hold it back.
    for (int tick = 0; tick < 90 && (monster.unitState != UnitState::NormalAttack || monster.AnimName != "idle");
         ++tick)
        battle->Tick();
    ASSERT_EQ(monster.unitState, UnitState::NormalAttack);
    ASSERT_EQ(monster.AnimName, "idle");
    // From one unit away to 21. The monster must leave its fighting state and follow, which shows
    // when it has passed to the left of 8 from its place at 11.
    hero.Teleport(Base() + Vec2{-10, 0});
    monster.sneeredBy = &hero;
    Run(3);
    EXPECT_LT(monster.position.x, Base().x + 8);
}

TEST_F(UnitsTest, SomeReachOnlyTheGroundAndSomeOnlyTheSky) {
    HeroUnitC& hero = Call();
    Monster({10, 0});
    Monster({10, 1}).CareerId = flying;
    // Both monsters stand within 5 of the hero, so AtkGoal alone decides: 0 reaches neither, 1
    // both, and 2 and 3 one each. Which one that is, isn't asked here.
    for (const auto& [goal, count] : {std::pair(0, 0u), {1, 2u}, {2, 1u}, {3, 1u}}) {
        hero.AtkGoal = goal;
        EXPECT_EQ(hero.Enemies(hero.position, 5).size(), count) << goal;
    }
}

TEST_F(UnitsTest, SoldiersGrowWithWhatTheyFell) {
    SoldierUnitC& soldier = CallSoldier(Call(), 0);
    const float start = soldier.statusC.totalHData.Atk, base = soldier.statusC.baseHData.Atk;
    // percent is the whole gain over the base at that level, not a step added to the one before.
    // With a base of 100 and a start of 120, 75 kills give 120 + 70 = 190, and 99 give no more.
    // Level -1 means that none has been reached yet. The same soldier goes through the rows, so
    // the kills must rise.
    for (const auto& [kills, level, percent] :
         {std::tuple(4, -1, 0), {5, 0, 20}, {15, 1, 20}, {75, 4, 70}, {99, 4, 70}}) {
        while (soldier.AttackKillNums() < kills) soldier.SetAttackKillNums(soldier.AttackKillNums() + 1);
        EXPECT_EQ(soldier.CurKillLv, level);
        EXPECT_NEAR(soldier.statusC.totalHData.Atk, start + base * static_cast<float>(percent) / 100, 0.1f);
    }
}

TEST_F(UnitsTest, GrowthHealsByWhatWasGainedAndNoMore) {
    SoldierUnitC& soldier = CallSoldier(Call(), 0);
    StatusC& status = soldier.statusC;
    const int most = status.totalHData.Hp;
    status.curHp = most / 2;
    soldier.SetAttackKillNums(5);
    EXPECT_GT(status.totalHData.Hp, most);
    // What he gained now must equal what his maximum gained. Wounded to 50 of 100 and grown to
    // 120, he has 70: neither 60, as keeping the share would give, nor the full 120.
    EXPECT_EQ(status.curHp - most / 2, status.totalHData.Hp - most);
}

TEST_F(UnitsTest, AKillPaysAndTeaches) {
    HeroUnitC& hero = Call();
    SoldierUnitC& soldier = CallSoldier(hero, 0);
    MonsterUnitC& monster = Monster({30, 0});
    monster.OnHit(&soldier);
    monster.OnHit(&soldier);
    // Call left 900 behind; from zero, the ore is exactly what the kill paid.
    battle->data.ore = 0;
    const int before = hero.fightHeroData->curTotalExp;
    Kill(monster, soldier);
    EXPECT_EQ(battle->data.ore, monster.monsterDb->killgold);
    EXPECT_EQ(hero.fightHeroData->curTotalExp, before + monster.monsterDb->killexp);
    // One monster fell, yet the count is 3 after two hits and the fatal blow, so it isn't a plain
    // number of the fallen.
    EXPECT_EQ(soldier.AttackKillNums(), 3);
    // A Ref and not a reference, because the body is removed within the three seconds and the Ref
    // must then turn false.
    const Ref<MonsterUnitC> body = monster;
    Run(3);
    EXPECT_FALSE(body);
}

TEST_F(UnitsTest, AFallenHeroTakesAllHisTroopsAndComesBackAsStrong) {
    HeroUnitC& hero = Call();
    battle->orders->GainExp(*hero.fightHeroData, 200);
    EXPECT_GT(hero.fightHeroData->curHeroLv, 3);
    const float atk = hero.statusC.totalHData.Atk;
    EXPECT_GT(atk, hero.statusC.rosterHData->Atk);
    // Held as Refs, since both are looked at again after their bodies are gone.
    const Ref<SoldierUnitC> one = CallSoldier(hero, 0), other = CallSoldier(hero, 1, 107);
    Kill(hero, Monster({12, 0}));
    // They fall with him at once, without a tick in between; the bodies go later.
    EXPECT_TRUE(one->Dead() && other->Dead());
    EXPECT_EQ(battle->HeroDeadTimes, 1);
    Run(3);
    EXPECT_FALSE(one || other);
    // The experience stays with his slot and not with the body, so the next call brings him back
    // with the attack he had gained and not the lower one of the roster.
    EXPECT_NEAR(Call().statusC.totalHData.Atk, atk, 0.01f);
}

TEST_F(UnitsTest, WhatAHeroHasLearntGrowsWithHisLevels) {
    HeroUnitC& hero = Call();
    constexpr int whetstone = 84010;  // "攻击+22%"
    hero.knownSkills.AddOrUpdatePlayerSkill(whetstone, 3);
    // The gain as a share of his base attack. Both grow with the level, so the share stays 0.22; a
    // gain fixed when the skill was learnt would shrink against the growing base.
    const auto share = [&] { return hero.buffManager.Stats().Atk / hero.statusC.baseHData.Atk; };
    EXPECT_NEAR(share(), 0.22f, 0.001f);
    battle->orders->GainExp(*hero.fightHeroData, 300);
    EXPECT_NEAR(share(), 0.22f, 0.001f);
}

TEST_F(UnitsTest, WhatStrengthensSoldiersCountsTheSameInWhicheverOrderItCame) {
    constexpr int swing = 84310, parry = 84320, rations = 84340;  // "攻击+25%", "物防+40%", "生命+30%"
    constexpr int whetstone = 101, together = 109;                // attack, and a part of his armour
    HeroUnitC& hero = Call();
    const auto learn = [](SoldierUnitC& one) {
        for (const int lesson : {swing, parry, rations}) one.knownSkills.AddOrUpdatePlayerSkill(lesson, 3);
    };
    const auto train = [](SoldierUnitC& one) {
        one.AddSoldierTaskProp({.Attup = 60});
        one.UpdateAtkAndHp(100, 10, 40);
    };
    SoldierUnitC &first = CallSoldier(hero, 0), &last = CallSoldier(hero, 1);
    // Of so little armour a part is nothing yet.
    first.statusC.baseHData.Def = last.statusC.baseHData.Def = 1;
    // The first learns, sees the research and then trains; the last does it the other way round.
    // Whatever was computed from an intermediate value instead of the base would show as a
    // difference between them.
    learn(first), train(last);
    for (const int tech : {whetstone, together}) {
        battle->data.ore = 900;
        ASSERT_TRUE(battle->techEffects->Research(tech));
    }
    train(first), learn(last);
    for (SoldierUnitC* one : {&first, &last}) one->PropUpByTime(50);
    const BaseHData &one = first.statusC.totalHData, &other = last.statusC.totalHData;
    EXPECT_NEAR(one.Atk, other.Atk, 0.01f);
    EXPECT_EQ(one.Def, other.Def);
    // Life may differ by a point or two from rounding in another order.
    EXPECT_NEAR(one.Hp, other.Hp, 2);
    EXPECT_EQ(first.statusC.curHp, one.Hp) << "who is unhurt stays so";
    // Just the 25% of the skill counts among the buffs. Training and research raise the total
    // without entering here.
    EXPECT_NEAR(first.buffManager.Stats().Atk / first.statusC.baseHData.Atk, 0.25f, 0.001f);
}

TEST_F(UnitsTest, GiftsOfLifeDoNotFeedEachOther) {
    constexpr int meals = 84022, westWind = 87230, bedtimeStory = 84712;  // "生命+30%", "生命+25%", "生命+15%"
    // Written into the roster before Call, so that he comes to the field with them.
    battle->data.GetHeroData(guard)->outSideSkills = {meals, westWind, bedtimeStory};
    HeroUnitC& hero = Call();
    // By how much the skills multiply his life: with 150 in all, of which 50 come from buffs, it
    // is 150 / 100 = 1.5. As a ratio it can be compared before and after he gains levels.
    const auto times = [&] {
        const auto life = static_cast<float>(hero.statusC.totalHData.Hp);
        return life / (life - static_cast<float>(hero.buffManager.Stats().Hp));
    };
    const float called = times();
    battle->orders->GainExp(*hero.fightHeroData, 1000);
    ASSERT_GT(hero.fightHeroData->curHeroLv, 5);
    EXPECT_NEAR(times(), called, 0.01f);
    // The three multiply to about 1.87. Added together they would give 1.7, which is outside the
    // tolerance.
    EXPECT_NEAR(called, 1.3f * 1.25f * 1.15f, 0.1f);
    EXPECT_EQ(hero.statusC.curHp, hero.statusC.totalHData.Hp) << "who is unhurt stays so";
}

TEST_F(UnitsTest, CalledHomeHeBringsHisSoldiersAndLeavesTheFight) {
    HeroUnitC& hero = Call({15, 0});
    SoldierUnitC& soldier = CallSoldier(hero, 3);
    MonsterUnitC& monster = Monster({17, 0});
    Run(0.5f);
    EXPECT_TRUE(monster.AttackTarget);
    hero.MoveFastToBase();
    // No time has passed: the monster loses its target in the call itself, and the soldier is
    // already beside his hero.
    EXPECT_FALSE(monster.AttackTarget);
    EXPECT_LT((soldier.position - hero.position).Length(), 2);
}

TEST_F(UnitsTest, AnOrderBreaksOffTheWayHome) {
    HeroUnitC& hero = Call({15, 0});
    ASSERT_TRUE(battle->orders->FindOptUIItem(guard)->ClickMoveFast());
    Run(2);
    // The glow is an object of its own on the field, so it is found by its art and not through the
    // hero.
    const auto glows = [&] {
        return std::ranges::any_of(battle->Objects(),
                                   [](const FieldObject* thing) { return thing->art == "MoveFastEff"; });
    };
    EXPECT_TRUE(glows());
    hero.DragDown();
    hero.DragUp(Base() + Vec2{15, 5});
    Run(0.5f);
    EXPECT_FALSE(glows());
    Run(3);
    // Had the way home gone on, he would stand near the base by now.
    EXPECT_GT(hero.position.x, Base().x + 14);
}

// Two heroes wander over the whole map with their troops, twice the same way.
TEST_F(BattleTest, NobodyGetsStuckAndASeedRepeatsABattle) {
    std::vector<std::vector<Vec2>> ends;
    for (int run = 0; run < 2; ++run) {
        Begin(20, 5);
        // The player's choices come from dice of their own, made anew with the same seed in each
        // run, so both battles get the same orders and what differs at the end comes from the
        // battle itself.
        engine::Dice player(3);
        std::map<int, std::pair<Vec2, double>> since;
        while (battle->Seconds() < 180 && !battle->isGameOver) {
            battle->data.ore = 999;
            for (HeroOptUIItem& slot : battle->orders->heroes) {
                slot.ClickHero();
                slot.optSoldierIds = {101, 104, 107, 109};
                slot.ClickSoldier(player.Pick(slot.optSoldierIds));
                const AreaC& area = *player.Pick(battle->areaCList);
                // The roll comes last and is made just for an order that could be given; one is
                // given on a 0. Moving it forward would change which numbers the later choices
                // get.
                if (!area.IsUnlock || !slot.heroUnitC || slot.heroUnitC->isDragPro || player.Int(0, 9)) continue;
                slot.heroUnitC->DragDown();
                // Values in braces are evaluated from left to right, so x is drawn before y with
                // every compiler. As arguments of a function they would have no fixed order.
                slot.heroUnitC->DragUp(area.position + Vec2{player.Float(-15, 15), player.Float(-12, 12)});
            }
            Run(1);
            for (const UnitC* unit : battle->Units()) {
                // Where each unit was when it last got on, and when that was. The mark is renewed
                // when it isn't in Move or is more than half a unit from it, so whoever walks on
                // the spot for 12 seconds counts as stuck.
                auto& [place, when] = since[unit->InstanceId()];
                if (unit->unitState != UnitState::Move || (unit->position - place).Length() > 0.5f)
                    std::tie(place, when) = std::pair(unit->position, battle->Seconds());
                EXPECT_LT(battle->Seconds() - when, 12) << unit->art;
            }
        }
        ends.emplace_back();
        for (const UnitC* unit : battle->Units()) ends.back().push_back(unit->position);
    }
    // Exactly equal, without a tolerance: the smallest difference would grow over a battle.
    EXPECT_EQ(ends[0], ends[1]);
}

}  // namespace
}  // namespace maze
