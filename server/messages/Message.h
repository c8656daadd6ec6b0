// Client and server talk in messages, as they would over a network: every request (C2G_...) names the answer that it
// gets (G2C_...). Messages are plain values, so that neither side can change what the other one holds.
#pragma once

#include <cstdint>
#include <string>

#include "framework/net/MessageHeads.h"
#include "server/messages/OuterOpcode.h"

namespace EModel {

template <class Answer, OuterOpcode Code, class Head = IRequest>
struct Request : Head {
    using Response = Answer;
    static constexpr OuterOpcode Opcode = Code;
};

// What is meant for one of the things that a server keeps apart by their ids.
struct IActorMessage {
    int64_t ActorId = 0;

    static void Fields(auto&& field) { field("ActorId", &IActorMessage::ActorId); }
};
struct IActorRequest : IRequest {
    int64_t ActorId = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("ActorId", &IActorRequest::ActorId);
    }
};
using IActorResponse = IResponse;
// For those whose place must be looked up first.
using IActorLocationMessage = IActorMessage;
using IActorLocationRequest = IActorRequest;
using IActorLocationResponse = IResponse;

}  // namespace EModel
