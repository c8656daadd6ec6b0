#include "client/player/requests/cards/ZodiRuvuHelper.h"

#include <algorithm>

#include "client/player/requests/Ask.h"
#include "server/messages/King.h"
#include "server/messages/Player.h"

namespace EModel::ZodiRuvuHelper {

ETask<bool> OnChangeKingTypeAsync(int kingType) {
    return AskUnseen(C2G_ChangeKingType{.KingType = kingType}, [](const G2C_ChangeKingType& answer) {
        player().PlayerBaseData.ZodiRuvuData.value().CurKingType = answer.KingType;
        Notify(UINotifEnum::UPDATE_KING_CARD_PANEL);
    });
}

ETask<bool> OnCLvlupCardAsync(int cardId) {
    return AskUnseen(C2G_LvlupCard{.CardId = cardId}, [=](const G2C_LvlupCard& answer) {
        PlayerHeroData* card = player().PlayerHeroDic.Find(cardId);
        if (!card) return;
        card->HeroLv = answer.Lvl;
        Notify(UINotifEnum::LVLUP_KING_CARD_PANEL);
    });
}

ETask<bool> OnChangeCardGroupAsync(int kingType, int cardId, int index) {
    return AskUnseen(C2G_ChangeCardGroup{.KingType = kingType, .CardId = cardId, .Index = index},
                     [](const G2C_ChangeCardGroup& answer) {
                         auto& kings = player().PlayerBaseData.ZodiRuvuData.value().KingDatas;
                         const auto king = std::ranges::find(kings, answer.Data.value().KingType, &KingData::KingType);
                         if (king == kings.end()) return;
                         king->CardGroup = answer.Data->CardGroup;
                         Notify(UINotifEnum::CHANGE_KING_CARD_PANEL);
                     });
}

ETask<bool> OnGetAwardAsync(int type, int awardId) {
    return Ask(C2G_GetAwardByConfig{.Type = type, .AwardId = awardId}, [](const G2C_GetAwardByConfig& answer) {
        const PlayerBaseData& account = answer.PlayerBase.value();
        player().PlayerBaseData.Money = account.Money;
        player().PlayerBaseData.Crystal = account.Crystal;
        player().UpdateZodiRuvuData(account.ZodiRuvuData);
        Notify(UINotifEnum::GET_MAIN_DUNGEON_AWARD);
        Notify(UINotifEnum::OPEN_AWARD_PANEL, answer.AwardStr);
    });
}

}  // namespace EModel::ZodiRuvuHelper
