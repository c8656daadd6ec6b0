// Client and server talk in messages, as they would over a network: every request (C2G_...) names the answer that it
// gets (G2C_...). Messages are plain values, so that neither side can change what the other one holds.
#pragma once

#include <cstdint>
#include <string>

#include "server/messages/OuterOpcode.h"

namespace EModel {

struct IRequest {
    int32_t RpcId = 0;  // counts the requests of a run; its answer carries the same

    static void Fields(auto&& field) { field("RpcId", &IRequest::RpcId); }
};

template <class Answer, OuterOpcode Code>
struct Request : IRequest {
    using Response = Answer;
    static constexpr OuterOpcode Opcode = Code;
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

}  // namespace EModel
