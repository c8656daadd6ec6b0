/*
 * Moves packets over TCP with asynchronous reads and writes on the service's io context. Bytes
 * read gather in received until the parser finds whole packets there, and framed packets wait in
 * unsent until the socket takes them. Each channel has at most one write under way, and each
 * handler holds the channel by a shared pointer and asks IsDisposed before it goes on.
 */
#include "framework/net/TService.h"

#include <boost/asio/buffer.hpp>
#include <boost/asio/post.hpp>
#include <utility>

#include "engine/base/Log.h"

namespace EModel {
namespace {

using boost::asio::ip::tcp;
using boost::system::error_code;

}  // namespace

TService::TService(const IPEndPoint& address, int packetSizeLength) : packetSizeLength(packetSizeLength) {
    listener.emplace(io, address, [this](tcp::socket socket, std::string remote) {
        const auto channel =
            std::make_shared<TChannel>(*this, ChannelType::Accept, std::move(socket), this->packetSizeLength);
        channel->RemoteAddress = std::move(remote);
        // Filed before acceptCallback, so the channel is already among the service's own when
        // others learn of it.
        channels.emplace(channel->Id, channel);
        acceptCallback(channel);
    });
}

TService::~TService() {
    // The listener's callback uses this service, so it goes before End.
    listener.reset();
    End();
}

std::shared_ptr<AChannel> TService::ConnectChannel(const IPEndPoint& address) {
    // Returned before the connection stands; what is sent until then waits in unsent.
    const auto channel = std::make_shared<TChannel>(*this, ChannelType::Connect, tcp::socket(io), packetSizeLength);
    channels.emplace(channel->Id, channel);
    channel->Connect(address);
    return channel;
}

TChannel::TChannel(AService& service, ChannelType type, tcp::socket socket, int packetSizeLength)
    : AChannel(service, type),
      socket(std::move(socket)),
      packetSizeLength(packetSizeLength),
      parser(packetSizeLength, received),
      connected(type == ChannelType::Accept) {}

void TChannel::Connect(const IPEndPoint& address) {
    RemoteAddress = address.ToString();
    socket.async_connect(ToEndpoint<tcp::endpoint>(address), [self = shared_from_this()](error_code error) {
        if (self->IsDisposed()) return;
        if (error) return self->OnError(ErrorCode::ERR_SocketError);
        SendAtOnce(self->socket);
        self->connected = true;
        // Reading starts here for a channel that connects, because Start found it not yet
        // connected. Start has to be called before this handler runs: it sets no callback itself,
        // and later it would begin a second read.
        self->Receive();
        self->SendNext();
    });
}

void TChannel::Start() {
    if (connected) Receive();
}

void TChannel::Receive() {
    const auto room = received.Last();
    socket.async_read_some(boost::asio::buffer(room.data(), room.size()),
                           [self = shared_from_this()](error_code error, size_t count) {
                               if (self->IsDisposed()) return;
                               if (error == boost::asio::error::eof || error == boost::asio::error::connection_reset)
                                   return self->OnError(ErrorCode::ERR_PeerDisconnect);
                               if (error) return self->OnError(ErrorCode::ERR_SocketError);
                               self->received.Fill(count);
                               self->ReadPackets();
                           });
}

void TChannel::ReadPackets() {
    try {
        // One read may bring several packets or part of one. With two and a half in the buffer,
        // the loop hands over two and leaves the half for the next read.
        while (const auto packet = parser.Next()) {
            readCallback(*packet);
            // The callback may have closed the channel, and then no further packet is handed over.
            if (IsDisposed()) return;
        }
    } catch (const std::exception& error) {
        engine::log::Error("{}, ip: {}", error.what(), RemoteAddress);
        return OnError(ErrorCode::ERR_PacketParserError);
    }
    Receive();
}

void TChannel::Send(std::string_view packet) {
    unsent.Write(PacketParser::Framed(packetSizeLength, packet));
    // Only the first packet since the last write ended posts SendNext; three sent in a row go out
    // from one post. Before the connection stands the flag stays false, and Connect starts the
    // writing.
    if (!connected || std::exchange(sending, true)) return;
    boost::asio::post(socket.get_executor(), [self = shared_from_this()] { self->SendNext(); });
}

void TChannel::SendNext() {
    if (IsDisposed()) return;
    sending = unsent.Length() > 0;
    if (!sending) return;
    const auto next = unsent.First();
    socket.async_write_some(boost::asio::buffer(next.data(), next.size()),
                            [self = shared_from_this()](error_code error, size_t count) {
                                if (self->IsDisposed()) return;
                                if (error) return self->OnError(ErrorCode::ERR_SocketCantSend);
                                // A write may take less than offered: of 100 bytes with 60
                                // written, 60 are skipped and the next write starts at the 61st.
                                self->unsent.Skip(count);
                                self->SendNext();
                            });
}

void TChannel::Close() {
    error_code ignored;
    socket.close(ignored);
}

}  // namespace EModel
