/*
 * Answers the requests to pick a king, to put a card into a king's deck, and to raise a card's
 * level. Each handler checks the request against the tables and the player's records and refuses
 * what doesn't fit before it changes anything. The cards are looked up among the player's heroes,
 * and AddCardHandlers registers the handlers.
 */
#include "server/cards/CardHandlers.h"

#include "config/server/GameCofigComponent.h"
#include "server/cards/CardData.h"
#include "server/heroes/Heroes.h"
#include "server/items/Bag.h"
#include "server/messages/King.h"

namespace EModel {
namespace {

constexpr int32_t deckSize = 9;

G2C_ChangeKingType ChooseKing(const C2G_ChangeKingType& request, PlayerRecords& player) {
    auto& account = player.Change<PlayerBaseInfo>();
    const config::King* row = GameCofigComponent::Inst->GetKingData(request.KingType);
    const KingData* king = FindKingData(account, request.KingType);
    if (!row || !king) Refuse("数据错误");
    // An empty deck marks a king who cannot be played. The limit is strict: with Unlock 10, a
    // PveMaxLevel of 10 is still refused and 11 passes.
    if (king->CardGroup.empty() || account.PveMaxLevel <= row->Unlock) Refuse("该国王尚未解锁");

    CardData(account).CurKingType = request.KingType;
    return {.KingType = request.KingType};
}

G2C_ChangeCardGroup PutCardInDeck(const C2G_ChangeCardGroup& request, PlayerRecords& player) {
    KingData* king = FindKingData(player.Change<PlayerBaseInfo>(), request.KingType);
    if (!king || king->CardGroup.size() != deckSize) Refuse("数据错误");
    if (request.Index < 0 || request.Index >= deckSize) Refuse("数据错误");
    if (!FindHero(player, request.CardId)) Refuse("数据错误");

    king->CardGroup[static_cast<size_t>(request.Index)] = request.CardId;
    return {.Data = KingData{.KingType = king->KingType, .CardGroup = king->CardGroup}};
}

G2C_LvlupCard RaiseCard(const C2G_LvlupCard& request, PlayerRecords& player) {
    PlayerHeroData* card = FindHero(player, request.CardId);
    if (!card) Refuse("数据错误");
    const config::CardLevel* level = GameCofigComponent::Inst->GetCardLevelData(request.CardId, card->HeroLv);
    // NextLevel 0 marks the last level, so nothing is paid there.
    if (!level || level->NextLevel == 0) Refuse("数据错误");
    Pay(player, DecodeItem(level->Common), "物品不足");

    card->HeroLv = level->NextLevel;
    return {.Lvl = card->HeroLv};
}

}  // namespace

void AddCardHandlers(Handlers& handlers) {
    handlers.Add(ChooseKing);
    handlers.Add(PutCardInDeck);
    handlers.Add(RaiseCard);
}

}  // namespace EModel
