#include "battle/start/TempDataSave.h"

#include "battle/start/PrepareMaze.h"
#include "engine/base/Text.h"
#include "tests/client_player/PlayerTest.h"

namespace {

using TempDataSaveTest = RQFramework::PlayerTest;

TEST_F(TempDataSaveTest, HeroesRiseByWhatEachLevelNeeds) {
    NewPlayer();
    Frames(10);
    PrepareMaze(11, true);
    TempDataSave& data = TempDataSave::Instance();
    ASSERT_FALSE(data.tmpFightHeroList.empty());
    const FightHeroData& hero = data.tmpFightHeroList.front();
    const auto needs = engine::ParseInts(RQFramework::ConfigManager::Instance().FightBaseDic->HeroExp, '|');

    data.UpdateFightHeroDataByAddExp(hero.heroId, needs[0] - 1);
    EXPECT_EQ(hero.curHeroLv, 1);
    data.UpdateFightHeroDataByAddExp(hero.heroId, 1);
    EXPECT_EQ(hero.curHeroLv, 2);
    EXPECT_EQ(hero.curLvHadExp, 0);
    EXPECT_EQ(hero.curLvNeedExp, needs[1]);
    data.UpdateFightHeroDataByAddExp(hero.heroId, 1000000);
    EXPECT_EQ(hero.curHeroLv, static_cast<int>(needs.size()) + 1);
    EXPECT_EQ(hero.curLvNeedExp, 0);
}

TEST_F(TempDataSaveTest, ANewBattleForgetsWhatWasLearntInTheLastOne) {
    NewPlayer();
    Frames(10);
    PrepareMaze(11, true);
    TempDataSave& data = TempDataSave::Instance();
    FightHeroData& hero = data.tmpFightHeroList.front();
    const auto& [group, levels] = *RQFramework::ConfigManager::Instance().SkillListDict.begin();
    const auto outside = hero.outSideSkills;
    data.UpdateHeroFightDataOneSkill(hero.heroId, levels[0]);
    data.UpdateHeroFightDataOneSkill(hero.heroId, levels[1]);
    data.UpdateHeroFightDataOneSkill(hero.heroId, levels[1]);
    EXPECT_EQ(hero.inSideSkills, std::vector{levels[1].ID});

    data.ClearData();
    EXPECT_TRUE(hero.inSideSkills.empty());
    EXPECT_EQ(hero.outSideSkills, outside);
    EXPECT_EQ(hero.curAliveSoldierNumDict.size(), hero.curDeadSoldierNumDict.size());
}

}  // namespace
