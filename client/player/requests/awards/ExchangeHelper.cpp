/*
 * Sends a gift code while the player waits; once it is accepted, the award from the answer is
 * shown and the main buttons are told to update.
 */
#include "client/player/requests/awards/ExchangeHelper.h"

#include "client/player/requests/Ask.h"
#include "server/messages/Player.h"

namespace EModel::ExchangeHelper {

ETask<bool> OnGetExchangeAwardAsync(std::string code) {
    return Ask(C2G_GetExchange{.ExchangeCode = std::move(code)}, [](const G2C_GetExchange& answer) {
        Notify(UINotifEnum::OPEN_AWARD_PANEL, answer.Award);
        Notify(UINotifEnum::UPDATE_MAIN_BTN);
    });
}

}  // namespace EModel::ExchangeHelper
