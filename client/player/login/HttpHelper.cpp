/*
 * Sends one web request through the engine and turns its callback into a task that a coroutine can
 * await; a failure is logged and comes back as no text.
 */
#include "client/player/login/HttpHelper.h"

#include "engine/base/Log.h"
#include "engine/net/Http.h"
#include "engine/store/Preferences.h"

namespace EModel::HttpHelper {

ETask<std::optional<std::string>> AskWeb(std::string url, std::optional<std::string> body) {
    engine::HttpRequest request{.url = std::move(url), .body = std::move(body)};
    if (request.body) request.headers.emplace_back("Content-Type", "application/json");
    if (const std::string token = engine::Preferences::Current().GetText("WebToken"); !token.empty())
        request.headers.emplace_back("Authorization", token);

    // Shared with the callback, so the source lives until both this coroutine and the callback are
    // done with it.
    const auto answered = std::make_shared<ETaskCompletionSource<engine::HttpAnswer>>();
    const auto arrival = answered->Task();
    engine::Http::Send(std::move(request),
                       [answered](const engine::HttpAnswer& answer) { answered->SetResult(answer); });
    const engine::HttpAnswer answer = co_await arrival;
    if (answer.Ok()) co_return answer.body;
    engine::log::Error("Error: {}", answer.error);
    co_return std::nullopt;
}

}  // namespace EModel::HttpHelper
