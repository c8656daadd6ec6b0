/*
 * Appends one mail with a time of its own to the player's list.
 */
#include "server/mail/SendMail.h"

#include <algorithm>

#include "framework/TimeHelper.h"

namespace EModel {

void SendMail(PlayerRecords& player, std::string title, std::string content, std::string award) {
    auto& mails = player.Change<PlayerMailInfo>().MailList;
    // With mails at 1000 and 1001, one sent at 1000 gets 1002.
    auto time = static_cast<int32_t>(TimeHelper::ClientNowSeconds());
    while (std::ranges::count(mails, time, &PlayerMailData::Createtime) > 0) ++time;
    // Tested before award is moved from below.
    const int32_t state = award.empty() ? MailState::Unread : MailState::UnreadWithReward;
    mails.push_back({std::move(title), std::move(content), std::move(award), time, state});
}

}  // namespace EModel
