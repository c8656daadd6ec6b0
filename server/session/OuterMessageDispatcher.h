// Does what arrives from programs elsewhere: the game's own handlers answer requests, as if they came from here.
#pragma once

#include <functional>
#include <map>
#include <typeinfo>

#include "framework/net/Session.h"
#include "server/session/SessionComponent.h"

namespace EModel {

// What is done with a message that wants no answer.
struct MessageProxy {
    template <class Message>
    explicit MessageProxy(std::function<void(Session&, const Message&)> action)
        : type(typeid(Message)), Handle([action = std::move(action)](Session& session, const std::any& message) {
              action(session, *std::any_cast<Message>(&message));
          }) {}

    const std::type_info& type;
    std::function<void(Session&, const std::any&)> Handle;
};

class OuterMessageDispatcher : public IMessageDispatcher {
public:
    // Without a server requests stay unanswered.
    explicit OuterMessageDispatcher(SessionComponent* server = nullptr) : server(server) {}

    // Several handlers of one class have their turn in this order.
    void RegisterHandler(MessageProxy handler);

    void Dispatch(Session& session, const MessageInfo& message) override;

private:
    SessionComponent* server;
    std::multimap<uint16_t, MessageProxy> handlers;
};

}  // namespace EModel
