/*
 * Checks the arithmetic of StatusC on two bare fighters who are never spawned into the field.
 * Strike sends a blow through CalDamage and returns the life lost, while Pass drives OnUpdate tick
 * by tick so that timed effects run out. The fighters have round numbers and no critical hits,
 * which makes each expected value exact. Changes to base or growth values count only after
 * CalculateStatus, so the tests call it before they look at totals.
 */
#include "battle/maze/buffs/BuffType.h"
#include "battle/maze/combat/StatusC.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/start/BattleChoice.h"
#include "tests/client_player/PlayerTest.h"

namespace maze {
namespace {

class StatusCTest : public RQFramework::PlayerTest {
protected:
    // Declared before the fighters, whose bodies are built with a reference to it.
    MiGongManager battle{BattleChoice::Instance().maze, 1};

    // Strikes for 100 and has 1000 life, no armour and no luck.
    struct Fighter {
        // The body comes before the status, which is constructed from it; members are built in the
        // order of their declaration.
        FieldObject body;
        StatusC status{body, nullptr};

        Fighter(MiGongManager& battle, BattleTeam team) : body(battle, "", {}) {
            body.team = team;
            status.baseHData.Atk = 100;
            status.baseHData.Hp = 1000;
            status.baseHData.AtkCd = 1;
            status.baseHData.Move = 5;
            status.baseSkillAttr.critAtkPercent = 0;
            status.CalculateStatus();
            // Set last, because CalculateStatus rescales the current life when the maximum
            // changes.
            status.curHp = 1000;
        }
    };
    Fighter hero{battle, BattleTeam::BlueTeam}, foe{battle, BattleTeam::RedTeam};

    // What the foe loses by a blow of so much.
    int Strike(int amount, bool magic = false, StatusC::Hit more = {}) {
        const int before = foe.status.curHp;
        more.atker = &hero.status;
        more.amount = amount;
        foe.status.CalDamage(more, magic);
        return before - foe.status.curHp;
    }
    static void Pass(StatusC& status, float seconds) {
        // Rounds to the nearest number of ticks, since cutting off the fraction could lose a tick
        // to floating point error.
        for (int ticks = static_cast<int>(std::lround(seconds / MiGongManager::kTick)); ticks > 0; --ticks)
            status.OnUpdate(MiGongManager::kTick);
    }
};

TEST_F(StatusCTest, ArmourAndTalentsDecideWhatABlowTakes) {
    struct Case {
        const char* what;
        std::function<void(BaseSkillAttribute& hero, StatusC& foe)> given;
        bool magic;
        int lost;
    };
    // Flat points come off before the percentage: magic armour 50 less 10 is 40, half of it
    // ignored leaves 20, and 100 - 20 = 80. The other order would give 85. With 99 percent of
    // 10000 armour ignored, 100 remain and still swallow the blow down to the least loss of 1.
    // True damage yields 7 and not 8, so that least loss isn't added on top of it.
    const Case cases[] = {
        {"nothing", [](auto&, auto&) {}, false, 100},
        {"armour", [](auto&, auto& foe) { foe.baseHData.Def = 30; }, false, 70},
        {"more armour than blow", [](auto&, auto& foe) { foe.baseHData.Def = 300; }, false, 1},
        {"the most armour that counts, and a part of all of it ignored",
         [](auto& hero, auto& foe) { foe.baseHData.Def = 10000, hero.chuanTou = 99; }, false, 1},
        {"armour ignored", [](auto& hero, auto& foe) { foe.baseHData.Def = 50, hero.chuanTou = 40; }, false, 70},
        {"points ignored", [](auto& hero, auto& foe) { foe.baseHData.Def = 50, hero.chuanTouVal = 20; }, false, 70},
        {"true damage", [](auto& hero, auto& foe) { foe.baseHData.Def = 300, hero.zhenshang = 7; }, false, 7},
        {"stronger", [](auto& hero, auto&) { hero.atkDamageAddPer = 20; }, false, 120},
        {"tougher, at most by 80 percent", [](auto&, auto& foe) { foe.baseSkillAttr.wukang = 95; }, false, 20},
        {"against magic armour only", [](auto&, auto& foe) { foe.baseHData.Def = 30; }, true, 100},
        {"magic armour", [](auto&, auto& foe) { foe.baseHData.ApDef = 30; }, true, 70},
        {"magic armour ignored",
         [](auto& hero, auto& foe) { foe.baseHData.ApDef = 50, hero.mochuanVal = 10, hero.mochuan = 50; }, true, 80},
        {"invulnerable", [](auto&, auto& foe) { foe.wudi = true; }, false, 0},
        {"never hit", [](auto&, auto& foe) { foe.backMiss = true; }, true, 0},
    };
    for (const Case& c : cases) {
        Fighter fresh(battle, BattleTeam::RedTeam);
        // The hero is shared by the cases, so his attributes are kept here and put back at the end
        // of each round; the foe is simply made new.
        BaseSkillAttribute own = hero.status.baseSkillAttr;
        c.given(hero.status.baseSkillAttr, fresh.status);
        fresh.status.CalculateStatus();
        // The second blow must cost as much as the first, which shows that a blow wears down
        // neither armour nor bonuses.
        for (int again = 0; again < 2; ++again) {
            const int before = fresh.status.curHp;
            fresh.status.CalDamage({.atker = &hero.status, .amount = 100}, c.magic);
            EXPECT_EQ(before - fresh.status.curHp, c.lost) << c.what;
        }
        hero.status.baseSkillAttr = own;
    }
}

TEST_F(StatusCTest, AShieldBreaksAndWhatMakesItStrongerCountsOnce) {
    // This one is a fraction, unlike the whole percentages elsewhere: 100 becomes 100 * 1.5 = 150.
    // The bonus is applied when the shield is added and not again later, so a blow of 60 leaves
    // 90, and the next of 100 breaks through with 10.
    foe.status.baseSkillAttr.healAndHuDunUpPercent = 0.5f;
    foe.status.AddHuDun(100);
    EXPECT_EQ(foe.status.HuDunHp(), 150);
    EXPECT_EQ(Strike(60), 0);
    EXPECT_EQ(foe.status.HuDunHp(), 90);
    EXPECT_EQ(Strike(100), 10);
    EXPECT_EQ(foe.status.HuDunHp(), 0);

    config::Buff armour;
    armour.Modulus1 = 25;
    // Only the pointer is stored, so the row must outlive the calls below. The armour comes with
    // the shield and goes when the shield reaches 0.
    foe.status.baseSkillAttr.shieldToAddDef = &armour;
    foe.status.AddHuDun(10);
    EXPECT_EQ(foe.status.totalHData.Def, 25);
    foe.status.SetHuDunHp(0);
    EXPECT_EQ(foe.status.totalHData.Def, 0);
}

TEST_F(StatusCTest, ThornsAndStolenLife) {
    hero.status.curHp = 500;
    hero.status.baseSkillAttr.xixue = 30;
    foe.status.baseSkillAttr.fanshang = 10;
    foe.status.baseSkillAttr.fanshangVal = 5;
    Strike(100);
    // Thorns take 10 percent of 100 and 5 more, which is 15; stolen life gives back 30 percent of
    // the 100 dealt, so he ends at 515.
    EXPECT_EQ(hero.status.curHp, 500 - 15 + 30);
    foe.status.curHp = 10;
    Strike(100);
    EXPECT_TRUE(foe.status.isDead);
    EXPECT_EQ(foe.status.curHp, 0);
    // Neither kind of healing may raise the dead.
    foe.status.Heal(100, false);
    foe.status.HealPercent(50);
    EXPECT_EQ(foe.status.curHp, 0);
}

TEST_F(StatusCTest, LifeKeepsItsShareOfTheMaximum) {
    StatusC& status = hero.status;
    status.curHp = 300;
    status.growthHData.Hp = 1000;
    status.CalculateStatus();
    // 300 of 1000 is 30 percent, and 30 percent of 2000 is 600. With a maximum of 1 the same share
    // would round down to nothing, but recalculating leaves the living at least 1.
    EXPECT_EQ(status.curHp, 600);
    status.growthHData.Hp = -999;
    status.CalculateStatus();
    EXPECT_EQ(status.curHp, 1);
}

TEST_F(StatusCTest, WhatLastsForSecondsLeavesNoTrace) {
    struct Case {
        BuffType type;
        int amount, amount2;
        std::function<float(const StatusC&)> look;
        float before, during;
    };
    const auto attack = [](const StatusC& s) { return s.totalHData.Atk; };
    const auto armour = [](const StatusC& s) { return static_cast<float>(s.totalHData.Def); };
    const auto pause = [](const StatusC& s) { return s.Pause(1); };
    const auto pace = [](const StatusC& s) { return s.Pace(5); };
    // Some amounts are shares: 5 percent of 1000 life adds 50 attack, and 100 percent more speed
    // halves the pause. Slowing by 150 percent would make the speed negative, yet the pause ends
    // at 10.
    const Case cases[] = {
        {BuffType::BuffUpAtk, 30, 0, attack, 100, 130},
        {BuffType::BuffDownAtk, 30, 0, attack, 100, 70},
        {BuffType::BuffDownAtkPer, 25, 0, attack, 100, 75},
        {BuffType::BuffUpHpAtk, 5, 0, attack, 100, 150},
        {BuffType::BuffXinLinZhiHuo, 20, 9, armour, 0, 9},
        {BuffType::BuffUpKuangRe, 100, 0, pause, 1, 0.5f},
        {BuffType::BuffDownAtkCd, 150, 0, pause, 1, 10},
        {BuffType::BuffDownMove, 2, 0, pace, 5, 3},
        {BuffType::BuffChanrao, 0, 0, pace, 5, 0},
        {BuffType::BuffKongJu, 0, 0, pace, 5, 2},
        {BuffType::BuffStun, 0, 0, [](const StatusC& s) { return s.stun ? 1.0f : 0; }, 0, 1},
        {BuffType::BuffHuDun, 40, 0, [](const StatusC& s) { return static_cast<float>(s.HuDunHp()); }, 0, 40},
    };
    StatusC& status = foe.status;
    for (const Case& c : cases) {
        const std::string what = "status " + std::to_string(int(c.type));
        // The cases share one foe, so this also proves that the case before left nothing behind.
        EXPECT_FLOAT_EQ(c.look(status), c.before) << what;
        status.ApplyBuff(&hero.status, int(c.type), 2, c.amount, c.amount2, 1);
        EXPECT_FLOAT_EQ(c.look(status), c.during) << what;
        // Levels gained meanwhile change nothing about what is taken back.
        status.baseHData.Atk += 50;
        // The status lasts 2 seconds: at 1.9 it must still hold, and 0.2 later it must be gone.
        Pass(status, 1.9f);
        status.baseHData.Atk -= 50;
        EXPECT_FLOAT_EQ(c.look(status), c.during) << what;
        Pass(status, 0.2f);
        EXPECT_FLOAT_EQ(c.look(status), c.before) << what;
    }
}

TEST_F(StatusCTest, ControlIsRefusedShortenedAndRefreshed) {
    StatusC& status = foe.status;
    const auto stun = [&] { status.ApplyBuff(&hero.status, int(BuffType::BuffStun), 2, 0, 0, 1); };
    // Takes 30 percent off the duration, so a stun of 2 seconds lasts 1.4. The second one, given
    // at 1.3, starts the time afresh: it holds at 2.6 and is over at 2.8.
    status.baseSkillAttr.renxing = 30;
    stun();
    Pass(status, 1.3f);
    EXPECT_TRUE(status.stun);
    stun();
    Pass(status, 1.3f);
    EXPECT_TRUE(status.stun);
    Pass(status, 0.2f);
    EXPECT_FALSE(status.stun);

    status.baseHData.ApDef = 110;
    status.CalculateStatus();
    hero.status.baseSkillAttr.mochuan = 10;
    stun();
    EXPECT_FALSE(status.stun);
    // With this set on the attacker, the same stun gets through the magic armour that has just
    // refused it.
    hero.status.tulongzhe = true;
    stun();
    EXPECT_TRUE(status.stun);
}

TEST_F(StatusCTest, RegeneratesOnceASecond) {
    hero.status.curHp = 100;
    hero.status.baseSkillAttr.hpRecover = 5;
    // The extra tenth keeps the third second clear of rounding: three times 5 on top of 100 make
    // 115.
    Pass(hero.status, 3.1f);
    EXPECT_EQ(hero.status.curHp, 115);
}

}  // namespace
}  // namespace maze
