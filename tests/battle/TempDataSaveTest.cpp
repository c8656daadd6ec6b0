/*
 * Follows the data that outlives a single battle: experience, line-up, learnt skills and the
 * progress saved for the player. PrepareMaze fills the shared TempDataSave, whose methods are then
 * called directly, without a battle being fought. Each test starts with a new player and a few
 * frames before that, because the data is a single instance used by all of them.
 */
#include "battle/start/PrepareMaze.h"
#include "battle/start/TempDataSave.h"
#include "engine/base/Text.h"
#include "tests/client_player/PlayerTest.h"

namespace {

using TempDataSaveTest = RQFramework::PlayerTest;

TEST_F(TempDataSaveTest, HeroesRiseByWhatEachLevelNeeds) {
    NewPlayer();
    Frames(10);
    PrepareMaze(11);
    TempDataSave& data = TempDataSave::Instance();
    ASSERT_FALSE(data.tmpFightHeroList.empty());
    // A reference, so the checks below see each change without looking the hero up again.
    const FightHeroData& hero = data.tmpFightHeroList.front();
    const auto needs = engine::ParseInts(RQFramework::ConfigManager::Instance().FightBaseDic->HeroExp, '|');

    data.UpdateFightHeroDataByAddExp(hero.heroId, needs[0] - 1);
    EXPECT_EQ(hero.curHeroLv, 1);
    data.UpdateFightHeroDataByAddExp(hero.heroId, 1);
    EXPECT_EQ(hero.curHeroLv, 2);
    EXPECT_EQ(hero.curLvHadExp, 0);
    EXPECT_EQ(hero.curLvNeedExp, needs[1]);
    data.UpdateFightHeroDataByAddExp(hero.heroId, 1000000);
    // Each entry is the price of one step, so the top level is one more than their number: three
    // entries would lead to level 4. Experience beyond that is harmless, and nothing more is
    // needed.
    EXPECT_EQ(hero.curHeroLv, static_cast<int>(needs.size()) + 1);
    EXPECT_EQ(hero.curLvNeedExp, 0);
}

TEST_F(TempDataSaveTest, OnlyTheFirstVictoryIsWonWithoutALineUp) {
    NewPlayer();
    Frames(10);
    EXPECT_TRUE(PrepareMaze(11));
    Player().PlayerBaseData.PveMaxLevel = 12;
    EXPECT_FALSE(PrepareMaze(12));
    Player().playerFormationDic[EModel::FormationType::Pve] = "1001|";
    EXPECT_TRUE(PrepareMaze(12));
    // The closing bar of "1001|" adds no second, empty hero.
    EXPECT_EQ(TempDataSave::Instance().tmpFightHeroList.size(), 1u);
    EXPECT_FALSE(PrepareMaze(11, 1));  // the hard line has its own
}

TEST_F(TempDataSaveTest, ANewBattleForgetsWhatWasLearntInTheLastOne) {
    NewPlayer();
    Frames(10);
    PrepareMaze(11);
    TempDataSave& data = TempDataSave::Instance();
    FightHeroData& hero = data.tmpFightHeroList.front();
    const auto& [group, levels] = *RQFramework::ConfigManager::Instance().SkillListDict.begin();
    // Copied before anything is learnt, to show later that clearing drops only what was gained
    // inside the battle.
    const auto outside = hero.outSideSkills;
    data.UpdateHeroFightDataOneSkill(hero.heroId, levels[0]);
    data.UpdateHeroFightDataOneSkill(hero.heroId, levels[1]);
    // Learning the same level twice adds nothing, and the higher level has replaced the lower, so
    // a single id is left.
    data.UpdateHeroFightDataOneSkill(hero.heroId, levels[1]);
    EXPECT_EQ(hero.inSideSkills, std::vector{levels[1].ID});

    // The heroes themselves stay in the list, which is why the reference taken above can still be
    // read.
    data.ClearData();
    EXPECT_TRUE(hero.inSideSkills.empty());
    EXPECT_EQ(hero.outSideSkills, outside);
    EXPECT_EQ(hero.curAliveSoldierNumDict.size(), hero.curDeadSoldierNumDict.size());
}

TEST_F(TempDataSaveTest, AWonStageKeepsItsBestStarsAndOpensTheNext) {
    NewPlayer();
    Frames(10);
    TempDataSave& data = TempDataSave::Instance();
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
        // The runs build on one another, so their order matters: the last one wins 1 star on stage
        // 11 and must leave the 2 stars and the open stage 13 as they were.
        data.MigongDb = RQFramework::ConfigManager::Instance().GetMigongDataById(run.stage);
        data.UpdateDungeonsServer(run.stars);
        // The result reaches the player only after some frames, so it can't be read straight after
        // the call.
        Frames(20);
        EXPECT_EQ(Player().GetFindOneEventData(3)->EventStr.substr(0, 5), run.saved);
        EXPECT_EQ(Player().PlayerBaseData.PveMaxLevel, run.open);
    }
}

TEST_F(TempDataSaveTest, TheHardLineHasItsOwnStarsProgressAndRewards) {
    NewPlayer();
    Frames(10);
    TempDataSave& data = TempDataSave::Instance();
    PrepareMaze(11, 1);
    data.kingType = 1;
    for (const int stage : {11, 12}) {
        // Read anew for each stage, so that both victories have to pay and not just the first.
        const int gold = Player().PlayerBaseData.Money;
        data.MigongDb = RQFramework::ConfigManager::Instance().GetMigongDataById(stage);
        data.UpdateDungeonsServer(2);
        Frames(20);
        EXPECT_GT(Player().PlayerBaseData.Money, gold);
        ASSERT_TRUE(Player().GetFindOneEventData(19));
        EXPECT_EQ(Player().GetFindOneEventData(19)->Extend, stage + 1);
    }
    EXPECT_EQ(Player().GetFindOneEventData(19)->EventStr.substr(0, 5), "2|2|0");
    // The same stages on the normal line still have no stars, and its furthest stage hasn't moved
    // from 11.
    EXPECT_EQ(Player().GetFindOneEventData(3)->EventStr.substr(0, 3), "0|0");
    EXPECT_EQ(Player().PlayerBaseData.PveMaxLevel, 11);
}

}  // namespace
