/*
 * Draws the cards of a king and answers the questions behind them: whether his cards are open,
 * whether he has joined, and how far a card's levels help him. The answers come fresh from the
 * player's records and the tables, as nothing is kept here. ShowKingCard and ShowLockedCard may
 * fill the same cell in turn, so both set its background and the parts "card" and "locked".
 */
#include "screens/kings/KingCard.h"

#include <fmt/format.h>

#include <algorithm>

#include "battle/cards/Rows.h"
#include "client/core/Pictures.h"
#include "client/player/Bag.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/CardTables.h"
#include "config/client/ConfigManager.h"
#include "config/rules/ItemTexts.h"
#include "engine/assets/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"

using namespace RQFramework;
using namespace engine;

bool CardsOpen(const config::King& king) {
    return player().PlayerBaseData.PveMaxLevel >= king.Unlock;
}

bool HasJoined(const config::King& king) {
    // With an Unlock of 20, level 20 opens his cards and only 21 brings him.
    return player().PlayerBaseData.PveMaxLevel > king.Unlock;
}

std::string WayToKing(const config::King& king) {
    const auto& tables = ConfigManager::Instance();
    return tables.GetMigongDataById(king.Unlock) ? fmt::format("通过{}解锁", tables.GetStageTitle(king.Unlock)) : "";
}

bool InDeck(int kingType, int cardId) {
    const auto* king = player().GetKingData(kingType);
    return king && std::ranges::count(king->CardGroup, cardId) > 0;
}

int LastLevelFor(const config::King& king, int cardId) {
    const auto& card = CardTables::Instance().DicCards.At(cardId);
    const auto levels = ConfigManager::Instance().GetCardLevelDatas(cardId);
    // The count is the last level only as long as levels start at 1 and the helping ones come
    // first: four of ten give 4.
    return static_cast<int>(std::ranges::count_if(
        levels, [&](const config::CardLevel* level) { return cards::LevelHelps(king.Type, card, *level); }));
}

void ShowDeckFace(KeyList& keys, int cardId) {
    const auto& tables = ConfigManager::Instance();
    keys.Get<Image>("face")->SetSprite(GetSprite("KingCardFaceIcon", tables.CardShowDict.At(cardId).Icon));
    keys.Get<Image>("quality")->SetSprite(
        GetSprite("CardQuality", fmt::format("CardQuality{}", CardTables::Instance().DicCards.At(cardId).Qua)));
}

void ShowKingCard(KeyList& cell, const config::King& king, int cardId, bool markInDeck) {
    const auto& tables = ConfigManager::Instance();
    const config::CardShow& card = tables.CardShowDict.At(cardId);
    const auto& own = player().GetPlayerHeroDataByID(cardId);
    // HeroId 0 means that the player hasn't got the card; it is then shown grey and at level 1, as
    // are cards of a king not open yet.
    const bool held = own.HeroId != 0 && CardsOpen(king);
    const int level = held ? own.HeroLv : 1;
    const config::CardLevel* row = tables.GetCardLevelData(cardId, level);
    // Goes on without the row: the gain stays empty and no price is shown.
    if (!row) log::Error("找不到CardLevel id = {}", cardId);

    cell.Get<SceneObject>("locked")->SetActive(false);
    cell.Get<SceneObject>("card")->SetActive(true);
    cell.Owner().Get<Image>()->SetSprite(GetSprite("KingCardBg", card.CardBack));
    ShowDeckFace(cell, cardId);
    cell.Get<Image>("face")->grey = !held;
    cell.Get<Label>("name")->SetText(card.Name);
    cell.Get<Label>("gain")->SetText(row ? row->Desc : "");
    cell.Get<Label>("gain")->SetAlpha(level > LastLevelFor(king, cardId) ? 0.5f : 1);
    cell.Get<SceneObject>("held")->SetActive(held);
    cell.Get<Label>("level")->SetText(fmt::format("Lv.{}", own.HeroLv));
    cell.Get<SceneObject>("inDeck")->SetActive(held && markInDeck && InDeck(king.Type, cardId));

    const bool canRise = held && row && row->NextLevel != 0;
    cell.Get<SceneObject>("price")->SetActive(canRise);
    // Off before the return, since a reused cell may still show it.
    cell.Get<SceneObject>("canRise")->SetActive(false);
    if (!canRise) return;
    const auto [item, need] = EModel::ConfigHelper::DecodeItem(row->Common).at(0);
    const int owned = CountOf(item);
    // 5 of 20 fill a quarter; 30 of 20 are held at 1.
    cell.Get<Slider>("price")->SetSilently(std::min(1.0f, static_cast<float>(owned) / static_cast<float>(need)));
    cell.Get<Label>("price.label")->SetText(fmt::format("{}/{}", owned, need));
    cell.Get<SceneObject>("canRise")->SetActive(owned >= need);
}

void ShowLockedCard(KeyList& cell) {
    cell.Owner().Get<Image>()->SetSprite(Assets::Current().Sprite("Common[slotEmpty]"));
    cell.Get<SceneObject>("card")->SetActive(false);
    cell.Get<SceneObject>("locked")->SetActive(true);
    // The empty handler takes the place of a tap set for a card shown here before; ShowKingCard
    // sets none, so its callers have to.
    cell.Owner().Get<Button>()->OnClick({});
}
