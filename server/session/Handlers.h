// The rules that answer the player's requests. One function answers one kind of request:
//
//     G2C_BuyArenaCount BuyArenaCount(const C2G_BuyArenaCount&, PlayerRecords& player) {
//         Pay(player, {{Currency::Diamonds, price}}, "钻石不足");
//         auto& account = player.Change<PlayerBaseInfo>();
//         account.ArenaCount += 1;
//         return {.ArenaCount = account.ArenaCount};
//     }
//
// What it changed is saved when it returns. When it refuses or throws, nothing has changed.
#pragma once

#include <any>
#include <map>
#include <stdexcept>
#include <string>
#include <utility>

#include "server/messages/ErrorCode.h"
#include "server/messages/Message.h"
#include "server/state/PlayerRecords.h"

namespace EModel {

struct Refusal : std::runtime_error {
    Refusal(const std::string& message, int32_t error) : std::runtime_error(message), error(error) {}
    int32_t error;
};

// Ends the request; the player reads the message.
[[noreturn]] inline void Refuse(const std::string& message, int32_t error = ErrorCode::ERR_DBException) {
    throw Refusal(message, error);
}

class Handlers {
public:
    template <class Request>
    using Handler = typename Request::Response (*)(const Request&, PlayerRecords&);

    template <class Request>
    void Add(typename Request::Response (*handler)(const Request&, PlayerRecords&)) {
        if (!handlers.emplace(Request::Opcode, handler).second)
            throw std::logic_error("two handlers for one kind of request");
    }

    // Null when no rule answers such a request.
    template <class Request>
    Handler<Request> Find() const {
        const auto found = handlers.find(Request::Opcode);
        return found == handlers.end() ? nullptr : std::any_cast<Handler<Request>>(found->second);
    }

    // What follows from whatever a request has changed; it runs before that is saved.
    void (*afterChanges)(PlayerRecords&) = nullptr;

private:
    std::map<OuterOpcode, std::any> handlers;
};

}  // namespace EModel
