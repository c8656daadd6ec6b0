// Researching techs for heroes, soldiers and the card battle.
#pragma once

#include "server/messages/Message.h"
#include "server/messages/PlayerData.h"

namespace EModel {

// A list of records: the visitor gets the member pointer of the whole vector, and how each element
// is written is up to PlayerSoldierTech.
struct G2C_GetPlayerSoldierTechData : IResponse {
    std::vector<PlayerSoldierTech> PlayerSoldierTechList;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("PlayerSoldierTechList", &G2C_GetPlayerSoldierTechData::PlayerSoldierTechList);
    }
};
struct C2G_GetPlayerSoldierTechData : Request<G2C_GetPlayerSoldierTechData, OuterOpcode::C2G_GetPlayerSoldierTechData> {
};

// Names the tech as well as its level, so the reader can apply the reply without remembering what
// was asked.
struct G2C_PlayerSoldierTechUpLv : IResponse {
    int32_t SoldierTechId = 0;
    int32_t SoldierTechLv = 0;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("SoldierTechId", &G2C_PlayerSoldierTechUpLv::SoldierTechId);
        field("SoldierTechLv", &G2C_PlayerSoldierTechUpLv::SoldierTechLv);
    }
};
// Sends only which tech is meant. The level is found in the reply alone, so the client has no say
// in it through this request.
struct C2G_PlayerSoldierTechUpLv : Request<G2C_PlayerSoldierTechUpLv, OuterOpcode::C2G_PlayerSoldierTechUpLv> {
    int32_t SoldierTechId = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("SoldierTechId", &C2G_PlayerSoldierTechUpLv::SoldierTechId);
    }
};

struct G2C_GetPlayerTechData : IResponse {
    std::vector<PlayerTech> PlayerTechList;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("PlayerTechList", &G2C_GetPlayerTechData::PlayerTechList);
    }
};
struct C2G_GetPlayerTechData : Request<G2C_GetPlayerTechData, OuterOpcode::C2G_GetPlayerTechData> {};

// Brings the points along with the new level, so one reply is enough to show both.
struct G2C_PlayerTechUpLv : IResponse {
    int32_t TechId = 0;
    int32_t TechLv = 0;
    int32_t TechPoints = 0;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("TechId", &G2C_PlayerTechUpLv::TechId);
        field("TechLv", &G2C_PlayerTechUpLv::TechLv);
        field("TechPoints", &G2C_PlayerTechUpLv::TechPoints);
    }
};
// Unlike the soldier's request, this one also carries a level and points. They are what the client
// states; the reply has members of the same names, and those are the server's answer.
struct C2G_PlayerTechUpLv : Request<G2C_PlayerTechUpLv, OuterOpcode::C2G_PlayerTechUpLv> {
    int32_t TechId = 0;
    int32_t TechLv = 0;
    int32_t TechPoints = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("TechId", &C2G_PlayerTechUpLv::TechId);
        field("TechLv", &C2G_PlayerTechUpLv::TechLv);
        field("TechPoints", &C2G_PlayerTechUpLv::TechPoints);
    }
};

// Sends the whole list and not just the changes, since a reset may concern more than one tech.
struct G2C_PlayerTechReset : IResponse {
    int32_t TechPoints = 0;
    std::vector<PlayerTech> PlayerTechList;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("TechPoints", &G2C_PlayerTechReset::TechPoints);
        field("PlayerTechList", &G2C_PlayerTechReset::PlayerTechList);
    }
};
// The points are the sender's figure. Fields passes them on without comparing them with anything.
struct C2G_PlayerTechReset : Request<G2C_PlayerTechReset, OuterOpcode::C2G_PlayerTechReset> {
    int32_t TechPoints = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("TechPoints", &C2G_PlayerTechReset::TechPoints);
    }
};

// Levels without ids: a number's place in the list is all that tells which one it is, so the order
// must not change between writer and reader.
struct G2C_TechLvlup : IResponse {
    std::vector<int32_t> TechLvs;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("TechLvs", &G2C_TechLvlup::TechLvs);
    }
};
// Type is the only choice the request makes; neither a level nor a price goes with it.
struct C2G_TechLvlup : Request<G2C_TechLvlup, OuterOpcode::C2G_TechLvlup> {
    int32_t Type = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("Type", &C2G_TechLvlup::Type);
    }
};

// Tells which level the award was for beside the award text, because the request itself names no
// level.
struct G2C_TechGetAward : IResponse {
    int32_t TechGetAwardLvl = 0;
    std::string AwardStr;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("TechGetAwardLvl", &G2C_TechGetAward::TechGetAwardLvl);
        field("AwardStr", &G2C_TechGetAward::AwardStr);
    }
};
struct C2G_TechGetAward : Request<G2C_TechGetAward, OuterOpcode::C2G_TechGetAward> {};

}  // namespace EModel
