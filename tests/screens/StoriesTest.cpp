/*
 * Checks how stories hang on the player's progress: which stage a story's name belongs to, who
 * joins him after a stage, and when the ending is due. The tests write progress into the player's
 * event records and ask Stories again after each change. The last one builds the ending itself and
 * compares its puppets with the table of companions.
 */
#include <set>

#include "client/core/widgets/AllWidgets.h"
#include "engine/anim/Puppet.h"
#include "engine/assets/Assets.h"
#include "screens/guide/Stories.h"
#include "server/player/OneEvents.h"
#include "tests/client_player/PlayerTest.h"

namespace RQFramework {
namespace {

class StoriesTest : public PlayerTest {};

TEST_F(StoriesTest, AStoryBelongsToItsStageAndNoOtherNameIsOne) {
    // The two numbers are read as the digits of a stage, so "1_2_start" gives 12 and "2_0_end"
    // gives 20. An unknown part, a stage like 9_9, a missing part or letters for numbers give 0.
    const std::pair<const char*, int> names[] = {{"1_1_end", 11}, {"2_0_end", 20}, {"1_2_start", 12}, {"1_1_middle", 0},
                                                 {"9_9_end", 0},  {"1_1", 0},      {"a_b_end", 0},    {"", 0}};
    for (const auto& [name, stage] : names) EXPECT_EQ(Stories::StageOf(name), stage) << name;
}

TEST_F(StoriesTest, WhoeverJoinsThePlayerComesOnce) {
    NewPlayer();
    const auto followers = [] { return Player().GetFindOneEventData(EModel::OneEvent::Companions)->EventStr; };
    const std::string before = followers();
    // Nobody joins at stage 13; stage 14 adds "2+0" behind those who are there, and asking twice
    // adds it once.
    Stories::WelcomeFollower(13);
    EXPECT_EQ(followers(), before);
    Stories::WelcomeFollower(14);
    Stories::WelcomeFollower(14);
    EXPECT_EQ(followers(), before + "|2+0");
    Frames(5);
    // Starting and logging in again reads the followers back, so the last check is about what was
    // saved.
    Start();
    EXPECT_TRUE(Wait(EModel::LoginHelper::OnLoginAsync()));
    EXPECT_EQ(followers(), before + "|2+0");
}

TEST_F(StoriesTest, TheEndingWaitsForWhoeverHasWonUntilHeHasSeenIt) {
    NewPlayer();
    const auto& stages = ConfigManager::Instance().GetMigongDataList();
    // Gives one star to each of the first `won` stages, so 3 makes "1|1|1"; it must be at least 1.
    // The highest stage is the last one in both calls, which leaves the stars alone to decide.
    const auto win = [&](size_t won) {
        EModel::PlayerOneEventDataServer stars = *Player().GetFindOneEventData(EModel::OneEvent::StageStars);
        stars.EventStr = "1";
        for (size_t i = 1; i < won; ++i) stars.EventStr += "|1";
        Player().PlayerBaseData.PveMaxLevel = stages.back()->MiGongID;
        Player().SingerUpDatePlayerOneEventServerDict({stars});
    };
    win(stages.size() - 1);
    EXPECT_FALSE(Stories::EndingWaits());
    win(stages.size());
    EXPECT_TRUE(Stories::EndingWaits());
    // The ending follows the last stage only while it waits; once remembered, nothing does.
    EXPECT_EQ(Stories::After(*stages.back()), Stories::Ending());
    Stories::RememberEnding();
    EXPECT_FALSE(Stories::EndingWaits());
    EXPECT_EQ(Stories::After(*stages.back()), "");
    EXPECT_TRUE(Stories::LidIsOpen());
}

TEST_F(StoriesTest, EveryCompanionIsThereAtTheEnd) {
    AddWidgets(engine::Assets::Current().Components());
    engine::SceneObject* told = engine::Assets::Current().Instantiate(Stories::Ending());
    ASSERT_TRUE(told);
    // Parts that begin hidden are switched on before the puppets are gathered.
    for (int i = 0; i < told->ChildCount(); ++i) told->Child(i).SetActive(true);
    std::set<std::string> pieces;
    for (const auto* piece : told->GetAllInChildren<engine::Puppet>()) pieces.insert(piece->Name());
    for (const auto& companion : ConfigManager::Instance().EntourageDict)
        EXPECT_TRUE(pieces.contains(companion.Icon)) << companion.Name;
}

}  // namespace
}  // namespace RQFramework
