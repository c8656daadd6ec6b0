// A conversation with a program elsewhere: requests are answered in any order, and each answer finds its caller.
//
//     const auto session = network.Create("127.0.0.1:10002");
//     const G2C_GetItemList bag = co_await session->Call(C2G_GetItemList());
#pragma once

#include <any>
#include <cstdint>
#include <map>
#include <memory>
#include <stop_token>
#include <string>
#include <string_view>
#include <typeinfo>
#include <utility>

#include "framework/ETask.h"
#include "framework/Entity.h"
#include "framework/net/MessageHeads.h"
#include "framework/net/NetworkError.h"

namespace EModel {

class AChannel;
class NetworkComponent;

// A message with the number of its class.
struct MessageInfo {
    uint16_t Opcode = 0;
    std::any Message;
};

// Knows the classes of messages, and how each is written.
class IMessagePacker {
public:
    virtual ~IMessagePacker() = default;

    // 0 when the class is no message.
    virtual uint16_t GetOpcode(const std::type_info& type) const = 0;
    virtual std::string SerializeTo(const std::any& message) const = 0;
    // Throws for anything that isn't a message of that number.
    virtual std::any DeserializeFrom(uint16_t opcode, std::string_view bytes) const = 0;
    // Null when it answers nothing.
    virtual const IResponse* ResponseOf(const std::any& message) const = 0;
};

class Session : public Entity, public std::enable_shared_from_this<Session> {
public:
    Session(NetworkComponent& network, std::shared_ptr<AChannel> channel);
    ~Session() override { Session::Dispose(); }

    void Start();

    // All of these throw when the session is over or the message too large.
    void Send(const std::any& message);
    void Send(uint16_t opcode, const std::any& message);
    void Reply(const std::any& response) { Send(response); }

    // Fails when the answer's error is one that IsRpcNeedThrowException, also because the session ended; called off by
    // the token, with TaskCanceled. Other errors are in the answer.
    template <class Request>
    ETask<typename Request::Response> Call(Request request, std::stop_token token = {}) {
        const std::any answer = co_await Ask(std::move(request), std::move(token));
        const int32_t error = HeadOf<Request>(answer).Error;
        if (ErrorCode::IsRpcNeedThrowException(error))
            throw std::runtime_error(fmt::format("Rpc Error: {} {}", engine::TypeName<Request>(), error));
        co_return std::any_cast<const typename Request::Response&>(answer);
    }

    // Fails only when the session ended; whatever the other side answered is in the answer.
    template <class Request>
    ETask<typename Request::Response> CallWithoutException(Request request, std::stop_token token = {}) {
        const std::any answer = co_await Ask(std::move(request), std::move(token));
        if (const auto* ended = std::any_cast<ErrorResponse>(&answer))
            throw std::runtime_error(fmt::format("session close, errorcode: {} {}", ended->Error, ended->Message));
        co_return std::any_cast<const typename Request::Response&>(answer);
    }

    // Ends the conversation. Whoever still waits for an answer is told so at once.
    void Dispose() override;
    // The same, because the other side can't be reached any more: the event "DisConnect" tells everybody.
    void Disconnect(int32_t error);
    bool IsDisposed() const { return !channel; }

    int32_t Error = 0;  // why it ended
    std::string RemoteAddress;
    double LastHeard;    // as engine::SecondsSinceStart
    int Unanswered = 0;  // requests of the other side

private:
    template <class Request>
    static const IResponse& HeadOf(const std::any& answer) {
        if (const auto* ended = std::any_cast<ErrorResponse>(&answer)) return *ended;
        return std::any_cast<const typename Request::Response&>(answer);
    }

    template <class Request>
    ETask<std::any> Ask(Request request, std::stop_token token) {
        request.RpcId = ++RpcId;
        return Ask(request.RpcId, std::move(request), std::move(token));
    }
    // An ErrorResponse when the session ends before there is an answer.
    ETask<std::any> Ask(int32_t rpcId, std::any request, std::stop_token token);

    void Run(std::string_view packet);
    void Answer(const IResponse& head, std::any response);

    static int32_t RpcId;

    NetworkComponent& network;
    std::shared_ptr<AChannel> channel;
    std::map<int32_t, ETaskCompletionSource<std::any>> requestCallback;
};

// Does what arrives, except for answers.
class IMessageDispatcher {
public:
    virtual ~IMessageDispatcher() = default;
    virtual void Dispatch(Session& session, const MessageInfo& message) = 0;
};

}  // namespace EModel
