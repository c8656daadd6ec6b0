/*
 * Loads, updates, deletes and claims mails. Claiming goes through the general award request of
 * PlayerBaseHelper, while the others have messages of their own.
 */
#include "client/player/requests/mail/PlayerMailHelper.h"

#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/Ask.h"
#include "client/player/requests/player/PlayerBaseHelper.h"
#include "server/messages/Mail.h"

namespace EModel::PlayerMailHelper {

using RQFramework::player;

bool HasReward(const PlayerMailData& mail) {
    // Both are needed: a mail without an award has nothing to take, whatever its state.
    return MailState::RewardWaits(mail.State) && !mail.Award.empty();
}

ETask<bool> OnGetMailListAsync() {
    return AskUnseen(C2G_GetMailList(), [](const G2C_GetMailList& answer) {
        // Stored before the notice, so that whoever hears it finds the new list.
        player().SavePlayerMailDict(answer.MailList);
        Notify(UINotifEnum::UPDATE_MAIN_TIPS);
    });
}

ETask<bool> OnUpdateMailAsync(PlayerMailData mail) {
    return AskUnseen(C2G_UpdateMail{.Mail = std::move(mail)},
                     [](const auto&) { Notify(UINotifEnum::UPDATE_MAIN_TIPS); });
}

ETask<bool> OnDeleteMailAsync(PlayerMailData mail) {
    return AskUnseen(C2G_DelMail{.Mail = std::move(mail)}, [](const auto&) {});
}

ETask<bool> OnGetMailAwardAsync(PlayerMailData mail) {
    // The creation time serves as the award's id. The mail's own award text is passed along to be
    // shown if the answer names none.
    if (!co_await PlayerBaseHelper::OnGetAwardByConfigAsync(ConfigGetAward::Mail, mail.Createtime, 0, mail.Award))
        co_return false;
    Notify(UINotifEnum::UPDATE_MAIN_TIPS);
    co_return true;
}

}  // namespace EModel::PlayerMailHelper
