#include "client/player/requests/shop/SupportGiftHelper.h"

#include "client/player/requests/Ask.h"
#include "server/messages/Recharge.h"

namespace EModel::SupportGiftHelper {

ETask<bool> OnGetSupportGiftAwardAsync(int id) {
    return AskUnseen(C2G_GetSupportGiftAward{.Id = id}, [](const G2C_GetSupportGiftAward& answer) {
        Notify(UINotifEnum::OPEN_AWARD_PANEL, answer.AwardStr);
        Notify(UINotifEnum::GET_AWARD_SUPPORT_GIFT_PANEL);
    });
}

}  // namespace EModel::SupportGiftHelper
