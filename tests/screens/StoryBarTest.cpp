/*
 * Checks which goal the story bar names as the player moves on. Each step changes his progress or
 * level, and Text() fills the bar again before it reads the label, so nothing is left over from
 * the step before.
 */
#include "client/core/widgets/AllWidgets.h"
#include "config/rules/Stages.h"
#include "engine/assets/Assets.h"
#include "engine/ui/Label.h"
#include "screens/gifts/StoryBar.h"
#include "server/messages/OneEvent.h"
#include "tests/client_player/PlayerTest.h"

namespace RQFramework {
namespace {

namespace OneEvent = EModel::OneEvent;
using testing::HasSubstr;
using testing::Not;

struct StoryBarTest : PlayerTest {
    engine::KeyList* bar = nullptr;

    StoryBarTest() {
        AddWidgets(engine::Assets::Current().Components());
        NewPlayer();
        bar = engine::Assets::Current().Instantiate("StoryBar")->Get<engine::KeyList>();
    }
    // How far he is, in the story or on the hard line.
    static void At(int event, int step) {
        // Extend carries the step, while the text "1" is the same for both lines.
        Player().SetSingOneEventDataDict({.EventStr = "1", .OneEventId = event, .Extend = step});
    }
    std::string Text() {
        ShowStoryBar(*bar);
        EXPECT_TRUE(bar->Owner().Active());
        return bar->Get<engine::Label>("missionleader_Image_Text")->Text();
    }
};

TEST_F(StoryBarTest, AfterTheStoryItLeadsToHardStagesAndThenToAchievements) {
    EXPECT_THAT(Text(), HasSubstr("桌边小站"));
    // Far beyond the last step of the story, so the bar has to look for another goal.
    constexpr int behindTheEnd = 1000;
    At(OneEvent::MainMission, behindTheEnd);
    Player().PlayerBaseData.PlayerLevel = 45;
    EXPECT_THAT(Text(), HasSubstr("困难第1关"));
    // Counted from the first stage: firstStage itself is hard stage 1, so four further is the
    // fifth.
    At(OneEvent::HardStageStars, config::firstStage + 4);
    EXPECT_THAT(Text(), HasSubstr("困难第5关"));
    // Too weak for the next one.
    Player().PlayerBaseData.PlayerLevel = 1;
    EXPECT_THAT(Text(), Not(HasSubstr("困难")));
}

}  // namespace
}  // namespace RQFramework
