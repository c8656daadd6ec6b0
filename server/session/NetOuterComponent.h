// The game's own way to servers elsewhere.
#pragma once

#include "framework/Events.h"
#include "framework/net/NetworkComponent.h"

namespace EModel {

// Hears the event "DisConnect".
class DisconnectHandler : public AEvent<> {
public:
    void Run() override;
};

class NetOuterComponent : public NetworkComponent {
public:
    static constexpr NetworkProtocol Protocol = NetworkProtocol::WebSocket;

    NetOuterComponent();
};

}  // namespace EModel
