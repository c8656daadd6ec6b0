/*
 * Answers the three mail requests by changing the player's stored MailList in place. The requests
 * hold no mail id: the client sends back a whole mail, and reading and deleting search the list
 * for its twin by content. Reading moves a mail from an unread state to the matching read one.
 */
#include "server/mail/MailHandlers.h"

#include <algorithm>

#include "framework/TimeHelper.h"
#include "server/messages/Mail.h"

namespace EModel {
namespace {

constexpr int64_t keptFor = 48 * 3600;

bool HasNothingToClaim(const PlayerMailData& mail) {
    return mail.State == MailState::Unread || mail.State == MailState::Read;
}

// State is left out, so reading finds the mail whatever State the copy carries; DeleteMail
// compares it separately.
bool IsSameMail(const PlayerMailData& a, const PlayerMailData& b) {
    return a.Createtime == b.Createtime && a.Tittle == b.Tittle && a.Content == b.Content && a.Award == b.Award;
}

const PlayerMailData& MailOf(const auto& request) {
    // Refuse must not return here, or the next line would read an empty optional.
    if (!request.Mail) Refuse("邮件不存在");
    return *request.Mail;
}

// Mails without a reward to claim leave after two days.
G2C_GetMailList ListMails(const C2G_GetMailList&, PlayerRecords& player) {
    const int64_t now = TimeHelper::ClientNowSeconds();
    auto& mails = player.Change<PlayerMailInfo>().MailList;
    // A mail of exactly 172800 seconds stays; at 172801 it goes.
    std::erase_if(mails, [&](const auto& mail) {
        return HasNothingToClaim(mail) && now - TimeHelper::FromSaved(mail.Createtime) > keptFor;
    });
    return {.MailList = mails};
}

// The player has opened it. Whether its reward is claimed is not for him to say.
G2C_UpdateMail ReadMail(const C2G_UpdateMail& request, PlayerRecords& player) {
    const PlayerMailData& read = MailOf(request);
    for (PlayerMailData& mail : player.Change<PlayerMailInfo>().MailList) {
        if (!MailState::IsUnread(mail.State) || !IsSameMail(mail, read)) continue;
        mail.State = HasNothingToClaim(mail) ? MailState::Read : MailState::ReadWithReward;
        break;
    }
    return {};
}

G2C_DelMail DeleteMail(const C2G_DelMail& request, PlayerRecords& player) {
    const PlayerMailData& deleted = MailOf(request);
    auto& mails = player.Change<PlayerMailInfo>().MailList;
    const auto mail = std::ranges::find_if(
        mails, [&](const auto& mail) { return mail.State == deleted.State && IsSameMail(mail, deleted); });
    // A mail already gone still gets the plain reply; erasing end() would be undefined.
    if (mail != mails.end()) mails.erase(mail);
    return {};
}

}  // namespace

void AddMailHandlers(Handlers& handlers) {
    handlers.Add(ListMails);
    handlers.Add(ReadMail);
    handlers.Add(DeleteMail);
}

}  // namespace EModel
