/*
 * Plays the end of a stage from the client's side and checks what the player's records hold
 * afterwards: stars, open stages, gold, the king's experience and the tries of events. A test puts
 * its stage into the shared BattleChoice, by PrepareMaze, PrepareCardRun or directly, then reports
 * or pays, and lets the answer arrive before it reads Player(). The choice is a single instance,
 * so what one run leaves in it still holds for the next. The last test works on the numbers alone,
 * without a run.
 */
#include <fmt/format.h>

#include "battle/cards/GameManager.h"
#include "battle/start/BattleChoice.h"
#include "battle/start/PrepareCardRun.h"
#include "battle/start/PrepareMaze.h"
#include "config/rules/Stages.h"
#include "screens/battle/StageRun.h"
#include "screens/battle/common/Growth.h"
#include "screens/dungeons/Sweep.h"
#include "server/messages/OneEvent.h"
#include "server/player/OneEvents.h"
#include "tests/client_player/PlayerTest.h"

namespace {

using StageRunTest = RQFramework::PlayerTest;

// The cases build on each other with one player, so their order matters: 2 stars on stage 11 open
// 12, 3 stars on 12 open 13, and the last case goes back to 11 with a worse result.
TEST_F(StageRunTest, AWonStageKeepsItsBestStarsAndOpensTheNext) {
    NewPlayer();
    Frames(10);
    BattleChoice& data = BattleChoice::Instance();
    PrepareMaze(11);
    data.kingType = 1;
    struct Case {
        int stage, stars;
        const char* saved;
        int open;
    };
    // Lost runs open nothing, and an old stage takes nothing back.
    for (const Case& run :
         {Case{11, 0, "0|0|0", 11}, {11, 2, "2|0|0", 12}, {12, 3, "2|3|0", 13}, {11, 1, "2|3|0", 13}}) {
        // Only the stage is exchanged here; the rest of the choice stays as PrepareMaze left it.
        data.MigongDb = RQFramework::ConfigManager::Instance().GetMigongDataById(run.stage);
        UpdateDungeonsServer(run.stars);
        Frames(20);
        // Five characters hold the stars of the first three stages, one digit each with bars
        // between them.
        EXPECT_EQ(Player().GetFindOneEventData(3)->EventStr.substr(0, 5), run.saved);
        EXPECT_EQ(Player().PlayerBaseData.PveMaxLevel, run.open);
    }
}

TEST_F(StageRunTest, TheHardLineHasItsOwnStarsProgressAndRewards) {
    NewPlayer();
    Frames(10);
    BattleChoice& data = BattleChoice::Instance();
    // The second argument puts the run on the hard line, whose results land in event 19 instead of
    // event 3.
    PrepareMaze(11, 1);
    data.kingType = 1;
    for (const int stage : {11, 12}) {
        // Read anew for each stage, so that each win has to pay by itself.
        const int gold = Player().PlayerBaseData.Money;
        data.MigongDb = RQFramework::ConfigManager::Instance().GetMigongDataById(stage);
        UpdateDungeonsServer(2);
        Frames(20);
        EXPECT_GT(Player().PlayerBaseData.Money, gold);
        ASSERT_TRUE(Player().GetFindOneEventData(19));
        // Extend names the hard stage that comes next: 12 after a win on 11, and 13 after one on
        // 12.
        EXPECT_EQ(Player().GetFindOneEventData(19)->Extend, stage + 1);
    }
    EXPECT_EQ(Player().GetFindOneEventData(19)->EventStr.substr(0, 5), "2|2|0");
    // The main line must not move: no stars there, and stage 11 is still the highest open one.
    EXPECT_EQ(Player().GetFindOneEventData(3)->EventStr.substr(0, 3), "0|0");
    EXPECT_EQ(Player().PlayerBaseData.PveMaxLevel, 11);
}

TEST_F(StageRunTest, ASweepBringsAsMuchAsItsLinePromises) {
    NewPlayer();
    // The save is changed before the login, which then reads it. The main line is open up to 70,
    // and on the hard line stage 11 has 3 stars with 12 as the next.
    EditSave([](EModel::PlayerRecords& records) {
        records.Change<EModel::PlayerBaseInfo>().PveMaxLevel = 70;
        EModel::FindOneEvent(records, EModel::OneEvent::HardStageStars) = {"3", EModel::OneEvent::HardStageStars, 12};
    });
    ASSERT_TRUE(Wait(EModel::LoginHelper::OnLoginAsync()));
    const auto& stages = RQFramework::ConfigManager::Instance().MigongDict;
    for (const bool hard : {false, true}) {
        const int gold = Player().PlayerBaseData.Money;
        SweepStage(stages.At(11), hard);
        Frames(20);
        // PaysLike picks the stage whose reward counts for a player at 70, which for a hard sweep
        // need not be the swept one.
        const std::string& promised = stages.At(config::PaysLike(11, hard, 70)).BossReward;
        // The first entry of a reward is its gold, so a gain of 300 has to match "1:12:300"
        // exactly. A reward without a bar is compared whole, as find then gives npos.
        EXPECT_EQ(fmt::format("1:12:{}", Player().PlayerBaseData.Money - gold), promised.substr(0, promised.find('|')));
    }
}

TEST_F(StageRunTest, ACastleThatWasHeldIsWorthItsHeartsInStarsAndExperienceForItsKing) {
    NewPlayer();
    Frames(10);
    PrepareCardRun(11);
    cards::GameManager run(SetupOfRun(1));
    // Reports the run's stars as they are now and returns the first stage's digit from the record.
    const auto home = [&] {
        UpdateDungeonsServer(run.Stars());
        Frames(20);
        return Player().GetFindOneEventData(3)->EventStr.substr(0, 1);
    };
    const auto experience = [&] { return Player().GetKingData(run.setup.king)->KingExp; };
    const auto before = experience();
    // The same run ends twice with 2 hearts, so only the result differs: lost it is worth 0 stars,
    // won it is worth 2.
    run.hearts = 2;
    run.End(cards::Result::Lost);
    EXPECT_EQ(home(), "0");
    run.End(cards::Result::Won);
    EXPECT_EQ(home(), "2");
    EXPECT_GT(experience(), before);
    EXPECT_EQ(Player().PlayerBaseData.PveMaxLevel, 12);
}

TEST_F(StageRunTest, ACardRunThatBeginsAnewCostsNoTryOfTheEventBeforeIt) {
    NewPlayer();
    Frames(10);
    int event = 0;
    // Takes the last stage of this type in the table; event stays 0 if there is none.
    for (const config::Migong& stage : RQFramework::ConfigManager::Instance().MigongDict) {
        if (stage.LevelType == static_cast<int>(WanFaType::OnlyBoss)) event = stage.MiGongID;
    }
    const auto tries = [] { return Player().GetFindOneEventData(EModel::OneEvent::DayEvents)->EventStr; };
    PrepareMaze(event);
    EXPECT_TRUE(Wait(PayForStage()));
    // Noted after the first payment, so the card run is measured against a try that is already
    // spent.
    const std::string left = tries();
    PrepareCardRun(11);
    EXPECT_TRUE(Wait(PayForStage()));
    EXPECT_EQ(tries(), left);
    // Paying for the event once more must change the tries, which shows that the equality above is
    // no accident of a payment that does nothing.
    PrepareMaze(event);
    EXPECT_TRUE(Wait(PayForStage()));
    EXPECT_NE(tries(), left);
}

TEST_F(StageRunTest, WhatAKingLearntIsToldUpToHisLastLevel) {
    const auto& levels = RQFramework::ConfigManager::Instance().DicKingLv.All();
    const config::KingLv &last = levels.back(), &before = levels[levels.size() - 2];
    auto& player = Player();
    // Puts a king's level and experience before and after a run into the player, where KingGrowth
    // finds them.
    const auto gained = [&](int level, int exp, int newLevel, int newExp) {
        player.OldTempKingLevel = level;
        player.OldTempKingExp = exp;
        player.NewTempKingLevel = newLevel;
        player.NewTempKingExp = newExp;
        return KingGrowth().gained;
    };
    EXPECT_EQ(gained(1, 30, 1, 40), 10);
    // Exp of a row is what it takes to leave that level: the 10 missing at level 1, the whole of
    // level 2, and 20 into level 3.
    EXPECT_EQ(gained(1, levels[1].Exp - 10, 3, 20), 10 + levels[2].Exp + 20);
    EXPECT_EQ(gained(before.Lv, before.Exp - 10, last.Lv, 5), 15);
    EXPECT_EQ(BattleChoice::Instance().SumExp, 15);
    // Within the last level the gain comes out negative, and SumExp keeps the 15 of the call
    // before.
    EXPECT_LT(gained(last.Lv, 5, last.Lv, 15), 0);
    EXPECT_EQ(BattleChoice::Instance().SumExp, 15);
}

}  // namespace
