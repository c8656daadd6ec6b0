/*
 * Asks the server for changes to kings, cards and decks, and for dungeon awards. Each function
 * wraps one request and, once the answer comes, tells the screens by a notification; nothing is
 * written to the player's data here.
 */
#include "client/player/requests/cards/ZodiRuvuHelper.h"

#include "client/player/requests/Ask.h"
#include "server/messages/King.h"
#include "server/messages/Player.h"

namespace EModel::ZodiRuvuHelper {

ETask<bool> OnChangeKingTypeAsync(int kingType) {
    return AskUnseen(C2G_ChangeKingType{.KingType = kingType},
                     [](const auto&) { Notify(UINotifEnum::UPDATE_KING_CARD_PANEL); });
}

ETask<bool> OnCLvlupCardAsync(int cardId) {
    return AskUnseen(C2G_LvlupCard{.CardId = cardId}, [](const auto&) { Notify(UINotifEnum::LVLUP_KING_CARD_PANEL); });
}

ETask<bool> OnChangeCardGroupAsync(int kingType, int cardId, int index) {
    return AskUnseen(C2G_ChangeCardGroup{.KingType = kingType, .CardId = cardId, .Index = index},
                     [](const auto&) { Notify(UINotifEnum::CHANGE_KING_CARD_PANEL); });
}

ETask<bool> OnGetAwardAsync(int type, int awardId) {
    // Two screens hear of this: the first notice goes without data, the second carries the reward
    // text from the answer.
    return Ask(C2G_GetAwardByConfig{.Type = type, .AwardId = awardId}, [](const G2C_GetAwardByConfig& answer) {
        Notify(UINotifEnum::GET_MAIN_DUNGEON_AWARD);
        Notify(UINotifEnum::OPEN_AWARD_PANEL, answer.AwardStr);
    });
}

}  // namespace EModel::ZodiRuvuHelper
