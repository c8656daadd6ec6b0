// Duels on an empty field: who attacks whom, and what each kind does.
#include "battle/cards/fight/Leap.h"
#include "battle/cards/fight/Targets.h"
#include "battle/cards/magic/Enchanting.h"
#include "tests/battle/cards/CardsTest.h"

namespace cards {

// Stages small fights on an emptied field and checks who is chosen, what is lost and who is left.
// SetUp starts each test in a running battle; the test then places its units and either ticks with
// Pass or calls a rule such as Damage or ChooseTarget directly, so that nobody else acts in
// between. Units from Put may strike at once, while a Dummy just endures. EmptyField between cases
// removes the units but keeps the run with its laws and its clock.
class FightTest : public CardsTest {
protected:
    void SetUp() override { BeginOnEmptyField(); }
};

// The foremost enemy stands at x = 3, so the one at 3.9 still belongs to the front rank and the
// one at 4 does not.
TEST_F(FightTest, EachKindHasItsOwnChoiceInTheFrontRank) {
    Unit& near = Dummy(Side::Enemy, {3.9f, 0}, Kind::Archer);
    Unit& strong = Dummy(Side::Enemy, {3, 3}, Kind::Bomber);
    Unit& weak = Dummy(Side::Enemy, {3.4f, 4});
    weak.hp = 1;
    Unit& behind = Dummy(Side::Enemy, {4, 0}, Kind::Bomber);
    // As a bomber with half a point of health he would be both the strongest and the weakest;
    // whoever chose him would have looked past the front rank.
    behind.hp = 0.5f;
    const std::pair<Kind, Unit*> choices[] = {
        {Kind::Archer, &near}, {Kind::Mage, &near}, {Kind::Elf, &weak}, {Kind::Soldier, &strong}, {Kind::Thief, &near}};
    for (const auto& [kind, chosen] : choices) {
        Unit& unit = Put(Side::Player, kind, {2.5f, 0});
        ChooseTarget(*run, unit, 0);
        EXPECT_TRUE(unit.fight.target == chosen) << static_cast<int>(kind);
    }
}

// The enemy at {3, 0} is nearer to all 24 and would get them all without the limit. Once both have
// 11, the last two go to whoever has fewer, which ends at 12 and 12.
TEST_F(FightTest, NobodyJoinsElevenAttackersWhileOthersAreFree) {
    Dummy(Side::Enemy, {3, 0});
    Dummy(Side::Enemy, {3, 2});
    for (int i = 0; i < 24; ++i) ChooseTarget(*run, Put(Side::Player, Kind::Archer, {2, 0}), 0);
    std::vector<int> attackers;
    for (const Unit& enemy : run->Units(Side::Enemy)) attackers.push_back(enemy.fight.attackers);
    EXPECT_EQ(attackers, (std::vector{12, 12})) << "when both are crowded, the one with fewer";
}

TEST_F(FightTest, ThievesLeapOnceBehindTheBackLine) {
    Dummy(Side::Enemy, {0, 0});
    const Unit& archer = Dummy(Side::Enemy, {4, 0}, Kind::Archer);
    Unit& thief = Put(Side::Player, Kind::Thief, {-3, 0});
    // Called by hand, because the battle was already running when the thief was put there.
    PrepareLeap(*run, thief);
    Pass(0.45f);
    EXPECT_LT(thief.position.x, 0);
    Pass(0.75f);
    // He lands just behind the archer, between about 3.99 and 4.41, and has passed the warrior at
    // 0 without stopping to fight him.
    EXPECT_NEAR(thief.position.x, archer.position.x + 0.2f, 0.21f);
    EXPECT_NEAR(thief.position.y, 0, 0.21f);
    Pass(0.5f);
    // After 1.7 seconds the leap is over and has not begun again.
    EXPECT_GE(thief.fight.leaping, kLeapSeconds);
}

TEST_F(FightTest, WhatTheKindsDoToAnEnemyAndTheOneBesideHim) {
    struct Case {
        Kind kind;
        float from, first, beside;  // shares of the attack
        bool survives;
    };
    // The warlock's shares fit a full hit plus an area that weakens evenly to half at its rim: 0.3
    // of 1.2 gives 1 - 0.25 / 2 = 0.875 on top of the 1, and 0.6 of 1.2 gives 1 - 0.5 / 2 = 0.75.
    const Case cases[] = {{Kind::Soldier, 0.3f, 1, 0, true},
                          {Kind::Archer, 4, 1, 0, true},
                          {Kind::Bomber, 0.15f, 1, 1, false},
                          // 0.3 and 0.6 away in an area of 1.2.
                          {Kind::Warlock, 0.3f, 1.875f, 0.75f, true}};
    for (const Case& test : cases) {
        EmptyField();
        Unit& first = Dummy(Side::Enemy, {3, 0}, Kind::Soldier);
        Unit& beside = Dummy(Side::Enemy, {3.3f, 0}, Kind::Mercenary);
        // The unit stands to the left of the first enemy, so the one beside is always 0.3 farther
        // away than the first.
        Unit& unit = Put(Side::Player, test.kind, {3 - test.from, 0});
        unit.stats.Set(Layer::Factor, Stat::Crit, 0);
        // Changes just what he counts for in the choice of a target; his health was set before and
        // stays.
        first.role = &RoleOf(CardRow(Kind::Bomber));  // the strongest draws them
        Pass(0.6f);
        const float attack = unit.stats[Stat::Attack];
        EXPECT_NEAR(first.MaxHp() - first.hp, attack * test.first, 0.1f) << static_cast<int>(test.kind);
        EXPECT_NEAR(beside.MaxHp() - beside.hp, attack * test.beside, 0.1f) << static_cast<int>(test.kind);
        EXPECT_EQ(!unit.dead, test.survives);
    }
}

TEST_F(FightTest, AShamansShotStrengthensAFriendUntilTheBattleEnds) {
    Dummy(Side::Enemy, {3, 0});
    Unit& shaman = Put(Side::Player, Kind::Shaman, {0, 0});
    Unit& other = Put(Side::Player, Kind::Shaman, {0, 0});
    // Far from ready to strike, he gives no blessing of his own within the test, so the bonus
    // comes from one shaman.
    other.fight.sinceBlow = -10;
    Unit& wounded = Dummy(Side::Player, {0, 0});
    const float before = wounded.stats[Stat::Attack];
    // The lowest health draws the shot to him, and the blessing then heals him fully.
    wounded.hp = 1;
    Pass(0.1f);
    EXPECT_FLOAT_EQ(wounded.stats[Stat::Attack], before + shaman.stats[Stat::Attack] / 2);
    EXPECT_EQ(wounded.hp, wounded.MaxHp());
    wounded.stats.EndBattle();
    EXPECT_FLOAT_EQ(wounded.stats[Stat::Attack], before);
}

// A shaman whose 10 became 30 by the factor gives 15. If the bonus were multiplied again by the
// factor of the one he blesses, it would be 45.
TEST_F(FightTest, WhatTheStageGivesToEnemiesCountsOnceInABlessingAndNotInABlast) {
    constexpr float more = 3;
    Dummy(Side::Player, {0, 0});
    Unit& shaman = Put(Side::Enemy, Kind::Shaman, {3, 0});
    Unit& blessed = Dummy(Side::Enemy, {3, 0});
    for (Unit* enemy : {&shaman, &blessed}) enemy->stats.Set(Layer::Factor, Stat::Attack, more);
    const float before = blessed.stats[Stat::Attack];
    Pass(0.1f);
    EXPECT_FLOAT_EQ(blessed.stats[Stat::Attack], before + shaman.stats[Stat::Attack] / 2);

    EmptyField();
    // Keeps an enemy alive after the bomber has burst, so the battle does not end with him.
    Dummy(Side::Enemy, {30, 0});
    Unit& struck = Dummy(Side::Player, {0, 0});
    Unit& bomber = Put(Side::Enemy, Kind::Bomber, {0, 0});
    bomber.stats.Set(Layer::Factor, Stat::Hp, more);
    Pass(0.1f);
    // The bomber's threefold health does not carry over into his blast, which would otherwise take
    // 180.
    EXPECT_FLOAT_EQ(Lost(struck), 60);
}

TEST_F(FightTest, MagesShootAtMostEvery800Milliseconds) {
    Unit& enemy = Dummy(Side::Enemy, {3, 0});
    Unit& mage = Put(Side::Player, Kind::Mage, {2, 0});
    mage.stats.Set(Layer::Factor, Stat::Speed, 10);
    Pass(2);
    // Even at ten times the speed the shots leave at about 0, 0.8 and 1.6 seconds, which makes
    // three in two seconds.
    EXPECT_NEAR((enemy.MaxHp() - enemy.hp) / mage.stats[Stat::Attack], 3, 0.01f);
}

// The bomber's burst empties both sides in one tick. The check for victory has to come before the
// one for defeat, or this would count as lost.
TEST_F(FightTest, TheLastEnemysDeathWinsAlsoWhenHeBurstsAmongTheLastUnits) {
    Put(Side::Player, Kind::Soldier, {0, 0}).hp = 1;
    Put(Side::Enemy, Kind::Bomber, {0.1f, 0});
    Pass(0.1f);
    EXPECT_EQ(run->fight->stage, Fight::Stage::Over);
    EXPECT_TRUE(run->fight->won);
}

TEST_F(FightTest, WhoMarchesOnTheCastleForgetsWhomHeFelledSoThatItsStonesMeetHim) {
    Unit& enemy = Put(Side::Enemy, Kind::Soldier, {0, 0});
    enemy.stats.Set(Layer::Factor, Stat::Hp, 1000);
    enemy.HealFully();
    Unit& fallen = Dummy(Side::Player, {0.3f, 0});
    Pass(0.1f);
    ASSERT_TRUE(enemy.fight.target == &fallen);
    // A hit of exactly the health that is left is enough to fell him.
    Damage(*run, fallen, {fallen.hp});
    // Turned on this late so that the enemy first picks a victim. With nobody else left to strike,
    // the loss measured below is the castle's work.
    run->orders.AutoCastle(true);
    Pass(0.9f);
    EXPECT_FALSE(enemy.fight.target);
    EXPECT_GT(Lost(enemy), 0);
}

TEST_F(FightTest, BombersRunStraightAtTheirEnemy) {
    // Bursting within the time of the straight way proves that he made no detour to a place beside
    // his enemy. That place is drawn at random, so one lucky try would prove little.
    constexpr float away = 2;
    // Each draws another place beside him.
    for (int i = 0; i < 20; ++i) {
        EmptyField();
        Dummy(Side::Enemy, {away, 0});
        const Unit& bomber = Put(Side::Player, Kind::Bomber, {0, 0});
        Pass(away / bomber.Pace());
        EXPECT_TRUE(bomber.dead) << i;
    }
}

TEST_F(FightTest, AnArrowThatIsShotAtAPlaceFliesThereAndHitsNobody) {
    const Unit& enemy = Dummy(Side::Enemy, {3, 0});
    // The target is a position and not a unit, so the arrow has nobody to hit, though an enemy
    // stands exactly where it lands.
    Shoot(*run, {0, 0}, enemy.position, {10, Hit::Kind::Arrow});
    Pass(0.15f);
    ASSERT_EQ(run->fight->arrows.size(), 1u);
    // Half the way in 0.15 seconds means about 10 a second: it arrives after 0.3 and is gone by
    // 0.35.
    EXPECT_NEAR(run->fight->arrows[0].position.x, 1.5f, 0.4f);
    Pass(0.2f);
    EXPECT_TRUE(run->fight->arrows.empty());
    EXPECT_EQ(Lost(enemy), 0);
}

TEST_F(FightTest, VinesHoldEnemiesAlsoWhenNobodyIsLeftButNotForEver) {
    Unit& enemy = Put(Side::Enemy, Kind::Soldier, {0, 0});
    // Set directly, so no orchard is needed and the player's side stays empty.
    enemy.fight.vined = true;
    Pass(1);
    EXPECT_EQ(enemy.position.x, 0);
    // Jumps the clock to the longest time of a fight. From then on vines hold nobody, and the
    // enemy walks on towards smaller x.
    run->fight->seconds = Fight::kLongest;
    Pass(1);
    EXPECT_LT(enemy.position.x, 0);
}

TEST_F(FightTest, EnchantedBlowsReachOthersToo) {
    struct Case {
        // A pointer to a member lets the table name the enchantment that a case sets.
        int Enchantments::*has;
        int layers;
        float seconds, first, others;  // what they lose besides the blow
    };
    const Case cases[] = {{&Enchantments::staticCharge, 1, 0.1f, 0, 1},
                          {&Enchantments::staticCharge, 2, 0.1f, 0, 4},
                          {&Enchantments::poisonBottle, 2, 1.5f, 4, 0}};
    for (const Case& test : cases) {
        EmptyField();
        Unit& first = Dummy(Side::Enemy, {3, 0});
        const Unit* others[] = {&Dummy(Side::Enemy, {4.2f, 0}), &Dummy(Side::Enemy, {5.4f, 0})};
        Unit& unit = Put(Side::Player, Kind::Soldier, {2.7f, 0});
        unit.stats.Set(Layer::Factor, Stat::Crit, 0);
        // So slow that a single blow falls even in the 1.5 seconds that the poison needs; a second
        // one would spoil the sum.
        unit.stats.Set(Layer::Factor, Stat::Speed, 0.2f);
        unit.enchantments.*test.has = test.layers;
        Pass(test.seconds);
        EXPECT_NEAR(first.MaxHp() - first.hp, unit.stats[Stat::Attack] + test.first, 0.1f) << test.layers;
        float lost = 0;
        for (const Unit* other : others) lost += other->MaxHp() - other->hp;
        // The two are counted together, so the test fixes what the lightning takes in all and not
        // how it is shared out.
        EXPECT_NEAR(lost, test.others, 0.1f) << test.layers;
    }
}

TEST_F(FightTest, BurningKillsSetFireToTheRest) {
    Unit& first = Dummy(Side::Enemy, {3, 0});
    Unit& beside = Dummy(Side::Enemy, {3.2f, 0});
    Unit& unit = Put(Side::Player, Kind::Soldier, {2.7f, 0});
    unit.enchantments.burning = 1;
    first.hp = 1;
    // The hit itself takes just 1; the fire counts from the attack of the unit named as its
    // source. No tick passes, so he adds no blow of his own.
    Damage(*run, first, {1, Hit::Kind::Arrow, unit});
    // Half his attack, and at half the radius three quarters of that.
    EXPECT_NEAR(beside.MaxHp() - beside.hp, unit.stats[Stat::Attack] * 0.5f * 0.75f, 0.1f);
}

TEST_F(FightTest, SteelArmourBlocksWholeHitsAndStingsPoisonWhoStrikes) {
    run->laws.Note(Law::Sting);
    run->laws.Note(Law::Venom);
    Unit& unit = Dummy(Side::Player, {0, 0});
    unit.enchantments.steelArmour = 3;
    // Fills the blocks that are left from the layers he has; setting steelArmour alone would not
    // yet stop a hit.
    RenewArmour(*run, unit);
    Unit& enemy = Dummy(Side::Enemy, {3, 0});
    for (int hit = 0; hit < 4; ++hit) {
        // Looks at the health before each hit, so the last round still sees it full after three
        // blocked hits. The fourth goes through and costs 10.
        EXPECT_EQ(unit.hp, unit.MaxHp()) << hit;
        Damage(*run, unit, {10, Hit::Kind::Blow, enemy});
    }
    EXPECT_EQ(unit.hp, unit.MaxHp() - 10);
    // Each of the four hits adds 2, whether the armour blocked it or not.
    EXPECT_EQ(enemy.fight.poison, 4 * 2);
}

TEST_F(FightTest, TheInsurancePaysForEveryNinthWhoFalls) {
    run->laws.Note(Law::Insurance);
    const int before = run->coins;
    for (int i = 1; i <= 18; ++i) {
        Damage(*run, Put(Side::Player, Kind::Imp, {0, 0}), {1000});
        // The division drops the remainder: nothing for the first eight, one coin at the ninth and
        // a second at the eighteenth.
        EXPECT_EQ(run->coins, before + i / 9);
    }
}

TEST_F(FightTest, ASingleJumpOfLightningNeedsACharge) {
    Unit& charged = Put(Side::Player, Kind::Soldier, {0, 0});
    Unit& first = Dummy(Side::Enemy, {3, 0});
    Unit& next = Dummy(Side::Enemy, {3, 1});
    const float before = next.hp;
    // The first enemy is where the lightning starts and the next is the one it could jump to.
    // Without a charge the call changes nothing.
    ProcessChainLightning(*run, charged, first, next);
    EXPECT_EQ(next.hp, before);
    charged.enchantments.staticCharge = 1;
    ProcessChainLightning(*run, charged, first, next);
    EXPECT_FLOAT_EQ(next.hp, before - charged.stats[Stat::Attack]);
}

TEST_F(FightTest, WhoIsCalledBackFightsOnWithThreeTenthsOfHisHealth) {
    Unit& unit = Put(Side::Player, Kind::Soldier, {0, 0});
    Dummy(Side::Enemy, {3, 0});
    // One point more than he has, to show that the health he returns with is counted from MaxHp
    // and not from what was left below zero.
    Damage(*run, unit, {unit.hp + 1});
    ASSERT_TRUE(unit.dead);
    ResurrectUnit(unit);
    EXPECT_FALSE(unit.dead);
    EXPECT_FLOAT_EQ(unit.hp, 0.3f * unit.MaxHp());
}

}  // namespace cards
