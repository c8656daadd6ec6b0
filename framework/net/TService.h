// Lines over TCP: each packet goes out with its length before it, in the update after it was sent.
#pragma once

#include <boost/asio/ip/tcp.hpp>
#include <memory>
#include <optional>
#include <string_view>

#include "framework/net/AService.h"
#include "framework/net/Packet.h"
#include "framework/net/Sockets.h"

namespace EModel {

// Owns the listener, if there is one, and makes the channels for both directions, all with the
// same length of the size field.
class TService : public AService {
public:
    explicit TService(int packetSizeLength) : packetSizeLength(packetSizeLength) {}
    // Listens there.
    TService(const IPEndPoint& address, int packetSizeLength);
    ~TService() override;

    std::shared_ptr<AChannel> ConnectChannel(const IPEndPoint& address) override;
    // Throws std::bad_optional_access when the service only connects and has no listener.
    IPEndPoint Address() const override { return listener.value().Address(); }

private:
    const int packetSizeLength;
    std::optional<TcpListener> listener;
};

// One connection. It has to be owned by a shared_ptr before Connect, Start or Send, since their
// handlers call shared_from_this.
class TChannel : public AChannel, public std::enable_shared_from_this<TChannel> {
public:
    TChannel(AService& service, ChannelType type, boost::asio::ip::tcp::socket socket, int packetSizeLength);

    void Connect(const IPEndPoint& address);
    void Start() override;
    void Send(std::string_view packet) override;

private:
    void Close() override;
    void Receive();
    void ReadPackets();
    void SendNext();

    boost::asio::ip::tcp::socket socket;
    const int packetSizeLength;
    CircularBuffer received, unsent;
    // Built on received, so it has to be declared after it.
    PacketParser parser;
    // While sending is true, a write or a posted SendNext is on its way.
    bool connected, sending = false;
};

}  // namespace EModel
