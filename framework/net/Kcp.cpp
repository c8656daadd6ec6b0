/*
 * Wraps one ikcp control block: packets go in through Send and leave as datagrams through output,
 * while the other side's datagrams go in through Input and come out as whole packets through Recv.
 */
#include "framework/net/Kcp.h"

#include <ikcp.h>

#include <new>
#include <utility>

namespace EModel {
namespace {

constexpr int window = 256;
// Kcp's own head takes 24 bytes of it, which leaves the 446 for a piece that kLargestPacket is
// built on.
constexpr int largestDatagram = 470;
constexpr int interval = 10;

}  // namespace

Kcp::Kcp(uint32_t conversation, Output output) : output(std::move(output)), kcp(ikcp_create(conversation, this)) {
    if (!kcp) throw std::bad_alloc();
    // The callback gets back the this that was given to ikcp_create, so the object must stay where
    // it was built.
    ikcp_setoutput(kcp.get(), [](const char* bytes, int size, ikcpcb*, void* self) {
        static_cast<Kcp*>(self)->output({bytes, static_cast<size_t>(size)});
        return 0;
    });
    ikcp_nodelay(kcp.get(), 1, interval, 1, 1);
    ikcp_wndsize(kcp.get(), window, window);
    ikcp_setmtu(kcp.get(), largestDatagram);
}

void Kcp::Release::operator()(IKCPCB* kcp) const {
    ikcp_release(kcp);
}

void Kcp::Send(std::string_view packet) {
    ikcp_send(kcp.get(), packet.data(), static_cast<int>(packet.size()));
}

std::optional<std::string> Kcp::Recv() {
    const int size = ikcp_peeksize(kcp.get());
    if (size < 0) return std::nullopt;
    std::string packet(static_cast<size_t>(size), '\0');
    ikcp_recv(kcp.get(), packet.data(), size);
    return packet;
}

void Kcp::Input(std::string_view datagram) {
    ikcp_input(kcp.get(), datagram.data(), static_cast<long>(datagram.size()));
}

void Kcp::Update(uint32_t now) {
    ikcp_update(kcp.get(), now);
}

uint32_t Kcp::Check(uint32_t now) const {
    return ikcp_check(kcp.get(), now);
}

int Kcp::WaitSnd() const {
    return ikcp_waitsnd(kcp.get());
}

}  // namespace EModel
