// Packs that are offered for a few hours when a certain moment comes. The server lists them with the player's account;
// it offers none yet.
#pragma once

#include <string>

#include "server/messages/PlayerData.h"

namespace RQFramework::LimitGifts {

// What brought the offer: Pay.Type of its pack.
enum class Kind { PlayerLevel = 8, CallHero = 12, Energy = 13, Endless = 14, Pve = 15, SoldierTech = 16 };

// None when it was bought or its time is over.
const EModel::LimitGiftData* Find(int giftId);
const EModel::LimitGiftData* OfKind(Kind kind);
const EModel::LimitGiftData* First();
std::string TimeLeft(const EModel::LimitGiftData& gift);

// Shows the open gift of this kind, each one only once by itself. Whether it did.
bool Check(Kind kind);

}  // namespace RQFramework::LimitGifts
