/*
 * Answers the requests around entering the game. Create makes a player where there is none, and
 * Login loads one, fills and mends the records, lets the missed time pass and then sends the
 * result. While the game runs, Refresh lets time pass in the same way through PassTime. The client
 * settings and the heartbeat leave the player's records alone.
 */
#include "server/login/LoginHandlers.h"

#include <fmt/format.h>

#include "config/server/GameCofigComponent.h"
#include "engine/base/Text.h"
#include "framework/TimeHelper.h"
#include "server/cards/CardData.h"
#include "server/heroes/Heroes.h"
#include "server/login/NewRole.h"
#include "server/login/PassingTime.h"
#include "server/messages/Login.h"
#include "server/player/Account.h"
#include "server/player/OneEvents.h"
#include "server/shop/Shop.h"
#include "server/stages/Stages.h"
#include "server/tasks/Progress.h"
#include "server/techs/TechHandlers.h"

namespace EModel {
namespace {

constexpr int clientSettingsRow = 1114;

// "A+B|C+D" of the month cards: whoever has C, but no D yet, gets 100 as D.
std::string WithPremiumCard(const std::string& cards) {
    const auto parts = engine::Split(cards, '|');
    if (parts.size() < 2) return cards;
    try {
        const auto premium = engine::ParseInts(parts[1], '+');
        // "1+5|7+0" becomes "1+5|7+100", while "1+5|0+0" and "1+5|7+30" stay as they are.
        if (premium.size() != 2 || premium[0] == 0 || premium[1] != 0) return cards;
        return fmt::format("{}|{}+100", parts[0], premium[0]);
    } catch (const std::invalid_argument&) {
        return cards;  // damaged: no reason to keep him out
    }
}

G2C_LoginGateGame Login(const C2G_LoginGateGame&, PlayerRecords& player) {
    // Asked before the rest is loaded. The error tells the client that there is no player yet.
    if (!player.Has<PlayerBaseInfo>()) Refuse("", ErrorCode::ERR_NotNickUser);
    player.LoadAll();

    // Saves of older versions lack what has come since.
    AddMissingOneEvents(player, StartingOneEvents());
    for (int32_t hero : FirstHeroes()) {
        // The list can name a card several times. Once the first is added it is found, so a
        // missing card comes back once.
        if (!FindHero(player, hero)) AddHero(player, hero);
    }
    // The mending follows the filling of gaps, so that it meets records with nothing left out.
    CompleteHeroes(player);
    MendOneEvents(player);
    MendTechs(player);
    MendLevel(player.Change<PlayerBaseInfo>());
    MendProgress(player.Change<PlayerBaseInfo>());
    MendDecks(player.Change<PlayerBaseInfo>());

    // The game ended in the middle of it.
    GiveBackEventTry(player);
    // PassTime is true on a new day only, so a second login on the same date leaves the cards
    // alone.
    if (PassTime(player)) {
        auto& cards = FindOneEvent(player, OneEvent::MonthCards).EventStr;
        cards = WithPremiumCard(cards);
    }
    if (auto& arena = FindOneEvent(player, OneEvent::Arena).EventStr; arena.empty()) arena = "100";

    // Built last, so that it shows what the mending and the passed time have changed.
    return {
        .PlayerBase = ToMessage(player.Get<PlayerBaseInfo>()),
        .OneEventList = player.Get<PlayerOneEventInfo>().OneList,
        .ServerTime = TimeHelper::ClientNowSeconds(),
    };
}

G2C_CreateRole Create(const C2G_CreateRole& request, PlayerRecords& player) {
    if (player.Has<PlayerBaseInfo>()) Refuse("角色已存在", ErrorCode::ERR_NickAlreadyRegister);
    // From the account in the request just the name is used. Without an account the name is empty,
    // which is accepted.
    const std::string name = request.PlayerBase ? request.PlayerBase->NickName : "";
    if (IsNameTooLong(name)) Refuse("昵称不能超过6个字");
    CreateRole(player, name, request.OneEventList);
    return {
        .PlayerBase = ToMessage(player.Get<PlayerBaseInfo>()),
        .ServerTime = TimeHelper::ClientNowSeconds(),
    };
}

G2C_GetResTime Refresh(const C2G_GetResTime&, PlayerRecords& player) {
    if (!player.Has<PlayerBaseInfo>()) Refuse("服务器 数据错误");
    G2C_GetResTime answer;
    // Time passes before the account is copied into the answer, or the client would get
    // yesterday's numbers.
    answer.IsKuaTian = PassTime(player);
    // The shop's list goes along only on a new day, when its counts of purchases have been reset.
    if (answer.IsKuaTian) answer.PlayerShopList = OpenShop(player).ShopList;
    answer.PlayerBase = ToMessage(player.Get<PlayerBaseInfo>());
    answer.ServerTime = TimeHelper::ClientNowSeconds();
    return answer;
}

G2C_GetServerConfig ClientSettings(const C2G_GetServerConfig&, PlayerRecords&) {
    const config::configuration* row = GameCofigComponent::Inst->GetConstConfig(clientSettingsRow);
    if (!row) Refuse("服务器配置错误");
    // One row holds both numbers, the second as text.
    return {.ConstInt = {static_cast<int32_t>(row->Ids), static_cast<int32_t>(engine::ParseInt(row->Ids1))}};
}

G2C_HeartBeat HeartBeat(const C2G_HeartBeat&, PlayerRecords&) {
    return {};
}

}  // namespace

void AddLoginHandlers(Handlers& handlers) {
    handlers.Add(Login);
    handlers.Add(Create);
    handlers.Add(Refresh);
    handlers.Add(ClientSettings);
    handlers.Add(HeartBeat);
}

}  // namespace EModel
