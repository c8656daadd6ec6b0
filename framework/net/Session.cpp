/*
 * Carries messages over one channel and pairs each answer with the request that waits for it. Ask
 * files a completion source under the request's number before it sends; Run decodes what the
 * channel reads, hands answers to Answer and the rest to the listener and the dispatcher. Nothing
 * reaches the session before Start, which sets the channel's callbacks. An empty channel marks the
 * session as over, and Dispose completes the requests still waiting.
 */
#include "framework/net/Session.h"

#include <stdexcept>

#include "engine/base/Bytes.h"
#include "engine/base/Log.h"
#include "engine/time/Clock.h"
#include "framework/Events.h"
#include "framework/net/AService.h"
#include "framework/net/NetworkComponent.h"
#include "framework/net/Packet.h"
#include "framework/net/SessionCallbackComponent.h"

namespace EModel {

namespace {

constexpr const char* disposed = "session已经被Dispose了";

}  // namespace

// One count for all sessions, raised before use, so the first request carries 1.
int32_t Session::RpcId = 0;

Session::Session(NetworkComponent& network, std::shared_ptr<AChannel> line)
    : Entity(line->Id),
      RemoteAddress(line->RemoteAddress),
      LastHeard(engine::SecondsSinceStart()),
      network(network),
      channel(std::move(line)) {}

void Session::Start() {
    channel->readCallback = [this](std::string_view packet) {
        // A message may end the session and drop its last owner; this keeps it alive until Run
        // returns.
        const auto self = shared_from_this();
        LastHeard = engine::SecondsSinceStart();
        Run(packet);
    };
    channel->errorCallback = [this](int32_t error) { Disconnect(error); };
    channel->Start();
}

void Session::Send(const std::any& message) {
    // The network may have ended with it.
    if (IsDisposed()) throw std::logic_error(disposed);
    Send(network.MessagePacker->GetOpcode(message.type()), message);
}

void Session::Send(uint16_t opcode, const std::any& message) {
    if (IsDisposed()) throw std::logic_error(disposed);
    std::string packet(Packet::MessageIndex, '\0');
    engine::WriteTo(packet, Packet::OpcodeIndex, opcode);
    const auto line = channel;
    line->Send(packet.append(network.MessagePacker->SerializeTo(message)));
}

ETask<std::any> Session::Ask(int32_t rpcId, std::any request, std::stop_token token) {
    // It answers before it ends, so this holds it no longer than needed.
    const auto self = shared_from_this();
    const auto answer = requestCallback[rpcId].Task();
    // A token already stopped runs this at once, and IsCompleted below then keeps the request from
    // being sent. An answer that comes after a cancel finds no caller and is only logged.
    const std::stop_callback whenCanceled(token, [this, rpcId] {
        if (auto given = requestCallback.extract(rpcId)) given.mapped().TrySetCanceled();
    });
    if (!answer.IsCompleted()) {
        try {
            Send(request);
        } catch (...) {
            requestCallback.erase(rpcId);
            throw;
        }
    }
    co_return co_await answer;
}

void Session::Run(std::string_view packet) {
    MessageInfo info;
    auto& [opcode, message] = info;
    try {
        // Stored before the body is read, so the log names the opcode even when the body is what
        // fails.
        opcode = engine::ReadFrom<uint16_t>(packet, Packet::OpcodeIndex);
        message = network.MessagePacker->DeserializeFrom(opcode, packet.substr(Packet::MessageIndex));
    } catch (const std::exception& error) {
        engine::log::Error("opcode: {} {} {}, ip: {}", opcode, network.Count(), error.what(), RemoteAddress);
        Error = ErrorCode::ERR_PacketParserError;
        return Dispose();
    }
    if (const auto* response = network.MessagePacker->ResponseOf(message)) return Answer(*response, message);
    try {
        if (const auto* listener = GetComponent<SessionCallbackComponent>(); listener && listener->MessageCallback)
            listener->MessageCallback(*this, info);
        // The listener may have ended the session.
        if (!IsDisposed()) network.MessageDispatcher->Dispatch(*this, info);
    } catch (...) {
        engine::log::CaughtException("dispatching " + engine::TypeName(message.type()));
    }
}

void Session::Answer(const IResponse& head, std::any response) {
    auto caller = requestCallback.extract(head.RpcId);
    if (caller)
        caller.mapped().SetResult(std::move(response));
    else
        engine::log::Error("not found rpc, response message: {} RpcId {} Error {} {}",
                           engine::TypeName(response.type()), head.RpcId, head.Error, head.Message);
}

void Session::Dispose() {
    if (IsDisposed()) return;
    // Null when the destructor calls, where shared_from_this would throw; otherwise it outlasts
    // the removal from the network.
    const auto self = weak_from_this().lock();
    // From here IsDisposed is true, so a nested call returns at once.
    const auto line = std::exchange(channel, nullptr);
    network.Remove(Id);
    // An error of the line outweighs the session's own; without one, the line is given the
    // session's.
    if (line->Error != 0) Error = line->Error;
    line->Error = Error;
    line->Dispose();
    Entity::Dispose();
    // The map is emptied first, since a caller that resumes here may come back to this session.
    for (auto& [id, caller] : std::exchange(requestCallback, {})) {
        ErrorResponse ended;
        ended.Error = Error != 0 ? Error : ErrorCode::ERR_PeerDisconnect;
        ended.RpcId = id;
        caller.TrySetResult(std::any(ended));
    }
}

void Session::Disconnect(int32_t error) {
    const auto self = shared_from_this();
    Error = error;
    Dispose();
    EventSystem::Instance().Run("DisConnect");
}

}  // namespace EModel
