/*
 * Checks how the mailbox ages, reads and deletes mails, by saving a list, sending one request and
 * comparing the states that are left in order. A request carries a whole mail instead of an id, so
 * the server has to find the one that is meant by its contents.
 */
#include "framework/TimeHelper.h"
#include "server/messages/Mail.h"
#include "tests/server/ServerTest.h"

using namespace EModel;

namespace {

// Age is in seconds before now. Calls with the same age within one second give mails with equal
// times.
PlayerMailData Mail(int32_t age, int32_t state) {
    return {.Tittle = "你好",
            .Award = "1:12:5",
            .Createtime = static_cast<int32_t>(TimeHelper::ClientNowSeconds()) - age,
            .State = state};
}

class MailHandlersTest : public ServerTest {
protected:
    void Save(std::vector<PlayerMailData> mails) {
        Edit([&](PlayerRecords& player) { player.Change<PlayerMailInfo>().MailList = std::move(mails); });
    }
    std::vector<int32_t> States() {
        std::vector<int32_t> states;
        auto records = Records();
        for (const auto& mail : records.Get<PlayerMailInfo>().MailList) states.push_back(mail.State);
        return states;
    }
};

}  // namespace

// States 2 and 4 still hold a reward and outlive the three days; 1 and 3 hold none and go. The
// hour-old mail stays whatever its state.
TEST_F(MailHandlersTest, OldMailsLeaveOnceTheirRewardIsClaimed) {
    constexpr int32_t old = 3 * 24 * 3600;
    Save({Mail(old, 1), Mail(old, 2), Mail(old, 3), Mail(old, 4), Mail(3600, 1)});
    EXPECT_EQ(Ask(C2G_GetMailList()).MailList.size(), 3u);
    EXPECT_EQ(States(), (std::vector<int32_t>{2, 4, 1}));
}

TEST_F(MailHandlersTest, ReadingNeitherLosesNorRenewsAReward) {
    Save({Mail(0, MailState::Read), Mail(0, MailState::UnreadWithReward), Mail(0, MailState::UnreadWithReward)});
    // Asks for Read, yet the mail found still has its reward and so becomes ReadWithReward; its
    // twin stays unread. The second request fits no mail's time and changes nothing.
    Ask(C2G_UpdateMail{.Mail = Mail(0, MailState::Read)});
    EXPECT_EQ(States(), (std::vector<int32_t>{3, 4, 2}));
    Ask(C2G_UpdateMail{.Mail = Mail(100, MailState::ReadWithReward)});
    EXPECT_EQ(States(), (std::vector<int32_t>{3, 4, 2}));
}

TEST_F(MailHandlersTest, OneMailOfASecondIsDeleted) {
    auto other = Mail(0, MailState::Read);
    other.Award = "1:11:500";
    // All four share a second. The one with a reward to claim must stay, and one request takes a
    // single mail even though two are exactly alike.
    Save({other, Mail(0, MailState::ReadWithReward), Mail(0, MailState::Read), Mail(0, MailState::Read)});
    Ask(C2G_DelMail{.Mail = Mail(0, MailState::Read)});
    EXPECT_EQ(States(), (std::vector<int32_t>{3, 4, 3}));
    EXPECT_NE(Ask(C2G_DelMail()).Message, "");
}
