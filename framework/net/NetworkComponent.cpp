/*
 * Turns the channels of one service into sessions and keeps them by their id. Whether a channel
 * was connected here or accepted from outside, it passes through Begin, which makes, enters and
 * starts its session. Update drives the service first and the sessions after it.
 */
#include "framework/net/NetworkComponent.h"

#include <utility>

#include "engine/base/Log.h"
#include "framework/net/KService.h"
#include "framework/net/TService.h"
#include "framework/net/WService.h"

namespace EModel {
namespace {

// Without an address it only connects to others.
template <class... Address>
std::unique_ptr<AService> MakeService(NetworkProtocol protocol, int packetSizeLength, const Address&... address) {
    // Only TCP takes the size of the length. With no address given, the constructor without one is
    // chosen, which for KCP means a service that doesn't listen.
    switch (protocol) {
        case NetworkProtocol::KCP:
            return std::make_unique<KService>(address...);
        case NetworkProtocol::TCP:
            return std::make_unique<TService>(address..., packetSizeLength);
        case NetworkProtocol::WebSocket:
            return std::make_unique<WService>(address...);
    }
    throw std::invalid_argument("no such protocol");
}

}  // namespace

NetworkComponent::NetworkComponent(NetworkProtocol protocol, int packetSizeLength)
    : Service(MakeService(protocol, packetSizeLength)) {}

NetworkComponent::NetworkComponent(NetworkProtocol protocol, const std::string& address, int packetSizeLength) try
    : Service(MakeService(protocol, packetSizeLength, NetworkHelper::ToIPEndPoint(address))) {
    Service->acceptCallback = [this](std::shared_ptr<AChannel> channel) { Begin(std::move(channel)); };
} catch (const std::exception&) {
    // The handler of a constructor throws the exception on when it ends, so the caller gets it
    // too.
    engine::log::Error("NetworkComponent Awake Error {}", address);
}

NetworkComponent::~NetworkComponent() {
    while (!sessions.empty()) Remove(sessions.begin()->first);
}

std::shared_ptr<Session> NetworkComponent::Create(const IPEndPoint& address) {
    return Begin(Service->ConnectChannel(address));
}

std::shared_ptr<Session> NetworkComponent::Begin(std::shared_ptr<AChannel> channel) {
    const auto session = std::make_shared<Session>(*this, std::move(channel));
    // Entered before Start, so that Get and Remove already know the session during whatever Start
    // sets off.
    sessions.emplace(session->Id, session);
    session->Start();
    return session;
}

std::shared_ptr<Session> NetworkComponent::Get(int64_t id) const {
    const auto found = sessions.find(id);
    return found == sessions.end() ? nullptr : found->second;
}

void NetworkComponent::Remove(int64_t id) {
    // Taken out of the map first: a second Remove from within Dispose finds nothing, and the
    // extracted node keeps the session alive until Dispose returns.
    if (const auto session = sessions.extract(id)) session.mapped()->Dispose();
}

IPEndPoint NetworkComponent::Address() const {
    return Service->Address();
}

void NetworkComponent::Update() {
    // The service goes first, so that a session it accepts now gets its turn in this same call.
    Service->Update();
    // A copy: sessions may end, and begin others.
    for (const auto& [id, session] : std::map(sessions)) session->Update();
}

}  // namespace EModel
