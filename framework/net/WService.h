// Lines over WebSocket, which also pass where only web pages do: each packet is one binary message.
#pragma once

#include <boost/asio/ip/tcp.hpp>
#include <boost/beast/core/flat_buffer.hpp>
#include <boost/beast/websocket/stream.hpp>
#include <deque>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "framework/net/AService.h"
#include "framework/net/Sockets.h"

namespace EModel {

// Makes WebSocket channels for both directions; without an address it only connects.
class WService : public AService {
public:
    WService() = default;
    // Listens there.
    explicit WService(const IPEndPoint& address);
    ~WService() override;

    std::shared_ptr<AChannel> ConnectChannel(const IPEndPoint& address) override;
    // Throws std::bad_optional_access when there is no listener.
    IPEndPoint Address() const override { return listener.value().Address(); }

private:
    std::optional<TcpListener> listener;
};

// One connection, which has to be owned by a shared_ptr before Connect, Accept, Start or Send.
class WChannel : public AChannel, public std::enable_shared_from_this<WChannel> {
public:
    WChannel(AService& service, ChannelType type, boost::asio::ip::tcp::socket socket);

    void Connect(const IPEndPoint& address);
    void Accept(std::function<void()> accepted);
    void Start() override;
    void Send(std::string_view packet) override;

private:
    void Close() override;
    void Connected();
    void Receive();
    void SendNext();

    // The false leaves out support for compressed messages.
    boost::beast::websocket::stream<boost::asio::ip::tcp::socket, false> socket;
    boost::beast::flat_buffer received;
    // Whole packets in the order of sending; once connected, the front one is being written.
    std::deque<std::string> unsent;
    // True only after the WebSocket handshake, not from the TCP connection on.
    bool connected = false;
};

}  // namespace EModel
