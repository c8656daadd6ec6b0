// What summoning heroes costs. The screen shows it and the server takes it.
#pragma once

#include <algorithm>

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

// Tickets first, and diamonds for those that are missing; the limited pool takes diamonds only.
inline SummonPrice PriceOfSummons(CallType pool, const configuration& price, int count, int ticketsOwned) {
    const int tickets = pool == CallType::Limit ? 0 : std::min(count, ticketsOwned);
    return {tickets, (count - tickets) * static_cast<int>(engine::ParseInt(price.Ids1))};
}

}  // namespace config
