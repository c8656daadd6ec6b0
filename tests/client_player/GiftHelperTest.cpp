/*
 * Asks for sign-in, story and spending gifts as a new player and checks that each is given only
 * when it is due. A test edits the save to meet a gift's condition, waits for the request, and
 * then reads the outcome through GiftHelper, Reminders or the player's own records. A refused
 * request returns false and must leave those as they were.
 */
#include "client/player/Reminders.h"
#include "client/player/requests/awards/GiftHelper.h"
#include "tests/client_player/PlayerTest.h"

namespace RQFramework {
namespace {

namespace GiftHelper = EModel::GiftHelper;

class GiftHelperTest : public PlayerTest {};

TEST_F(GiftHelperTest, ADaysGiftIsTakenOnce) {
    NewPlayer();
    EXPECT_TRUE(Wait(GiftHelper::OnSignInAsync()));
    EXPECT_EQ(GiftHelper::DaysSignedIn(), 1);
    EXPECT_EQ(Reminders::SignInToday(), Reminders::SignIn::DoneToday);

    // The second request of the day is refused and must not count as another day.
    EXPECT_FALSE(Wait(GiftHelper::OnSignInAsync()));
    EXPECT_EQ(GiftHelper::DaysSignedIn(), 1);
}

TEST_F(GiftHelperTest, TheStoryGoesOnWhenAStepIsDone) {
    NewPlayer();
    const auto step = Reminders::NextStoryStep();
    ASSERT_TRUE(step.row);
    EXPECT_FALSE(Wait(GiftHelper::OnFinishStoryStepAsync(*step.row)));
    EXPECT_EQ(Reminders::NextStoryStep().row, step.row);

    // Stage 12 meets the condition of the first story step, which was refused before.
    EditSave([](EModel::PlayerRecords& player) { player.Change<EModel::PlayerBaseInfo>().PveMaxLevel = 12; });
    EXPECT_TRUE(Wait(GiftHelper::OnFinishStoryStepAsync(*step.row)));
    EXPECT_EQ(Reminders::NextStoryStep().row->id, step.row->nextid);
}

TEST_F(GiftHelperTest, GiftsForSpendingWaitForTheirSum) {
    NewPlayer();
    const auto& gift = *ConfigManager::Instance().RmbAwardDict.begin();
    EXPECT_FALSE(Wait(GiftHelper::OnGetSpendingGiftAsync(gift)));
    EXPECT_FALSE(GiftHelper::TookSpendingGift(gift));

    EditSave([&](EModel::PlayerRecords& player) {
        // Exactly the sum needed, so reaching it is enough.
        player.Change<EModel::PlayerBaseInfo>().TotalRenMinBi = static_cast<float>(gift.Need);
    });
    EXPECT_TRUE(Wait(GiftHelper::OnGetSpendingGiftAsync(gift)));
    EXPECT_TRUE(GiftHelper::TookSpendingGift(gift));
}

TEST_F(GiftHelperTest, TroopsAndSkillBooksStayHis) {
    NewPlayer();
    // Must cover the dearest gift in the table, since the loop expects to get every one.
    EditSave([](EModel::PlayerRecords& player) { player.Change<EModel::PlayerBaseInfo>().TotalRenMinBi = 1000; });
    std::vector<EModel::PlayerOneEventData> before;
    for (const auto& gift : ConfigManager::Instance().RmbAwardDict) {
        EXPECT_TRUE(Wait(GiftHelper::OnGetSpendingGiftAsync(gift))) << Tips();
        // Copied after the first gift only, so this older copy knows nothing of the gifts that
        // follow.
        if (before.empty()) before.assign(Player().oneEventDataDict.begin(), Player().oneEventDataDict.end());
    }
    // Troops and books as one text, so that any change in number, order or content shows.
    const auto owned = [] {
        std::string text;
        for (const auto& troop : Player().PlayerBuduiDic) text += EModel::ToJson(troop);
        for (const auto& book : Player().playerSkillBookDataDict) text += EModel::ToJson(book);
        return text;
    };
    const std::string all = owned();
    EXPECT_EQ(Player().PlayerBuduiDic.size(), 3u);
    EXPECT_EQ(Player().playerSkillBookDataDict.size(), 3u);
    EXPECT_EQ(Player().GeBuduiDataById(7007).BuduiNum, 9);  // the first of ten is the troop itself

    // Written back by a screen that still had an older copy.
    Player().SingerUpDatePlayerOneEventServerDict(before);
    // Leaves time for whatever the write sets off before the comparison.
    Frames(3);
    EXPECT_EQ(owned(), all);

    // After a new start and login the same things must come back from the save.
    Start();
    ASSERT_TRUE(Wait(EModel::LoginHelper::OnLoginAsync()));
    EXPECT_EQ(owned(), all);
}

}  // namespace
}  // namespace RQFramework
