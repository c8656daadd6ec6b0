// Asks web services in JSON. Whatever is sent and read has a to_json or from_json.
//
//     const auto servers = co_await HttpHelper::Get<HttpServerListResponse>(url);
#pragma once

#include <nlohmann/json.hpp>
#include <optional>
#include <string>

#include "framework/ETask.h"

namespace EModel::HttpHelper {

// The text of the answer; none, with a line in the log, when there was none or it was an error. The setting "WebToken"
// goes along as the Authorization header when there is one.
ETask<std::optional<std::string>> AskWeb(std::string url, std::optional<std::string> body);

// An answer that is no such JSON fails the task.
template <class T>
ETask<std::optional<T>> Get(std::string url) {
    const auto text = co_await AskWeb(std::move(url), std::nullopt);
    if (!text) co_return std::nullopt;
    co_return nlohmann::json::parse(*text).template get<T>();
}
template <class T, class Body>
ETask<std::optional<T>> Post(std::string url, Body body) {
    const auto text = co_await AskWeb(std::move(url), nlohmann::json(body).dump());
    if (!text) co_return std::nullopt;
    co_return nlohmann::json::parse(*text).template get<T>();
}

}  // namespace EModel::HttpHelper
