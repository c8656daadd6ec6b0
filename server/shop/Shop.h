// What the shop offers a player: fixed goods, goods that change by the hour, and free ones of the card battle.
#pragma once

#include "server/state/PlayerRecords.h"

namespace EModel {

// When the counters of a shop entry begin anew.
enum class ShopReset { Never, Daily, Weekly, Monthly, WithTheGoods };

// Kinds of shops, as the table numbers them. All others sell fixed goods for a price.
constexpr int32_t randomShop = 3;
constexpr int32_t freeShop = 4;  // of the card battle: so many a day, and more for watching adverts

// His shop, with an entry for each row of the table: new rows are there at once, removed ones are gone, prices and
// limits are today's.
PlayerShopInfo& OpenShop(PlayerRecords& player);

void ResetBuyCount(PlayerShopInfo& shop, ShopReset reset);

// Draws new goods, and lets him buy them as often as the last ones.
void RefreshGoods(PlayerRecords& player);

}  // namespace EModel
