// A card of the collection as it lies in decks and lists: its picture in the colours of its people, what its level adds
// in the card battle, and what the next one costs.
#pragma once

#include <string>

#include "config/rows/Kings.h"
#include "engine/assets/KeyList.h"

// His stage is reached, so his cards show their levels and prices. The king himself comes when it is won.
bool CardsOpen(const config::King& king);
bool HasJoined(const config::King& king);
// The stage that has to be won for him, in words.
std::string WayToKing(const config::King& king);

bool InDeck(int kingType, int cardId);

// The last level of a card that brings this king something; with a higher one he gets nothing from it at all. Troops of
// other peoples fight for him as they come, which is 0.
int LastLevelFor(const config::King& king, int cardId);

// The template is KingCard. In the king's deck a card needs no mark that it is there.
void ShowKingCard(engine::KeyList& cell, const config::King& king, int cardId, bool markInDeck);
// The place of a card whose king is not in the game yet.
void ShowLockedCard(engine::KeyList& cell);
// Its picture, in the frame of its quality.
void ShowDeckFace(engine::KeyList& keys, int cardId);
