/*
 * Sends each arriving message one of two ways. With a server set, a message class that has a
 * Response goes to SessionComponent::Call, and the answer returns to the session it came from.
 * Everything else goes to the handlers registered for its opcode. Session::Unanswered counts the
 * requests under way: Dispatch raises it and Answer lowers it.
 */
#include "server/session/OuterMessageDispatcher.h"

#include "engine/base/Log.h"
#include "server/messages/AllMessages.h"
#include "server/session/ProtobufPacker.h"

namespace EModel {
namespace {

// One is answered a frame: whoever sends more without end would fill the memory.
constexpr int mostUnanswered = 1024;

template <class Request>
EVoid Answer(SessionComponent& server, std::weak_ptr<Session> asking, Request request) {
    // Call puts its own count into RpcId, so the asker's number is kept first: a request that came
    // as 7 may run as 52 and is still answered as 7.
    const int32_t rpcId = request.RpcId;
    auto answer = co_await server.Call(std::move(request));
    answer.RpcId = rpcId;
    // The answer comes on a later frame, and the weak pointer doesn't keep the session alive until
    // then.
    const auto session = asking.lock();
    if (!session || session->IsDisposed()) co_return;
    --session->Unanswered;
    try {
        session->Reply(answer);
    } catch (const std::exception& tooLarge) {
        // Whoever asked shall not wait for ever.
        typename Request::Response failure;
        failure.Error = ErrorCode::ERR_Exception;
        failure.Message = tooLarge.what();
        failure.RpcId = rpcId;
        session->Reply(failure);
    }
}

using AnswerAny = void (*)(SessionComponent& server, Session& asking, const std::any& request);

template <class T>
constexpr AnswerAny AnswerTo() {
    if constexpr (requires { typename T::Response; })
        return [](SessionComponent& server, Session& asking, const std::any& request) {
            // The request is copied out of the any, because the coroutine goes on after Dispatch
            // has returned.
            Answer(server, asking.weak_from_this(), *std::any_cast<T>(&request));
        };
    return nullptr;
}

AnswerAny FindAnswer(uint16_t opcode) {
    switch (static_cast<OuterOpcode>(opcode)) {
#define MESSAGE(name)       \
    case OuterOpcode::name: \
        return AnswerTo<name>();
        OUTER_MESSAGES(MESSAGE)
#undef MESSAGE
        default:
            return nullptr;
    }
}

}  // namespace

void OuterMessageDispatcher::RegisterHandler(MessageProxy handler) {
    const uint16_t opcode = OpcodeTypeComponent::GetOpcode(handler.type);
    if (opcode == 0) throw std::invalid_argument("消息opcode为0: " + engine::TypeName(handler.type));
    handlers.emplace(opcode, std::move(handler));
}

void OuterMessageDispatcher::Dispatch(Session& session, const MessageInfo& message) {
    const auto answer = server ? FindAnswer(message.Opcode) : nullptr;
    // Only requests that get an answer are counted; the 1025th one waiting ends the session.
    if (answer && ++session.Unanswered > mostUnanswered) {
        engine::log::Error("too many requests wait, ip: {}", session.RemoteAddress);
        return session.Dispose();
    }
    if (answer) return answer(*server, session, message.Message);

    const auto [first, last] = handlers.equal_range(message.Opcode);
    if (first == last)
        engine::log::Error("消息没有处理: {} {}", message.Opcode, engine::TypeName(message.Message.type()));
    for (auto handler = first; handler != last; ++handler) {
        try {
            handler->second.Handle(session, message.Message);
        } catch (...) {
            engine::log::CaughtException(engine::TypeName(handler->second.type));
        }
    }
}

}  // namespace EModel
