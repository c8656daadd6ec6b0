// Where sessions with other programs come from: those that are begun here, and those that others begin.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>

#include "framework/Entity.h"
#include "framework/net/AppType.h"
#include "framework/net/NetworkHelper.h"
#include "framework/net/Packet.h"
#include "framework/net/Session.h"

namespace EModel {

class AService;
enum class NetworkProtocol { KCP, TCP, WebSocket };

class NetworkComponent : public Component {
public:
    // Only connects to others. Over TCP, both sides must take as many bytes for the length of a packet.
    explicit NetworkComponent(NetworkProtocol protocol, int packetSizeLength = Packet::PacketSizeLength4);
    // Others may connect at this address, at any free port when that is 0. Throws when it is taken.
    NetworkComponent(NetworkProtocol protocol, const std::string& address,
                     int packetSizeLength = Packet::PacketSizeLength4);
    ~NetworkComponent() override;

    EModel::AppType AppType = EModel::AppType::None;
    // Both must be there before the first session.
    std::shared_ptr<IMessagePacker> MessagePacker;
    std::shared_ptr<IMessageDispatcher> MessageDispatcher;

    // The session may be used at once. When nobody answers at the address, it ends with an error.
    std::shared_ptr<Session> Create(const IPEndPoint& address);
    std::shared_ptr<Session> Create(const std::string& address) { return Create(NetworkHelper::ToIPEndPoint(address)); }

    // Null when there is none, or no more.
    std::shared_ptr<Session> Get(int64_t id) const;
    // Ends the session.
    void Remove(int64_t id);
    size_t Count() const { return sessions.size(); }

    // Where others connect.
    IPEndPoint Address() const;

    // Whatever arrived is done within this call.
    void Update() override;

private:
    std::shared_ptr<Session> Begin(std::shared_ptr<AChannel> channel);

    std::unique_ptr<AService> Service;
    std::map<int64_t, std::shared_ptr<Session>> sessions;
};

}  // namespace EModel
