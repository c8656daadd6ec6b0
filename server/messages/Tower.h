// Climbing the endless tower.
#pragma once

#include "server/messages/Message.h"
#include "server/messages/PlayerData.h"

namespace EModel {

// An empty list is a valid reply and looks the same as one that was never filled.
struct G2C_GetWujinptaList : IResponse {
    std::vector<HighPlayerData> HighPlayerList;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("HighPlayerList", &G2C_GetWujinptaList::HighPlayerList);
    }
};
struct C2G_GetWujinptaList : Request<G2C_GetWujinptaList, OuterOpcode::C2G_GetWujinptaList> {};

// Nothing to report beyond the common fields, so the inherited Fields serves as it is.
struct G2C_UpWujinptaData : IResponse {};
struct C2G_UpWujinptaData : Request<G2C_UpWujinptaData, OuterOpcode::C2G_UpWujinptaData> {
    // Optional, so a request may arrive without it; the rule that answers has to look before it
    // reads the value.
    std::optional<HighPlayerData> PlayerHighData;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("PlayerHighData", &C2G_UpWujinptaData::PlayerHighData);
    }
};

// Level has a namesake in the request, but the two structs are unrelated types: each Fields must
// take the member pointers of its own struct.
struct G2C_UpdateEndlessTower : IResponse {
    int32_t Level = 0;
    int32_t Count = 0;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("Level", &G2C_UpdateEndlessTower::Level);
        field("Count", &G2C_UpdateEndlessTower::Count);
    }
};
struct C2G_UpdateEndlessTower : Request<G2C_UpdateEndlessTower, OuterOpcode::C2G_UpdateEndlessTower> {
    int32_t Level = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("Level", &C2G_UpdateEndlessTower::Level);
    }
};

// The request for this award names no level, so the reply has to say which one it reached.
struct G2C_GetEndlessTowerAward : IResponse {
    int32_t GetAwardLevel = 0;
    std::string AwardStr;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("GetAwardLevel", &G2C_GetEndlessTowerAward::GetAwardLevel);
        field("AwardStr", &G2C_GetEndlessTowerAward::AwardStr);
    }
};
struct C2G_GetEndlessTowerAward : Request<G2C_GetEndlessTowerAward, OuterOpcode::C2G_GetEndlessTowerAward> {};

}  // namespace EModel
