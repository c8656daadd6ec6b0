/*
 * Plays runs through the orders a player can give and checks what is left after each step: phase,
 * coins, hearts, units on their tiles and the hash of the state. Each test begins a run, fills the
 * hand or sells from it until the battle phase is reached, and lets FightOut carry the battle to
 * its end. Several tests play the same seed twice, or many seeds in a row, because equal seeds and
 * orders have to give equal runs.
 */
#include "battle/cards/fight/Targets.h"
#include "tests/battle/cards/CardsTest.h"
#include "tools/play-cards/Proofs.h"

namespace cards {

TEST_F(CardsTest, TheCastleComesFirstThenThreeCardsOfWhichOneIsPlayed) {
    Begin(PlainSetup(3, 1, 1));
    ASSERT_EQ(run->hand.size(), 1u);
    EXPECT_FALSE(run->orders.SellCard(0));
    EXPECT_FALSE(run->orders.PlayCard(0, {0, 0})) << "closed ground";
    // Index 0 still holds the castle card, since neither of the two refused orders took it from
    // the hand.
    EXPECT_TRUE(run->orders.PlayCard(0, {1, 3}));
    EXPECT_EQ(run->board.Castle()->kind, Kind::Palace);
    ASSERT_EQ(run->hand.size(), 3u);
    EXPECT_EQ(run->Phase(), GamePhase::CardUsage);
    // A sale uses up the turn as a placed card would: the phase moves on to the battle while two
    // cards stay in hand.
    EXPECT_TRUE(run->orders.SellCard(1));
    EXPECT_EQ(run->coins, 12 + 9);
    EXPECT_EQ(run->hand.size(), 2u);
    EXPECT_EQ(run->Phase(), GamePhase::Battle);
}

TEST_F(CardsTest, AnEnemyAtTheCastleCostsAHeartAndInTheLastYearTheRun) {
    BeginWithCastle();
    run->orders.SellCard(0);
    FightOut();
    EXPECT_EQ(run->hearts, 2);
    EXPECT_FALSE(run->lastWon);
    EXPECT_EQ(run->year, 2);
    EXPECT_EQ(run->Phase(), GamePhase::RewardSelection) << "the lost year has its reward too";

    RunSetup last = PlainSetup(1, 1, 1);
    // With a single year the first battle is also the last, so losing it takes hearts to 0 at once
    // instead of down to 2.
    last.years = 1;
    Begin(last);
    run->orders.PlayCard(0, {2, 2});
    while (!run->hand.empty()) run->orders.SellCard(0);
    FightOut();
    EXPECT_EQ(run->Outcome(), Result::Lost);
    EXPECT_EQ(run->hearts, 0);
}

TEST_F(CardsTest, AfterABattleAllUnitsStandUpWhereTheyStood) {
    BeginWithCastle();
    Hold({Kind::Soldier, Kind::Soldier, Kind::Soldier});
    ASSERT_TRUE(run->orders.PlayCard(0, {3, 2}));
    ASSERT_EQ(run->Phase(), GamePhase::Battle);
    // The reference is taken before the fight and read again after it, so the tile has to keep its
    // squad, with the fallen still listed.
    const Tile::Squad& squad = *run->board.At({3, 2})->Units();
    ASSERT_EQ(squad.size(), 3u);
    Damage(*run, *squad[1], {1000});
    EXPECT_TRUE(squad[1]->dead);
    FightOut();
    ASSERT_EQ(squad.size(), 3u);
    for (const Unit* unit : squad) {
        EXPECT_FALSE(unit->dead);
        EXPECT_EQ(unit->hp, unit->MaxHp());
        EXPECT_LT((unit->position - run->board.At({3, 2})->position).Length(), 1);
    }
    EXPECT_TRUE(run->Units(Side::Enemy).Empty());
}

TEST_F(CardsTest, TowersAndTheFireOfShootersReachToWhereTheArmiesMeet) {
    constexpr int fights = 20;
    for (const Kind kind : {Kind::ArrowTower, Kind::DistributionTower, Kind::Archer, Kind::Mage, Kind::Elf}) {
        int reached = 0;
        for (uint32_t seed = 1; seed <= fights; ++seed) {
            BeginWithCastle(1, seed);
            Hold({Kind::Soldier, kind, Kind::Farm, Kind::Farm});
            run->year = 5;
            ASSERT_TRUE(run->orders.PlayCard(0, {3, 2}));
            // Index 0 again: the soldier card has left the hand, so the kind under test has moved
            // to the front.
            ASSERT_TRUE(run->orders.PlayCard(0, {2, 1}));
            // Units are judged by the explosions this enchantment brings, towers by hits that
            // count as a building's.
            for (Unit* shooter : run->board.At({2, 1})->Everybody()) shooter->enchantments.burning = 1;
            bool hits = false;
            run->onDamage = [&](const Hit& hit, float) {
                hits = hits || hit.byBuilding || hit.kind == Hit::Kind::Explosion;
            };
            // The line holds: whoever got past it would come near enough for anybody.
            for (Unit* soldier : run->board.At({3, 2})->Everybody()) soldier->enchantments.armourLeft = 1000;
            FightOut();
            // Adds one for a fight with any such hit, however many there were; at least 11 of the
            // 20 fights must have one.
            reached += hits;
        }
        EXPECT_GT(reached, fights / 2) << CardRow(kind).Name;
    }
}

TEST_F(CardsTest, WhateverIsTriedARunEndsAndRefusedOrdersChangeNothing) {
    Findings findings;
    for (uint32_t seed = 1; seed <= 40; ++seed) PlayAnything(seed, findings);
    EXPECT_EQ(findings.faults, std::vector<std::string>());
    EXPECT_EQ(findings.phases.size(), 6u) << "every phase that waits came up";
    EXPECT_GT(findings.refused, 0);
    EXPECT_GT(findings.orders, findings.refused);
    // Strictly below the limit, so no battle was ended merely by running out of time.
    EXPECT_LT(*std::ranges::max_element(findings.fights), Fight::kLongest);
}

TEST_F(CardsTest, TheSameSeedAndOrdersEndTheSame) {
    for (uint32_t seed = 1; seed <= 10; ++seed) {
        const std::vector<uint64_t> years = Years(AnySetup(seed));
        // A run of one year would prove little, so more than one entry is required before the two
        // runs are compared.
        EXPECT_GT(years.size(), 1u);
        EXPECT_EQ(years, Years(AnySetup(seed)));
    }
}

TEST_F(CardsTest, ARefreshedOfferDoesNotChangeTheNextBattle) {
    std::vector<int> armies[2];
    for (int refreshed = 0; refreshed < 2; ++refreshed) {
        BeginWithCastle();
        run->orders.SellCard(0);
        FightOut();
        // Both runs get the same coins, which leaves the refresh as the only order that differs.
        run->coins = 100;
        if (refreshed) ASSERT_TRUE(run->orders.Refresh());
        run->orders.ChooseReward(0);
        run->orders.ChooseLaw(0);
        while (run->Phase() == GamePhase::CardUsage) run->orders.SellCard(0);
        for (const Unit& enemy : run->Units(Side::Enemy)) armies[refreshed].push_back(enemy.role->ID);
    }
    EXPECT_FALSE(armies[0].empty());
    EXPECT_EQ(armies[0], armies[1]);
}

TEST_F(CardsTest, WhoAttacksWhomBelongsToHowARunStands) {
    BeginOnEmptyField();
    // Each pair shares one spot, so swapping targets changes who attacks whom and no position.
    Unit *mine[] = {&Dummy(Side::Player, {0, 0}), &Dummy(Side::Player, {0, 0})},
         *theirs[] = {&Dummy(Side::Enemy, {9, 0}), &Dummy(Side::Enemy, {9, 0})};
    const auto attack = [&](size_t first) {
        SetTarget(*mine[0], theirs[first]);
        SetTarget(*mine[1], theirs[1 - first]);
        return run->StateHash();
    };
    const uint64_t before = attack(0);
    EXPECT_NE(attack(1), before);
    // Going back to the first pairing must bring back the first hash: it depends on the present
    // state, not on how it was reached.
    EXPECT_EQ(attack(0), before);
}

}  // namespace cards
