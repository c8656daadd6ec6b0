/*
 * Takes in what a server sends unasked and turns it into changes of the player's data.
 * AddPushHandlers ties one plain function to each of three message types, and the dispatcher calls
 * it when such a message comes. Item changes and account data end up in player(), while an order
 * to go offline is logged and may also tell the session that the line is gone.
 */
#include "client/player/Pushes.h"

#include "client/player/NetworkPlayerManager.h"
#include "engine/base/Log.h"
#include "server/messages/Player.h"
#include "server/session/PlayerComponent.h"

namespace RQFramework {
namespace {

// Message is deduced from the parameter of the given function, so that parameter alone decides
// which messages it receives.
template <class Message>
void Add(EModel::OuterMessageDispatcher& dispatcher, void (*take)(const Message&)) {
    const std::function<void(EModel::Session&, const Message&)> handler = [take](auto&, const Message& message) {
        take(message);
    };
    dispatcher.RegisterHandler(EModel::MessageProxy(handler));
}

void TakeItems(const EModel::ItemChangeNotify& changed) {
    player().UpdatePlayerItemData(changed.List);
}

void TakeAccount(const EModel::PlayerBaseDataServer& pushed) {
    // These are no part of it; what the player's game knows of them stays.
    const auto& own = player().PlayerBaseData;
    // The pushed message is const, so the fields that must survive are put into a copy before the
    // whole is handed on.
    auto account = pushed;
    account.LastHookTime = own.LastHookTime;
    account.CallToday = own.CallToday;
    account.CallTodays = own.CallTodays;
    account.ZodiRuvuData.reset();
    player().UpdatePlayerBaseData(account);
}

void GoOffline(const EModel::G2C_PlayerOffline& order) {
    enum Reason { Idle = 1, LoggedInElsewhere = 2 };
    engine::log::Error("收到了服务端的下线指令");
    if (order.MPlayerOfflineType == Idle) engine::log::Error("由于长时间未执行操作而离线");
    // Only type 2 reaches the disconnect below; after an idle order (1) nothing but the log lines
    // happens.
    if (order.MPlayerOfflineType != LoggedInElsewhere) return;
    engine::log::Error("由于账号被顶而离线");
    if (const auto* line = EModel::PlayerComponent::Instance()) line->Disconnected();
}

}  // namespace

void AddPushHandlers(EModel::OuterMessageDispatcher& dispatcher) {
    Add(dispatcher, TakeItems);
    Add(dispatcher, TakeAccount);
    Add(dispatcher, GoOffline);
}

}  // namespace RQFramework
