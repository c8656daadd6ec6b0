// Logs in at a web service, for a game whose servers are elsewhere: the list of servers, and a token for one of them.
// The setting "LoginHost" says where, such as "https://login.example.com".
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "framework/ETask.h"

namespace EModel {

enum class LoginType { GameServer = 1, AccountServer = 2, PlatformServer = 3 };

// The names are those of the service.
struct HttpResponse {
    int code = 0;  // 0: it went well
    std::string error;
};
struct ServerConfigInfo {
    int id = 0;
    int state = 0;  // 1: open
    std::string name;
    int recommend = 0;
    int is_new = 0;
    std::string address;
};
struct HttpServerListResponse : HttpResponse {
    std::vector<ServerConfigInfo> list;
};
struct HttpLoginRequest {
    std::string uid;
    std::string token;
    int server_id = 0;
    int login_type = 0;
};
struct HttpLoginResponse : HttpResponse {
    std::string token;
};

namespace LoginHelper {

// Those that a player may choose, by id. On phones that leaves out closed ones and those of the makers' own network.
std::vector<ServerConfigInfo> ServersToChoose(std::vector<ServerConfigInfo> servers, bool onPhone);

// None when the service can't be reached or refuses.
ETask<std::optional<std::vector<ServerConfigInfo>>> GetServerList();
ETask<std::optional<HttpLoginResponse>> LoginWeb(std::string uid, std::string token, int serverId, LoginType loginType);

}  // namespace LoginHelper
}  // namespace EModel
