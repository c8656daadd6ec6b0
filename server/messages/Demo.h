// A trial of walking on a map that a server keeps: nothing in the game sends these. Actors are what such a server
// keeps apart by their ids.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "server/messages/Message.h"

namespace EModel {

// Describes messages for entering a map, walking on it and testing or reloading a server. Apart
// from the bare G2C_Test, three forms occur: requests bound to a reply through Request, actor
// messages without a paired reply, and UnitInfo, a plain part that travels inside the unit lists.
// Where a struct has a base and its own Fields, that Fields begins with the one of the base.
struct M2C_TestResponse : IResponse {
    std::string Response;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("Response", &M2C_TestResponse::Response);
    }
};
// The third argument replaces the default base, so Fields below must call IActorRequest::Fields to
// match.
struct C2M_TestRequest : Request<M2C_TestResponse, OuterOpcode::C2M_TestRequest, IActorRequest> {
    // Inside this struct the name Request means this string and no longer the base template.
    std::string Request;

    static void Fields(auto&& field) {
        IActorRequest::Fields(field);
        field("Request", &C2M_TestRequest::Request);
    }
};

struct Actor_TransferResponse : IResponse {};
struct Actor_TransferRequest : Request<Actor_TransferResponse, OuterOpcode::Actor_TransferRequest, IActorRequest> {
    int32_t MapIndex = 0;

    static void Fields(auto&& field) {
        IActorRequest::Fields(field);
        field("MapIndex", &Actor_TransferRequest::MapIndex);
    }
};

// It has no base and no opcode: here it is an element of a Units list, so Fields begins with its
// own members.
struct UnitInfo {
    int64_t UnitId = 0;
    float X = 0;
    float Y = 0;
    float Z = 0;

    static void Fields(auto&& field) {
        field("UnitId", &UnitInfo::UnitId);
        field("X", &UnitInfo::X);
        field("Y", &UnitInfo::Y);
        field("Z", &UnitInfo::Z);
    }
};

struct G2C_EnterMap : IResponse {
    int64_t UnitId = 0;
    std::vector<UnitInfo> Units;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("UnitId", &G2C_EnterMap::UnitId);
        field("Units", &G2C_EnterMap::Units);
    }
};
struct C2G_EnterMap : Request<G2C_EnterMap, OuterOpcode::C2G_EnterMap> {};

struct M2C_CreateUnits : IActorMessage {
    int32_t RpcId = 0;
    std::vector<UnitInfo> Units;

    static void Fields(auto&& field) {
        IActorMessage::Fields(field);
        field("RpcId", &M2C_CreateUnits::RpcId);
        field("Units", &M2C_CreateUnits::Units);
    }
};

struct Frame_ClickMap : IActorMessage {
    int64_t Id = 0;
    float X = 0;
    float Y = 0;
    float Z = 0;

    static void Fields(auto&& field) {
        IActorMessage::Fields(field);
        field("Id", &Frame_ClickMap::Id);
        field("X", &Frame_ClickMap::X);
        field("Y", &Frame_ClickMap::Y);
        field("Z", &Frame_ClickMap::Z);
    }
};

struct M2C_PathfindingResult : IActorMessage {
    int64_t Id = 0;
    float X = 0;
    float Y = 0;
    float Z = 0;
    // Point i of the path is Xs[i], Ys[i], Zs[i], so the three lists must be filled to the same
    // length: (1, 0, 2) and (3, 0, 4) travel as Xs 1, 3, Ys 0, 0 and Zs 2, 4.
    std::vector<float> Xs;
    std::vector<float> Ys;
    std::vector<float> Zs;

    static void Fields(auto&& field) {
        IActorMessage::Fields(field);
        field("Id", &M2C_PathfindingResult::Id);
        field("X", &M2C_PathfindingResult::X);
        field("Y", &M2C_PathfindingResult::Y);
        field("Z", &M2C_PathfindingResult::Z);
        field("Xs", &M2C_PathfindingResult::Xs);
        field("Ys", &M2C_PathfindingResult::Ys);
        field("Zs", &M2C_PathfindingResult::Zs);
    }
};

struct R2C_Ping : IResponse {};
struct C2R_Ping : Request<R2C_Ping, OuterOpcode::C2R_Ping> {};

struct G2C_Test {
    // Empty, yet needed so that code which calls Fields on a message type compiles for this one.
    static void Fields(auto&&) {}
};

struct M2C_Reload : IResponse {};
// Unlike C2M_TestRequest this takes the default base, hence IRequest::Fields.
struct C2M_Reload : Request<M2C_Reload, OuterOpcode::C2M_Reload> {
    std::string Account;
    std::string Password;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("Account", &C2M_Reload::Account);
        field("Password", &C2M_Reload::Password);
    }
};

}  // namespace EModel
