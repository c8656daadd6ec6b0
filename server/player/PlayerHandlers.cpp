#include "server/player/PlayerHandlers.h"

#include <algorithm>

#include "server/messages/Player.h"

namespace EModel {
namespace {

constexpr int32_t mostGoldAtOnce = 1500;
constexpr int32_t mostGemsAtOnce = 20;

G2C_AddGoldOrGem AddGoldOrGem(const C2G_AddGoldOrGem& request, PlayerRecords& player) {
    if (request.GoldNum < 0 || request.GemNum < 0) Refuse("参数错误");

    auto& account = player.Change<PlayerBaseInfo>();
    account.Money += std::min(request.GoldNum, mostGoldAtOnce);
    account.Crystal += std::min(request.GemNum, mostGemsAtOnce);
    account.HasChange = true;

    return {.PlayerBase = PlayerBaseDataServer{.Money = account.Money, .Crystal = account.Crystal}};
}

G2C_ChangeOtherHuoBi SpendEnergy(const C2G_ChangeOtherHuoBi& request, PlayerRecords& player) {
    auto& account = player.Change<PlayerBaseInfo>();
    if (request.Energy < 0) Refuse("参数错误");
    if (account.Energy < request.Energy) Refuse("体力不足", ErrorCode::ERR_GoldNotEnough);

    account.Energy -= request.Energy;

    return {.PlayerBase = PlayerBaseDataServer{.Energy = account.Energy}};
}

}  // namespace

void AddPlayerHandlers(Handlers& handlers) {
    handlers.Add(AddGoldOrGem);
    handlers.Add(SpendEnergy);
}

}  // namespace EModel
