/*
 * Moves packets over WebSocket, one message each, on the service's io context. A channel is usable
 * only after two steps, the TCP connection and the WebSocket handshake; Connected then marks it
 * and starts what was queued. Reading and writing are each a chain in which a finished operation
 * begins the next, so neither overlaps with itself. Handlers hold the channel by a shared pointer
 * and stop when it has been disposed.
 */
#include "framework/net/WService.h"

#include <boost/asio/buffer.hpp>
#include <boost/beast/websocket.hpp>
#include <utility>

#include "engine/base/Log.h"
#include "framework/net/Packet.h"

namespace EModel {
namespace {

namespace websocket = boost::beast::websocket;
using boost::asio::ip::tcp;
using boost::system::error_code;

// Sorts the ways a read can fail: the other side closed or vanished, the message was over the
// limit, the stream timed out, or anything else.
int32_t ReadError(error_code error) {
    if (error == websocket::error::closed || error == boost::asio::error::eof ||
        error == boost::asio::error::connection_reset || error == boost::asio::error::broken_pipe)
        return ErrorCode::ERR_WebsocketPeerReset;
    if (error == websocket::error::message_too_big) return ErrorCode::ERR_WebsocketMessageTooBig;
    if (error == boost::beast::error::timeout) return ErrorCode::ERR_WebsocketError;
    return ErrorCode::ERR_WebsocketRecvError;
}

}  // namespace

WService::WService(const IPEndPoint& address) {
    listener.emplace(io, address, [this](tcp::socket socket, std::string remote) {
        const auto channel = std::make_shared<WChannel>(*this, ChannelType::Accept, std::move(socket));
        channel->RemoteAddress = std::move(remote);
        channels.emplace(channel->Id, channel);
        // acceptCallback waits for the handshake, so nobody is given a channel that can't talk
        // yet. The plain pointer is enough, because the handler that holds this function holds the
        // channel too.
        channel->Accept([this, channel = channel.get()] { acceptCallback(GetChannel(channel->Id)); });
    });
}

WService::~WService() {
    // The listener's callback uses this service, so it goes before End.
    listener.reset();
    End();
}

std::shared_ptr<AChannel> WService::ConnectChannel(const IPEndPoint& address) {
    const auto channel = std::make_shared<WChannel>(*this, ChannelType::Connect, tcp::socket(io));
    channels.emplace(channel->Id, channel);
    channel->Connect(address);
    return channel;
}

// The time limits are 10 seconds for a handshake and 20 for silence; pings keep a quiet but living
// connection from reaching the second.
WChannel::WChannel(AService& service, ChannelType type, tcp::socket connection)
    : AChannel(service, type), socket(std::move(connection)) {
    socket.binary(true);
    socket.read_message_max(Packet::MaxSize(Packet::PacketSizeLength4));
    // Asks now and then whether somebody silent is still there.
    socket.set_option(
        websocket::stream_base::timeout{std::chrono::seconds(10), std::chrono::seconds(20), /*keep_alive_pings=*/true});
}

void WChannel::Connect(const IPEndPoint& address) {
    RemoteAddress = address.ToString();
    socket.next_layer().async_connect(
        ToEndpoint<tcp::endpoint>(address), [self = shared_from_this()](error_code error) {
            if (self->IsDisposed()) return;
            if (error) return self->OnError(ErrorCode::ERR_WebsocketConnectError);
            SendAtOnce(self->socket.next_layer());
            self->socket.async_handshake(self->RemoteAddress, "/", [self](error_code refused) {
                if (self->IsDisposed()) return;
                if (refused) return self->OnError(ErrorCode::ERR_WebsocketConnectError);
                self->Connected();
                // Start did nothing while the handshake was under way, so reading begins here.
                self->Receive();
            });
        });
}

void WChannel::Accept(std::function<void()> accepted) {
    socket.async_accept([self = shared_from_this(), accepted = std::move(accepted)](error_code error) {
        if (self->IsDisposed()) return;
        if (error) return self->OnError(ErrorCode::ERR_WebsocketConnectError);
        // Before accepted, so that a Start called from there finds the channel connected and
        // begins to read.
        self->Connected();
        accepted();
    });
}

void WChannel::Connected() {
    connected = true;
    if (!unsent.empty()) SendNext();
}

void WChannel::Start() {
    if (connected) Receive();
}

void WChannel::Receive() {
    socket.async_read(received, [self = shared_from_this()](error_code error, size_t) {
        if (self->IsDisposed()) return;
        if (error == websocket::error::message_too_big)
            engine::log::Error("message too big: {}", self->received.size());
        if (error) return self->OnError(ReadError(error));
        const auto packet = self->received.cdata();
        // The view points into received, so the callback has to copy what it wants to keep.
        self->readCallback({static_cast<const char*>(packet.data()), packet.size()});
        if (self->IsDisposed()) return;
        // A read appends to the buffer; without this the next packet would begin with the bytes of
        // this one.
        self->received.consume(self->received.size());
        self->Receive();
    });
}

void WChannel::Send(std::string_view packet) {
    unsent.emplace_back(packet);
    // A size of 1 means that no write is under way. A second packet sent meanwhile makes it 2 and
    // waits for SendNext.
    if (connected && unsent.size() == 1) SendNext();
}

void WChannel::SendNext() {
    // The write uses the string in place, so it stays at the front until the handler removes it.
    // Adding to the end of a deque doesn't move it.
    socket.async_write(boost::asio::buffer(unsent.front()), [self = shared_from_this()](error_code error, size_t) {
        if (self->IsDisposed()) return;
        if (error) return self->OnError(ErrorCode::ERR_WebsocketSendError);
        self->unsent.pop_front();
        if (!self->unsent.empty()) self->SendNext();
    });
}

void WChannel::Close() {
    error_code ignored;
    // Closes the TCP socket under the stream, without the closing handshake of WebSocket.
    socket.next_layer().close(ignored);
}

}  // namespace EModel
