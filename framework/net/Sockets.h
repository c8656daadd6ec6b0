// What the services that use sockets have in common.
#pragma once

#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/steady_timer.hpp>
#include <functional>
#include <string>

#include "framework/net/NetworkHelper.h"

namespace EModel {

template <class Endpoint>
Endpoint ToEndpoint(const IPEndPoint& address) {
    return {boost::asio::ip::make_address(address.Address), address.Port};
}
template <class Endpoint>
IPEndPoint FromEndpoint(const Endpoint& endpoint) {
    return {endpoint.address().to_string(), endpoint.port()};
}

// Without this a small packet waits until the one before it has been confirmed, which may take 40 ms.
void SendAtOnce(boost::asio::ip::tcp::socket& socket);

// Hands over everybody who connects to an address.
class TcpListener {
public:
    using Accepted = std::function<void(boost::asio::ip::tcp::socket, std::string remote)>;

    TcpListener(boost::asio::io_context& io, const IPEndPoint& address, Accepted accepted);

    IPEndPoint Address() const { return FromEndpoint(acceptor.local_endpoint()); }

private:
    void Accept();

    boost::asio::ip::tcp::acceptor acceptor;
    boost::asio::steady_timer pause;
    Accepted accepted;
};

}  // namespace EModel
