/*
 * Runs all lines of a service over one UDP socket. Update empties the socket, hands a datagram to
 * the channel it names, then gives the open channels their turn to knock, resend or give up. A SYN
 * brings the connecting side's number, the ACK brings the accepting side's, and this second one
 * becomes the Kcp conversation on both sides. Until then packets wait in unsent; afterwards Kcp
 * cuts them into the segments that MSG datagrams carry.
 */
#include "framework/net/KService.h"

#include <array>
#include <boost/asio/buffer.hpp>
#include <stdexcept>
#include <utility>
#include <vector>

#include "engine/base/Bytes.h"
#include "engine/base/Random.h"
#include "engine/time/Clock.h"
#include "framework/net/Sockets.h"

namespace EModel {
namespace {

using boost::asio::ip::udp;
using boost::system::error_code;

constexpr uint32_t knockPause = 500;
constexpr uint32_t patience = 10'000;
// Send asks before it adds, so 513 packets may wait in unsent, and the next one ends the line.
constexpr int mostWaiting = 512;
constexpr int mostDatagramsAnUpdate = 4096;

uint32_t Now() {
    // By way of int64_t the value wraps at 2^32, after nearly 50 days; a double that large cast
    // straight to uint32_t would be undefined.
    return static_cast<uint32_t>(static_cast<int64_t>(engine::SecondsSinceStart() * 1000));
}

// One byte for the type and four a number: 5 bytes for SYN, 9 for ACK, 13 for FIN, the sizes that
// Receive checks.
std::string Datagram(KcpProtocalType type, std::initializer_list<uint32_t> numbers) {
    std::string bytes(1 + 4 * numbers.size(), static_cast<char>(type));
    for (size_t place = 1; const uint32_t number : numbers) {
        engine::WriteTo(bytes, place, number);
        place += 4;
    }
    return bytes;
}

}  // namespace

KService::KService() : socket(io, udp::v4()), listens(false) {
    socket.non_blocking(true);
}

KService::KService(const IPEndPoint& address) : socket(io, ToEndpoint<EndPoint>(address)), listens(true) {
    socket.non_blocking(true);
}

KService::~KService() {
    End();
}

IPEndPoint KService::Address() const {
    return FromEndpoint(socket.local_endpoint());
}

std::shared_ptr<AChannel> KService::ConnectChannel(const IPEndPoint& address) {
    const auto remote = ToEndpoint<EndPoint>(address);
    // The socket begins with IPv4 and has to be replaced for an IPv6 address. That is done only
    // while no line uses it, because answers go to the old one's port.
    if (!listens && channels.empty() && socket.local_endpoint().protocol() != remote.protocol()) {
        socket = {io, remote.protocol()};
        socket.non_blocking(true);
    }
    const auto channel = std::make_shared<KChannel>(*this, ChannelType::Connect, NewConn(), remote);
    channels.emplace(channel->Id, channel);
    // A failure here only sets cantSend, so the caller can still set its callbacks before Update
    // reports it.
    channel->Knock();
    return channel;
}

void KService::Update() {
    std::array<char, 2048> buffer;
    for (int i = 0; i < mostDatagramsAnUpdate; ++i) {
        EndPoint sender;
        error_code error;
        const size_t size = socket.receive_from(boost::asio::buffer(buffer), sender, 0, error);
        if (error == boost::asio::error::would_block) break;
        // Other errors tell that somebody else is gone, who is then no longer heard.
        if (!error) Receive({buffer.data(), size}, sender);
    }
    const uint32_t now = Now();
    // A copy: lines may end, and whoever hears of it may connect anew.
    for (const auto& [id, channel] : std::map(channels)) {
        if (!channel->IsDisposed()) static_cast<KChannel&>(*channel).Update(now);
    }
}

void KService::Receive(std::string_view datagram, const EndPoint& sender) {
    if (datagram.size() < 5) return;
    // Number 0 stands at byte 1 and number 1 at byte 5, so the cases check the size before they
    // read number 1.
    const auto number = [&](size_t place) { return engine::ReadFrom<uint32_t>(datagram, 1 + 4 * place); };
    const uint32_t theirs = number(0);
    switch (static_cast<KcpProtocalType>(datagram.front())) {
        case KcpProtocalType::SYN:
            if (listens && datagram.size() == 5) Accept(theirs, sender);
            break;
        case KcpProtocalType::ACK: {
            if (datagram.size() != 9) break;
            const auto channel = std::static_pointer_cast<KChannel>(GetChannel(number(1)));
            if (channel && channel->Type == ChannelType::Connect && channel->remote == sender)
                channel->HandleAccept(theirs);
            break;
        }
        case KcpProtocalType::FIN: {
            if (datagram.size() != 13) break;
            const auto channel = Find(theirs, sender);
            if (channel && channel->localConn == number(1)) channel->OnError(ErrorCode::ERR_KcpRemoteDisconnect);
            break;
        }
        case KcpProtocalType::MSG:
            if (const auto channel = Find(theirs, sender)) channel->HandleSegment(datagram.substr(5));
            break;
    }
}

void KService::Accept(uint32_t connecting, const EndPoint& sender) {
    // A SYN comes again when the ACK was late or lost; answering it anew keeps one caller from
    // getting two lines.
    if (const auto known = Find(connecting, sender)) return known->Knock();
    const auto channel = std::make_shared<KChannel>(*this, ChannelType::Accept, NewConn(), sender);
    channel->Connect(channel->localConn, connecting);
    channels.emplace(channel->Id, channel);
    channel->Knock();
    acceptCallback(channel);
}

std::shared_ptr<KChannel> KService::Find(uint32_t remoteConn, const EndPoint& remote) const {
    for (const auto& [id, one] : channels) {
        const auto channel = std::static_pointer_cast<KChannel>(one);
        if (channel->kcp && channel->remoteConn == remoteConn && channel->remote == remote) return channel;
    }
    return nullptr;
}

uint32_t KService::NewConn() const {
    while (true) {
        const auto conn = static_cast<uint32_t>(engine::Random::UInt64());
        // 0 is left out because a remoteConn of 0 means that the other side isn't known yet.
        if (conn != 0 && !GetChannel(conn)) return conn;
    }
}

bool KService::Send(const std::string& datagram, const EndPoint& remote) {
    error_code error;
    socket.send_to(boost::asio::buffer(datagram), remote, 0, error);
    return !error || error == boost::asio::error::would_block || error == boost::asio::error::connection_refused;
}

KChannel::KChannel(KService& service, ChannelType type, uint32_t localConn, const KService::EndPoint& remote)
    : AChannel(service, type, localConn),
      udp(service),
      remote(remote),
      localConn(localConn),
      since(Now()),
      lastKnock(since) {
    RemoteAddress = FromEndpoint(remote).ToString();
}

void KChannel::Knock() {
    lastKnock = Now();
    const auto datagram = Type == ChannelType::Connect ? Datagram(KcpProtocalType::SYN, {localConn})
                                                       : Datagram(KcpProtocalType::ACK, {localConn, remoteConn});
    if (!udp.Send(datagram, remote)) cantSend = true;
}

void KChannel::Connect(uint32_t conversation, uint32_t remoteNumber) {
    remoteConn = remoteNumber;
    kcp.emplace(conversation, [this](std::string_view segment) { SendSegment(segment); });
    for (const auto& packet : std::exchange(unsent, {})) Send(packet);
}

void KChannel::HandleAccept(uint32_t accepting) {
    if (!kcp) Connect(accepting, accepting);
    if (accepting != remoteConn) return;
    heard = true;
    since = Now();
    // An empty one, so that the other side knows even when there is nothing to say yet.
    SendSegment("");
}

void KChannel::HandleSegment(std::string_view segment) {
    heard = true;
    since = Now();
    // Makes Kcp due in this same KService::Update, so that its confirmations leave without waiting
    // for the time Check gave.
    nextUpdate = since;
    kcp->Input(segment);
    while (!IsDisposed()) {
        const auto packet = kcp->Recv();
        if (!packet) return;
        readCallback(*packet);
    }
}

void KChannel::Send(std::string_view packet) {
    if ((kcp ? kcp->WaitSnd() : static_cast<int>(unsent.size())) > mostWaiting)
        return OnError(ErrorCode::ERR_KcpWaitSendSizeTooLarge);
    // Known before the line is up, too, so that it is its sender who hears of it.
    if (packet.size() > Kcp::kLargestPacket)
        throw std::length_error(fmt::format("send packet too large: {}", packet.size()));
    if (!kcp) return void(unsent.emplace_back(packet));
    // After a silence, patience starts with this packet. Last heard 60000 ms ago, the line would
    // otherwise count as timed out at the next Update.
    if (kcp->WaitSnd() == 0) since = Now();
    kcp->Send(packet);
    nextUpdate = Now();
}

void KChannel::SendSegment(std::string_view segment) {
    // Kcp calls this from within its own update, where the line must not end, so a failure is only
    // noted for Update to report.
    if (!udp.Send(Datagram(KcpProtocalType::MSG, {localConn}).append(segment), remote)) cantSend = true;
}

void KChannel::Update(uint32_t now) {
    // Differences hold also when the milliseconds begin anew.
    const bool impatient = now - since >= patience;
    // heard is set only once kcp exists, so the second branch may use it untested. A silent line
    // with nothing waiting doesn't time out.
    if (!heard) {
        if (impatient) return OnError(ErrorCode::ERR_KcpCantConnect);
        if (now - lastKnock >= knockPause) Knock();
    } else if (impatient && kcp->WaitSnd() > 0) {
        return OnError(ErrorCode::ERR_KcpChannelTimeout);
    }
    // The signed difference survives the wrap: with now 4294967290 and nextUpdate 4 it is -10, so
    // not yet due.
    if (kcp && static_cast<int32_t>(now - nextUpdate) >= 0) {
        kcp->Update(now);
        nextUpdate = kcp->Check(now);
    }
    if (cantSend) OnError(ErrorCode::ERR_SocketCantSend);
}

void KChannel::Close() {
    // While remoteConn is 0 there is nobody to name in the FIN. It is sent once and not repeated
    // when it gets lost.
    if (remoteConn != 0)
        udp.Send(Datagram(KcpProtocalType::FIN, {localConn, remoteConn, static_cast<uint32_t>(Error)}), remote);
}

}  // namespace EModel
