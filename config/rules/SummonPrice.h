// What summoning heroes costs. The screen shows it and the server takes it.
#pragma once

#include "config/rows/Texts.h"
#include "engine/base/Text.h"

namespace config {

enum class CallType { Normal = 1, Senior = 2, Limit = 3 };

// The row of the table configuration with the price: Ids1 diamonds for each, Ids2 the ticket that stands for them.
inline int SummonPriceRow(CallType pool) {
    return pool == CallType::Senior ? 4002 : 4001;
}

inline int SummonTicket(const configuration& price) {
    return static_cast<int>(engine::ParseInt(price.Ids2));
}

struct SummonPrice {
    int tickets = 0, diamonds = 0;
};

// All in tickets when there are enough, else all in diamonds; the limited pool takes diamonds only.
inline SummonPrice PriceOfSummons(CallType pool, const configuration& price, int count, int ticketsOwned) {
    if (pool != CallType::Limit && ticketsOwned >= count) return {count, 0};
    return {0, count * static_cast<int>(engine::ParseInt(price.Ids1))};
}

}  // namespace config
