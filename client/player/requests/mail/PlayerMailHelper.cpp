#include "client/player/requests/mail/PlayerMailHelper.h"

#include "client/player/requests/Ask.h"
#include "server/messages/Mail.h"

namespace EModel::PlayerMailHelper {

ETask<bool> OnGetMailListAsync() {
    return AskUnseen(C2G_GetMailList(),
                     [](const G2C_GetMailList& answer) { player().SavePlayerMailDict(answer.MailList); });
}

}  // namespace EModel::PlayerMailHelper
