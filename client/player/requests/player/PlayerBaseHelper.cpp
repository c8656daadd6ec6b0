#include "client/player/requests/player/PlayerBaseHelper.h"

#include "client/player/requests/Ask.h"
#include "server/messages/Login.h"
#include "server/messages/Player.h"

namespace EModel::PlayerBaseHelper {

ETask<bool> OnGetServerConfigAsync() {
    return AskUnseen(C2G_GetServerConfig(), [](const G2C_GetServerConfig& answer) {
        player().RatingStage = answer.ConstInt.at(0);
        player().RatingDays = answer.ConstInt.at(1);
    });
}

ETask<bool> OnGetAwardByConfigAsync(int type, int awardId, int otherId) {
    return Ask(C2G_GetAwardByConfig{.Type = type, .AwardId = awardId, .OherID = otherId},
               [](const G2C_GetAwardByConfig& answer) {
                   player().OldPlayerLevel = player().PlayerBaseData.PlayerLevel;
                   player().OldPlayerExp = player().PlayerBaseData.PlayerExp;
                   if (answer.PlayerBase) player().UpdatePlayerBaseData(*answer.PlayerBase);
                   Notify(UINotifEnum::OPEN_AWARD_PANEL, answer.AwardStr);
               });
}

}  // namespace EModel::PlayerBaseHelper
