/*
 * Asks the web service for its servers and for a login token, and turns the structs of the header
 * into JSON and back. Both requests start from the address in "LoginHost", which is read anew for
 * each call.
 */
#include "client/player/login/WebLogin.h"

#include <algorithm>

#include "client/player/login/HttpHelper.h"
#include "engine/store/Preferences.h"

namespace EModel {

// A key that the JSON lacks keeps the default from the struct. The macro knows nothing of base
// structs, so code and error must be listed again for each kind of answer.
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE_WITH_DEFAULT(ServerConfigInfo, id, state, name, recommend, is_new, address)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE_WITH_DEFAULT(HttpServerListResponse, code, error, list)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE_WITH_DEFAULT(HttpLoginRequest, uid, token, server_id, login_type)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE_WITH_DEFAULT(HttpLoginResponse, code, error, token)

namespace LoginHelper {
namespace {

#ifdef __ANDROID__
constexpr bool phone = true;
#else
constexpr bool phone = false;
#endif

std::string Host() {
    return engine::Preferences::Current().GetText("LoginHost");
}

}  // namespace

// A server in state 0 stays in the list on a computer but not on a phone; state 2 is left out on
// both. Servers with equal ids keep the order in which they came.
std::vector<ServerConfigInfo> ServersToChoose(std::vector<ServerConfigInfo> servers, bool onPhone) {
    std::erase_if(servers, [onPhone](const ServerConfigInfo& server) {
        if (onPhone) return server.state != 1 || server.address.find("192.168") != std::string::npos;
        return server.state != 0 && server.state != 1;
    });
    std::ranges::stable_sort(servers, {}, &ServerConfigInfo::id);
    return servers;
}

ETask<std::optional<std::vector<ServerConfigInfo>>> GetServerList() {
    const auto answer = co_await HttpHelper::Get<HttpServerListResponse>(Host() + "/server/list");
    // An empty list is still an answer, and differs from none.
    if (!answer || answer->code != 0) co_return std::nullopt;
    co_return ServersToChoose(answer->list, phone);
}

ETask<std::optional<HttpLoginResponse>> LoginWeb(std::string uid, std::string token, int serverId,
                                                 LoginType loginType) {
    return HttpHelper::Post<HttpLoginResponse>(
        Host() + "/quick/login", HttpLoginRequest{std::move(uid), std::move(token), serverId, int(loginType)});
}

}  // namespace LoginHelper
}  // namespace EModel
