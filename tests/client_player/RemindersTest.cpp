#include "client/player/Reminders.h"
#include "tests/client_player/PlayerTest.h"

using namespace RQFramework;

namespace {

class RemindersTest : public PlayerTest {};

TEST_F(RemindersTest, SignInIsOpenOnceADayForSevenGifts) {
    using enum Reminders::SignIn;
    NewPlayer();
    constexpr int64_t hour = 3600, day = 24 * hour;
    const int64_t noon = 1752552000;
    struct Case {
        const char* gifts;
        int64_t last;
        Reminders::SignIn expected;
    };
    for (const auto& [gifts, last, expected] : {
             Case{"0", 0, Open},
             Case{"1", noon - 11 * hour, DoneToday},
             Case{"1", noon - 13 * hour, Open},
             Case{"3", noon - 30 * day, Open},  // the same day of another month
             Case{"7", noon - day, Over},
         }) {
        Player().SetSingOneEventDataDict({.EventStr = gifts, .OneEventId = 10, .Extend = static_cast<int32_t>(last)});
        EXPECT_EQ(Reminders::SignInToday(), expected) << gifts << " gifts, the last at " << last;
    }
}

TEST_F(RemindersTest, AMailCallsUntilItIsRead) {
    NewPlayer();
    Player().SavePlayerMailDict({{.State = EModel::MailState::Read}, {.State = EModel::MailState::ReadWithReward}});
    EXPECT_FALSE(Reminders::UnreadMail());
    Player().playerMailList.push_back({.State = EModel::MailState::UnreadWithReward});
    EXPECT_TRUE(Reminders::UnreadMail());
}

}  // namespace
