#include "tests/battle/cards/CardsTest.h"

namespace cards {

TEST_F(CardsTest, TheCastleComesFirstThenThreeCardsOfWhichOneIsPlayed) {
    Begin(PlainSetup(3, 1, 1));
    ASSERT_EQ(run->hand.size(), 1u);
    EXPECT_FALSE(run->orders.SellCard(0));
    EXPECT_FALSE(run->orders.PlayCard(0, {0, 0})) << "closed ground";
    EXPECT_TRUE(run->orders.PlayCard(0, {1, 3}));
    EXPECT_EQ(run->board.Castle()->kind, Kind::Palace);
    ASSERT_EQ(run->hand.size(), 3u);
    EXPECT_EQ(run->Phase(), GamePhase::CardUsage);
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
    EXPECT_EQ(run->year, 2);
    EXPECT_EQ(run->Phase(), GamePhase::RewardSelection) << "the lost year has its reward too";

    RunSetup last = PlainSetup(1, 1, 1);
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

TEST_F(CardsTest, RefusedOrdersChangeNothing) {
    std::map<GamePhase, int> seen;
    for (int king = 1; king <= 5; ++king) {
        Begin(PlainSetup(king, 10, 7));
        engine::Dice dice(1);
        Player player(*run, Sense::Random, 3);
        while (run->Outcome() == Result::Running) {
            ++seen[run->Phase()];
            const auto place = static_cast<size_t>(dice.Int(0, 12));
            const Cell cell{dice.Int(-1, 6), dice.Int(-1, 6)};
            Orders& orders = run->orders;
            const std::function<Answer()> all[] = {[&] { return orders.PlayCard(place, cell); },
                                                   [&] { return orders.SellCard(place + 3); },
                                                   [&] { return orders.AimCastle({}); },
                                                   [&] { return orders.ChooseReward(place); },
                                                   [&] { return orders.ChooseLaw(place); },
                                                   [&] { return orders.ChooseKing(place); },
                                                   [&] { return orders.Buy(place); },
                                                   [&] { return orders.OpenTile(cell); },
                                                   [&] { return orders.Refresh(); }};
            const auto before = run->StateHash();
            const size_t which = static_cast<size_t>(dice.Int(0, 9));
            if (const Answer answer = all[which](); !answer)
                ASSERT_EQ(run->StateHash(), before) << which << answer.refused;
            player.Step();
        }
    }
    EXPECT_EQ(seen.size(), 7u) << "every phase that waits came up";
}

TEST_F(CardsTest, TheSameSeedAndOrdersEndTheSame) {
    for (const Sense sense : {Sense::Random, Sense::Sensible}) {
        for (int king = 1; king <= 5; ++king) {
            std::vector<uint64_t> years[2];
            for (auto& hashes : years) {
                Begin(PlainSetup(king, 30, 5));
                run->onFightEnd = [&](const Fight&) { hashes.push_back(run->StateHash()); };
                Player(*run, sense, 2).PlayOut();
            }
            EXPECT_GT(years[0].size(), 1u);
            EXPECT_EQ(years[0], years[1]);
        }
    }
}

TEST_F(CardsTest, ARefreshedOfferDoesNotChangeTheNextBattle) {
    std::vector<int> armies[2];
    for (int refreshed = 0; refreshed < 2; ++refreshed) {
        BeginWithCastle();
        run->orders.SellCard(0);
        FightOut();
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

}  // namespace cards
