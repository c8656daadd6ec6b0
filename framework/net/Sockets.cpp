/*
 * Accepts connections one after another and hands each socket on with its remote address. Each
 * accept starts the next, and a failed one does so after a pause of a second.
 */
#include "framework/net/Sockets.h"

#include "engine/base/Log.h"

namespace EModel {
namespace {

using boost::asio::ip::tcp;
using boost::system::error_code;

}  // namespace

void SendAtOnce(tcp::socket& socket) {
    error_code gone;
    socket.set_option(tcp::no_delay(true), gone);
}

TcpListener::TcpListener(boost::asio::io_context& io, const IPEndPoint& address, Accepted accepted)
    : acceptor(io, ToEndpoint<tcp::endpoint>(address)), pause(io), accepted(std::move(accepted)) {
    Accept();
}

void TcpListener::Accept() {
    acceptor.async_accept([this](error_code error, tcp::socket socket) {
        // The acceptor was closed, perhaps with the listener itself, so nothing of this may be
        // touched.
        if (error == boost::asio::error::operation_aborted) return;
        if (!error) {
            error_code gone;
            // Fails when the other side has already left; that socket is dropped and accepting
            // goes on.
            const auto remote = socket.remote_endpoint(gone);
            SendAtOnce(socket);
            if (!gone) accepted(std::move(socket), FromEndpoint(remote).ToString());
            return Accept();
        }
        // Such as too many open files, which doesn't pass at once.
        engine::log::Error("a connection can't be accepted: {}", error.message());
        pause.expires_after(std::chrono::seconds(1));
        pause.async_wait([this](error_code ended) {
            if (!ended) Accept();
        });
    });
}

}  // namespace EModel
