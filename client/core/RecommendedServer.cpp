/*
 * Fetches a short text over HTTP and stores the number in it as the advised server, in a callback
 * that runs when the answer has come.
 */
#include "client/core/RecommendedServer.h"

#include <algorithm>
#include <iterator>

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/net/Http.h"
#include "engine/store/Preferences.h"

namespace RQFramework {

using namespace engine;

void DownLoadFile(const std::string& url) {
    Http::Send({.url = url}, [](const HttpAnswer& answer) {
        if (!answer.Ok()) return log::Error("{}\n{}", answer.error, answer.body);
        std::string id;
        // Keeps digits and dots only, so "id: 12" with a line break leaves "12".
        std::ranges::copy_if(answer.body, std::back_inserter(id),
                             [](char c) { return ('0' <= c && c <= '9') || c == '.'; });
        log::Info("推荐服务器id:{}", id);
        auto& settings = Preferences::Current();
        if (settings.GetText("serverid").empty()) settings.SetInt("tuijianserverid", static_cast<int>(ParseInt(id)));
    });
}

}  // namespace RQFramework
