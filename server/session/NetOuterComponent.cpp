/*
 * Sets up the network component with its packer and a dispatcher that has no server, and gets the
 * event "DisConnect" logged.
 */
#include "server/session/NetOuterComponent.h"

#include "engine/base/Log.h"
#include "server/session/OuterMessageDispatcher.h"
#include "server/session/ProtobufPacker.h"

namespace EModel {

void DisconnectHandler::Run() {
    engine::log::Error("网络断开");
}

NetOuterComponent::NetOuterComponent() : NetworkComponent(Protocol, Packet::PacketSizeLength2) {
    MessagePacker = std::make_shared<ProtobufPacker>();
    MessageDispatcher = std::make_shared<OuterMessageDispatcher>();
    // A static is initialised once, so a second component doesn't register the handler again.
    static const bool once =
        (EventSystem::Instance().RegisterEvent("DisConnect", std::make_shared<DisconnectHandler>()), true);
    static_cast<void>(once);
}

}  // namespace EModel
