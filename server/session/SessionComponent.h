// The road between client and server, which live in one program: the client sends requests and awaits the answers as
// over a network, and the server answers one request a frame, in the order they were sent.
//
//     G2C_UpdatePlayerGuide answer = co_await session.Call(C2G_UpdatePlayerGuide{.GuideStep = 2});
#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <string_view>
#include <utility>

#include "engine/base/Log.h"
#include "engine/base/TypeName.h"
#include "framework/ETask.h"
#include "framework/Entity.h"
#include "server/session/Handlers.h"

namespace EModel {

class SessionComponent : public Component {
public:
    SessionComponent(engine::Preferences& store, Handlers handlers);
    ~SessionComponent() override;

    // The session of the running game.
    static SessionComponent& Instance();

    // Every request is answered, on a later frame; a refused one has an Error and a Message for the player.
    template <class Request>
    ETask<typename Request::Response> Call(Request request) {
        request.RpcId = requestCount++;
        auto answered = std::make_shared<ETaskCompletionSource<typename Request::Response>>();
        auto task = answered->Task();
        waiting.push_back([this, request = std::move(request), answered] { answered->SetResult(Answer(request)); });
        return task;
    }

    // Once a frame. Whoever awaits the answer goes on within this call.
    void Update() override;

    // What changed beside the answers since the last call.
    PlayerNews TakeNews() { return std::exchange(news, {}); }

private:
    template <class Request>
    typename Request::Response Answer(const Request& request) {
        typename Request::Response response;
        if (const auto handler = handlers.Find<Request>()) {
            Run(engine::TypeName<Request>(), response,
                [&](PlayerRecords& player) { response = handler(request, player); });
        } else {
            engine::log::Error("消息没有处理: {} {}", static_cast<int>(Request::Opcode), ToJson(request));
            response.Error = ErrorCode::ERR_DBException;
            response.Message = "该功能暂未开放";
        }
        response.RpcId = request.RpcId;
        return response;
    }

    void Run(std::string_view request, IResponse& response, const std::function<void(PlayerRecords&)>& handler);

    engine::Preferences& store;
    Handlers handlers;
    PlayerNews news;
    int32_t requestCount = 0;
    std::deque<std::function<void()>> waiting;
};

}  // namespace EModel
