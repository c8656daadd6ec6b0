// Lines over UDP that lose nothing, faster than TCP where the network is bad. Each datagram begins with what it is for:
//
//     SYN  who connects                        repeated until it is answered
//     ACK  who accepts, who connects           repeated until the other side is heard
//     FIN  who ends the line, the other, why
//     MSG  who sends, then a piece of what Kcp sends
#pragma once

#include <boost/asio/ip/udp.hpp>
#include <cstdint>
#include <deque>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "framework/net/AService.h"
#include "framework/net/Kcp.h"

namespace EModel {

enum class KcpProtocalType : uint8_t { SYN = 1, ACK, FIN, MSG };

class KService : public AService {
public:
    KService();
    // Others may connect there.
    explicit KService(const IPEndPoint& address);
    ~KService() override;

    std::shared_ptr<AChannel> ConnectChannel(const IPEndPoint& address) override;
    IPEndPoint Address() const override;
    void Update() override;

private:
    friend class KChannel;
    using EndPoint = boost::asio::ip::udp::endpoint;

    void Receive(std::string_view datagram, const EndPoint& sender);
    void Accept(uint32_t connecting, const EndPoint& sender);
    // The line to somebody at that place who calls it so; null when there is none.
    std::shared_ptr<class KChannel> Find(uint32_t remoteConn, const EndPoint& remote) const;
    uint32_t NewConn() const;
    // False when the system refuses it; what gets lost on its way is Kcp's business.
    bool Send(const std::string& datagram, const EndPoint& remote);

    boost::asio::ip::udp::socket socket;
    const bool listens;
};

class KChannel : public AChannel {
public:
    KChannel(KService& service, ChannelType type, uint32_t localConn, const KService::EndPoint& remote);

    void Send(std::string_view packet) override;

private:
    friend KService;

    void Update(uint32_t now);
    void Knock();
    void Connect(uint32_t conversation, uint32_t remote);
    void HandleAccept(uint32_t accepting);
    void HandleSegment(std::string_view segment);
    void SendSegment(std::string_view segment);
    void Close() override;

    KService& udp;
    const KService::EndPoint remote;
    const uint32_t localConn;
    uint32_t remoteConn = 0;
    std::optional<Kcp> kcp;          // from the moment both sides know each other's number
    std::deque<std::string> unsent;  // until then
    bool heard = false;              // the other side knows that the line stands
    bool cantSend = false;
    uint32_t since;  // when it began, was last heard, or began to wait for an answer
    uint32_t lastKnock;
    uint32_t nextUpdate = 0;
};

}  // namespace EModel
