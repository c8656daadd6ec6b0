/*
 * Checks how heroes get from a player's line-up into a maze battle and grow there. PrepareMaze
 * leaves the chosen line in BattleChoice and returns an empty text when the battle may begin;
 * MazeState then makes its own hero data from that line. A player has to exist before either is
 * used.
 */
#include "battle/maze/field/MazeState.h"
#include "battle/start/BattleChoice.h"
#include "battle/start/PrepareMaze.h"
#include "client/player/NetworkPlayerManager.h"
#include "engine/base/Text.h"
#include "tests/client_player/PlayerTest.h"

namespace maze {
namespace {

using MazeStateTest = RQFramework::PlayerTest;

TEST_F(MazeStateTest, HeroesRiseByWhatEachLevelNeeds) {
    NewPlayer();
    Frames(10);
    PrepareMaze(11);
    MazeState data(BattleChoice::Instance().maze.heroes);
    ASSERT_FALSE(data.heroes.empty());
    const FightHeroData& hero = data.heroes.front();
    const auto needs = engine::ParseInts(RQFramework::ConfigManager::Instance().FightBaseDic->HeroExp, '|');

    // One point less than needs[0] leaves the hero at level 1; the next point lifts him to level 2
    // with nothing left over.
    data.UpdateFightHeroDataByAddExp(hero.heroId, needs[0] - 1);
    EXPECT_EQ(hero.curHeroLv, 1);
    data.UpdateFightHeroDataByAddExp(hero.heroId, 1);
    EXPECT_EQ(hero.curHeroLv, 2);
    EXPECT_EQ(hero.curLvHadExp, 0);
    EXPECT_EQ(hero.curLvNeedExp, needs[1]);
    // This is enough for all levels at once. With n entries in needs the hero stops at level n +
    // 1, where nothing more is needed.
    data.UpdateFightHeroDataByAddExp(hero.heroId, 1000000);
    EXPECT_EQ(hero.curHeroLv, static_cast<int>(needs.size()) + 1);
    EXPECT_EQ(hero.curLvNeedExp, 0);
}

TEST_F(MazeStateTest, OnlyTheFirstVictoryIsWonWithoutALineUp) {
    NewPlayer();
    Frames(10);
    EXPECT_EQ(PrepareMaze(11), "");
    Player().PlayerBaseData.PveMaxLevel = 12;
    EXPECT_NE(PrepareMaze(12), "");
    // One hero in the Pve formation is enough: stage 12, refused just before, is now accepted with
    // a line of one.
    Player().playerFormationDic[EModel::FormationType::Pve] = "1001|";
    EXPECT_EQ(PrepareMaze(12), "");
    EXPECT_EQ(BattleChoice::Instance().maze.heroes.size(), 1u);
    EXPECT_NE(PrepareMaze(11, 1), "");  // the hard line has its own
}

TEST_F(MazeStateTest, ANewBattleForgetsWhatWasLearntInTheLastOne) {
    NewPlayer();
    Frames(10);
    PrepareMaze(11);
    const auto& line = BattleChoice::Instance().maze.heroes;
    MazeState data(line);
    FightHeroData& hero = data.heroes.front();
    const auto& [group, levels] = *RQFramework::ConfigManager::Instance().SkillListDict.begin();
    const auto outside = hero.outSideSkills;
    hero.lessons.Add(levels[0]);
    hero.lessons.Add(levels[1]);
    // A later level takes the place of an earlier one from the same group, and adding it twice
    // changes nothing, so a single ID remains.
    hero.lessons.Add(levels[1]);
    EXPECT_EQ(hero.lessons.skills, std::vector{levels[1].ID});

    const FightHeroData again = MazeState(line).heroes.front();
    EXPECT_TRUE(again.lessons.skills.empty());
    EXPECT_EQ(again.outSideSkills, outside);
}

}  // namespace
}  // namespace maze
