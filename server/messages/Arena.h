// Fights against other players' teams in the arena.
#pragma once

#include "server/messages/Message.h"
#include "server/messages/PlayerData.h"

namespace EModel {

// Pairs each arena request with its reply: the Request base takes the reply type and the opcode,
// so the two are tied together at compile time. Fields lists the members for a visitor as a text
// name and a member pointer, the inherited fields first. A member left out of Fields stays unknown
// to that visitor, and the text has to be kept in step by hand when a member is renamed.
struct G2C_ArenaFight : IResponse {
    std::optional<PlayerArenaInfoPB> Arena;
    int32_t ArenaCount = 0;
    std::string AwardStr;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("Arena", &G2C_ArenaFight::Arena);
        field("ArenaCount", &G2C_ArenaFight::ArenaCount);
        field("AwardStr", &G2C_ArenaFight::AwardStr);
    }
};
// Zero is the default of these numbers, so a zero on arrival cannot be told from a value never
// set.
struct C2G_ArenaFight : Request<G2C_ArenaFight, OuterOpcode::C2G_ArenaFight> {
    int64_t FightPlayerId = 0;
    int32_t Result = 0;
    int32_t Index = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("FightPlayerId", &C2G_ArenaFight::FightPlayerId);
        field("Result", &C2G_ArenaFight::Result);
        field("Index", &C2G_ArenaFight::Index);
    }
};

struct G2C_GetArenaData : IResponse {
    std::optional<PlayerArenaInfoPB> Arena;
    std::vector<PlayerArenaInfoPB> ArenaList;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("Arena", &G2C_GetArenaData::Arena);
        field("ArenaList", &G2C_GetArenaData::ArenaList);
    }
};
struct C2G_GetArenaData : Request<G2C_GetArenaData, OuterOpcode::C2G_GetArenaData> {};

struct G2C_BuyArenaCount : IResponse {
    int32_t ArenaCount = 0;
    int32_t ArenaBuyCount = 0;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("ArenaCount", &G2C_BuyArenaCount::ArenaCount);
        field("ArenaBuyCount", &G2C_BuyArenaCount::ArenaBuyCount);
    }
};
struct C2G_BuyArenaCount : Request<G2C_BuyArenaCount, OuterOpcode::C2G_BuyArenaCount> {};

struct G2C_DelArenaReport : IResponse {
    std::optional<PlayerArenaInfoPB> Arena;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("Arena", &G2C_DelArenaReport::Arena);
    }
};
struct C2G_DelArenaReport : Request<G2C_DelArenaReport, OuterOpcode::C2G_DelArenaReport> {
    // This time is all that points out a report here, so two reports of one time could not be told
    // apart.
    int32_t CreateTime = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("CreateTime", &C2G_DelArenaReport::CreateTime);
    }
};

}  // namespace EModel
