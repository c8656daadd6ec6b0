/*
 * Sells arena attempts for diamonds and refuses the other arena requests that it registers. The
 * price is read from a configuration row at each purchase.
 */
#include "server/arena/ArenaHandlers.h"

#include "config/server/GameCofigComponent.h"
#include "engine/base/Text.h"
#include "server/items/Bag.h"
#include "server/messages/Arena.h"

namespace EModel {
namespace {

constexpr int attemptPriceRow = 1126;

G2C_BuyArenaCount BuyArenaCount(const C2G_BuyArenaCount&, PlayerRecords& player) {
    const auto& tables = *GameCofigComponent::Inst;
    const auto price = static_cast<int32_t>(engine::ParseInt(tables.configurations.At(attemptPriceRow).Ids1));
    // Payment stands before the counters, so a refusal for lack of diamonds leaves them as they
    // were. The answer carries the new totals, not the amount added.
    Pay(player, {{Currency::Diamonds, price}}, "钻石不足");

    auto& account = player.Change<PlayerBaseInfo>();
    account.ArenaCount += 1;
    account.ArenaBuyCount += 1;
    return {.ArenaCount = account.ArenaCount, .ArenaBuyCount = account.ArenaBuyCount};
}

// There is nobody to fight yet. An empty answer would open an empty arena.
template <class Request>
typename Request::Response StayClosed(const Request&, PlayerRecords&) {
    Refuse("竞技场暂未开放");
}

}  // namespace

void AddArenaHandlers(Handlers& handlers) {
    handlers.Add(BuyArenaCount);
    // Each request type needs its own instance, because the return type is that request's
    // Response.
    handlers.Add(StayClosed<C2G_ArenaFight>);
    handlers.Add(StayClosed<C2G_GetArenaData>);
    handlers.Add(StayClosed<C2G_DelArenaReport>);
}

}  // namespace EModel
