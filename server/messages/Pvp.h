// Leaderboards, captives and fight reports between players.
#pragma once

#include "server/messages/Message.h"
#include "server/messages/PlayerData.h"

namespace EModel {

struct G2C_GetHighPlayerList : IResponse {
    std::vector<HighPlayerData> HighPlayerList;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("HighPlayerList", &G2C_GetHighPlayerList::HighPlayerList);
    }
};
struct C2G_GetHighPlayerList : Request<G2C_GetHighPlayerList, OuterOpcode::C2G_GetHighPlayerList> {};

struct G2C_UpHighPlayerData : IResponse {};
struct C2G_UpHighPlayerData : Request<G2C_UpHighPlayerData, OuterOpcode::C2G_UpHighPlayerData> {
    std::optional<HighPlayerData> PlayerHighData;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("PlayerHighData", &C2G_UpHighPlayerData::PlayerHighData);
    }
};

struct G2C_GetPlayerFightInfo : IResponse {
    std::optional<PlayerFightData> PlayerData;
    std::optional<PlayerFightData> ZLZPlayerData;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("PlayerData", &G2C_GetPlayerFightInfo::PlayerData);
        field("ZLZPlayerData", &G2C_GetPlayerFightInfo::ZLZPlayerData);
    }
};
struct C2G_GetPlayerFightInfo : Request<G2C_GetPlayerFightInfo, OuterOpcode::C2G_GetPlayerFightInfo> {
    int64_t UserId = 0;
    int32_t Typefight = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("UserId", &C2G_GetPlayerFightInfo::UserId);
        field("Typefight", &C2G_GetPlayerFightInfo::Typefight);
    }
};

struct G2C_GetSelfPvpInfo : IResponse {
    std::optional<PlayerPVPData> PlayerPvpInfo;
    std::vector<CaptiveData> CaptiveList;
    std::vector<PlayerPVPData> NeighborList;
    int32_t Changed = 0;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("PlayerPvpInfo", &G2C_GetSelfPvpInfo::PlayerPvpInfo);
        field("CaptiveList", &G2C_GetSelfPvpInfo::CaptiveList);
        field("NeighborList", &G2C_GetSelfPvpInfo::NeighborList);
        field("Changed", &G2C_GetSelfPvpInfo::Changed);
    }
};
struct C2G_GetSelfPvpInfo : Request<G2C_GetSelfPvpInfo, OuterOpcode::C2G_GetSelfPvpInfo> {};

struct G2C_GetCaptiveInfo : IResponse {
    std::vector<CaptiveData> CaptiveList;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("CaptiveList", &G2C_GetCaptiveInfo::CaptiveList);
    }
};
struct C2G_GetCaptiveInfo : Request<G2C_GetCaptiveInfo, OuterOpcode::C2G_GetCaptiveInfo> {
    int64_t UserId = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("UserId", &C2G_GetCaptiveInfo::UserId);
    }
};

struct G2C_SetPlayerPvpFormation : IResponse {};
struct C2G_SetPlayerPvpFormation : Request<G2C_SetPlayerPvpFormation, OuterOpcode::C2G_SetPlayerPvpFormation> {
    std::optional<PlayerPVPBaseData> PlayerPvpInfo;
    int32_t SaveFormation = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("PlayerPvpInfo", &C2G_SetPlayerPvpFormation::PlayerPvpInfo);
        field("SaveFormation", &C2G_SetPlayerPvpFormation::SaveFormation);
    }
};

struct G2C_SetPvpFightReslut : IResponse {
    int32_t WinResult = 0;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("WinResult", &G2C_SetPvpFightReslut::WinResult);
    }
};
struct C2G_SetPvpFightReslut : Request<G2C_SetPvpFightReslut, OuterOpcode::C2G_SetPvpFightReslut> {
    int64_t FightUserId = 0;
    int32_t FightType = 0;
    int64_t ChengzhuId = 0;
    int32_t WinResult = 0;
    int32_t PosId = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("FightUserId", &C2G_SetPvpFightReslut::FightUserId);
        field("FightType", &C2G_SetPvpFightReslut::FightType);
        field("ChengzhuId", &C2G_SetPvpFightReslut::ChengzhuId);
        field("WinResult", &C2G_SetPvpFightReslut::WinResult);
        field("PosId", &C2G_SetPvpFightReslut::PosId);
    }
};

struct G2C_SheMianFulo : IResponse {};
struct C2G_SheMianFulo : Request<G2C_SheMianFulo, OuterOpcode::C2G_SheMianFulo> {
    int64_t ShemianUserId = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("ShemianUserId", &C2G_SheMianFulo::ShemianUserId);
    }
};

struct G2C_GetFightReportList : IResponse {
    std::vector<PlayerFightReportData> FightReportList;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("FightReportList", &G2C_GetFightReportList::FightReportList);
    }
};
struct C2G_GetFightReportList : Request<G2C_GetFightReportList, OuterOpcode::C2G_GetFightReportList> {};

struct G2C_UpdateFightReport : IResponse {};
struct C2G_UpdateFightReport : Request<G2C_UpdateFightReport, OuterOpcode::C2G_UpdateFightReport> {
    std::optional<PlayerFightReportData> FightReport;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("FightReport", &C2G_UpdateFightReport::FightReport);
    }
};

struct G2C_DelFightReport : IResponse {};
struct C2G_DelFightReport : Request<G2C_DelFightReport, OuterOpcode::C2G_DelFightReport> {
    std::optional<PlayerFightReportData> FightReport;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("FightReport", &C2G_DelFightReport::FightReport);
    }
};

struct G2C_GetPVPHighPlayerList : IResponse {
    std::vector<HighPlayerData> HighPlayerList;
    int32_t SelfPaiMing = 0;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("HighPlayerList", &G2C_GetPVPHighPlayerList::HighPlayerList);
        field("SelfPaiMing", &G2C_GetPVPHighPlayerList::SelfPaiMing);
    }
};
struct C2G_GetPVPHighPlayerList : Request<G2C_GetPVPHighPlayerList, OuterOpcode::C2G_GetPVPHighPlayerList> {
    int32_t RankLevel = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("RankLevel", &C2G_GetPVPHighPlayerList::RankLevel);
    }
};

struct G2C_UpPVPHighPlayerData : IResponse {
    int32_t PlayerNum = 0;
    int32_t RegisterPlayerNum = 0;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("PlayerNum", &G2C_UpPVPHighPlayerData::PlayerNum);
        field("RegisterPlayerNum", &G2C_UpPVPHighPlayerData::RegisterPlayerNum);
    }
};
struct C2G_UpPVPHighPlayerData : Request<G2C_UpPVPHighPlayerData, OuterOpcode::C2G_UpPVPHighPlayerData> {
    std::optional<HighPlayerData> PlayerHighData;
    int32_t RankLevel = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("PlayerHighData", &C2G_UpPVPHighPlayerData::PlayerHighData);
        field("RankLevel", &C2G_UpPVPHighPlayerData::RankLevel);
    }
};

}  // namespace EModel
