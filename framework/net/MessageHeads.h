// What every request and every answer begins with, whatever else is in it.
#pragma once

#include <cstdint>
#include <string>

namespace EModel {

struct IRequest {
    int32_t RpcId = 0;  // counts the requests of a run; its answer carries the same

    static void Fields(auto&& field) { field("RpcId", &IRequest::RpcId); }
};

struct IResponse {
    int32_t Error = 0;    // an ErrorCode; 0 is success
    std::string Message;  // what the player is told when Error is not 0
    int32_t RpcId = 0;

    static void Fields(auto&& field) {
        field("Error", &IResponse::Error);
        field("Message", &IResponse::Message);
        field("RpcId", &IResponse::RpcId);
    }
};

// What takes the place of the answer when the connection ended before.
struct ErrorResponse : IResponse {};

}  // namespace EModel
