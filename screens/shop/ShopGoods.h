// One thing on a shelf of the shop, with its price on the button. The templates ShopGoods and CrystalGoods.
#pragma once

#include <functional>

#include "config/rows/Shop.h"
#include "engine/assets/KeyList.h"
#include "server/messages/PlayerData.h"

// The counters begin anew after a while, so a slot that is sold out stays there.
bool CanBuy(const config::Shop& row, const EModel::PlayerShopItem& goods);

void ShowGoods(engine::KeyList& slot, const config::Shop& row, const EModel::PlayerShopItem& goods,
               std::function<void()> buy);
