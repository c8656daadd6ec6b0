/*
 * Sends the tutorial step the player has reached; nothing in the answer is used and no screen is
 * told.
 */
#include "client/player/requests/player/PlayerGuideHelper.h"

#include "client/player/requests/Ask.h"
#include "server/messages/Player.h"

namespace EModel::PlayerGuideHelper {

ETask<bool> OnUpdateGuideAsync(int step) {
    return AskUnseen(C2G_UpdatePlayerGuide{.GuideStep = step}, [](const auto&) {});
}

}  // namespace EModel::PlayerGuideHelper
