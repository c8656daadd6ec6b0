// What the player changes about himself, and the awards he collects.
#pragma once

#include "server/messages/Message.h"
#include "server/messages/PlayerData.h"

namespace EModel {

// Covers the remembered OneEvent entries, the account with its currencies and portrait, and the
// awards. Answers come in three kinds: some bring the whole PlayerBaseDataServer, some only the
// values that the request was about, such as a guide step or a tower, and plain updates are
// answered with the bare head. G2C_PlayerOffline stands apart: it answers nothing and has no head,
// because the server sends it unasked.
struct G2C_GetOneEvent : IResponse {
    std::vector<PlayerOneEventDataServer> OneEventList;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("OneEventList", &G2C_GetOneEvent::OneEventList);
    }
};
struct C2G_GetOneEvent : Request<G2C_GetOneEvent, OuterOpcode::C2G_GetOneEvent> {};

struct G2C_UpdateOneEvent : IResponse {};
struct C2G_UpdateOneEvent : Request<G2C_UpdateOneEvent, OuterOpcode::C2G_UpdateOneEvent> {
    // One request can bring several entries. Each tells by its OneEventId what it is about, so its
    // position in the list is no substitute for the id.
    std::vector<PlayerOneEventDataServer> OneEventList;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("OneEventList", &C2G_UpdateOneEvent::OneEventList);
    }
};

struct G2C_GetAwardByConfig : IResponse {
    std::optional<PlayerBaseDataServer> PlayerBase;
    std::vector<int32_t> SkillList;
    std::string AwardStr;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("PlayerBase", &G2C_GetAwardByConfig::PlayerBase);
        field("SkillList", &G2C_GetAwardByConfig::SkillList);
        field("AwardStr", &G2C_GetAwardByConfig::AwardStr);
    }
};
struct C2G_GetAwardByConfig : Request<G2C_GetAwardByConfig, OuterOpcode::C2G_GetAwardByConfig> {
    int32_t Type = 0;
    int32_t AwardId = 0;
    int32_t OherID = 0;
    std::string OtherAward;
    // After a stage its stars, so that they are saved with the victory or not at all.
    std::vector<PlayerOneEventDataServer> OneEventList;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("Type", &C2G_GetAwardByConfig::Type);
        field("AwardId", &C2G_GetAwardByConfig::AwardId);
        // The text is spelled as the member is. Whoever looks the field up by name must use OherID
        // too, so change the spelling on both sides together or not at all.
        field("OherID", &C2G_GetAwardByConfig::OherID);
        field("OtherAward", &C2G_GetAwardByConfig::OtherAward);
        field("OneEventList", &C2G_GetAwardByConfig::OneEventList);
    }
};

struct G2C_AddGoldOrGem : IResponse {
    std::optional<PlayerBaseDataServer> PlayerBase;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("PlayerBase", &G2C_AddGoldOrGem::PlayerBase);
    }
};
struct C2G_AddGoldOrGem : Request<G2C_AddGoldOrGem, OuterOpcode::C2G_AddGoldOrGem> {
    // Gold and gems travel together, so a change of one leaves the other at its default 0. The
    // message sets no bounds: the type is signed, and a negative number travels as well as a
    // positive one.
    int32_t GoldNum = 0;
    int32_t GemNum = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("GoldNum", &C2G_AddGoldOrGem::GoldNum);
        field("GemNum", &C2G_AddGoldOrGem::GemNum);
    }
};

struct G2C_ChangeOtherHuoBi : IResponse {
    std::optional<PlayerBaseDataServer> PlayerBase;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("PlayerBase", &G2C_ChangeOtherHuoBi::PlayerBase);
    }
};
// Energy is also a member of the account that comes back. SkillPoint is not, so the answer has no
// field of that name to compare with.
struct C2G_ChangeOtherHuoBi : Request<G2C_ChangeOtherHuoBi, OuterOpcode::C2G_ChangeOtherHuoBi> {
    int32_t SkillPoint = 0;
    int32_t Energy = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("SkillPoint", &C2G_ChangeOtherHuoBi::SkillPoint);
        field("Energy", &C2G_ChangeOtherHuoBi::Energy);
    }
};

struct G2C_ChangeIcon : IResponse {
    std::optional<PlayerBaseDataServer> PlayerBase;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("PlayerBase", &G2C_ChangeIcon::PlayerBase);
    }
};
// Both values are always sent. A 0 in one of them cannot be told from a member that was never
// filled, so fill in the present value of the one that is to stay.
struct C2G_ChangeIcon : Request<G2C_ChangeIcon, OuterOpcode::C2G_ChangeIcon> {
    int32_t Portrait = 0;
    int32_t SuiChong = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("Portrait", &C2G_ChangeIcon::Portrait);
        field("SuiChong", &C2G_ChangeIcon::SuiChong);
    }
};

struct G2C_UpdatePlayerBaseData : IResponse {};
struct C2G_UpdatePlayerBaseData : Request<G2C_UpdatePlayerBaseData, OuterOpcode::C2G_UpdatePlayerBaseData> {
    // The whole account, not a difference. It carries the sender's view of every field, so one
    // filled in only partly brings zeros for the rest.
    std::optional<PlayerBaseDataServer> PlayerBase;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("PlayerBase", &C2G_UpdatePlayerBaseData::PlayerBase);
    }
};

struct G2C_GetExchange : IResponse {
    std::string ExchangeCode;
    std::string Award;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("ExchangeCode", &G2C_GetExchange::ExchangeCode);
        field("Award", &G2C_GetExchange::Award);
    }
};
struct C2G_GetExchange : Request<G2C_GetExchange, OuterOpcode::C2G_GetExchange> {
    // A text, while ExchangeCode in PlayerBaseDataServer is a list of numbers; the two do not hold
    // the same thing.
    std::string ExchangeCode;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("ExchangeCode", &C2G_GetExchange::ExchangeCode);
    }
};

struct G2C_GetCopyAward : IResponse {
    int32_t Energy = 0;
    std::string Award;
    // Plain lists, while the members of the same names in PlayerBaseDataServer are OrNull.
    // Assigning one of these there marks it as filled, even when the list has no entries.
    std::vector<int32_t> CopyTimes;
    std::vector<int32_t> CopyDiff;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("Energy", &G2C_GetCopyAward::Energy);
        field("Award", &G2C_GetCopyAward::Award);
        field("CopyTimes", &G2C_GetCopyAward::CopyTimes);
        field("CopyDiff", &G2C_GetCopyAward::CopyDiff);
    }
};
struct C2G_GetCopyAward : Request<G2C_GetCopyAward, OuterOpcode::C2G_GetCopyAward> {
    int32_t CopyId = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("CopyId", &C2G_GetCopyAward::CopyId);
    }
};

// Repeats the three fields of the request, so the answer can be understood without keeping what
// was asked.
struct G2C_UpdatePlayerTowers : IResponse {
    int32_t TowerType = 0;
    int32_t TowerIndex = 0;
    int32_t TowerId = 0;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("TowerType", &G2C_UpdatePlayerTowers::TowerType);
        field("TowerIndex", &G2C_UpdatePlayerTowers::TowerIndex);
        field("TowerId", &G2C_UpdatePlayerTowers::TowerId);
    }
};
struct C2G_UpdatePlayerTowers : Request<G2C_UpdatePlayerTowers, OuterOpcode::C2G_UpdatePlayerTowers> {
    int32_t TowerType = 0;
    int32_t TowerIndex = 0;
    int32_t TowerId = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("TowerType", &C2G_UpdatePlayerTowers::TowerType);
        field("TowerIndex", &C2G_UpdatePlayerTowers::TowerIndex);
        field("TowerId", &C2G_UpdatePlayerTowers::TowerId);
    }
};

struct G2C_UpdatePlayerGuide : IResponse {
    int32_t GuideStep = 0;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("GuideStep", &G2C_UpdatePlayerGuide::GuideStep);
    }
};
struct C2G_UpdatePlayerGuide : Request<G2C_UpdatePlayerGuide, OuterOpcode::C2G_UpdatePlayerGuide> {
    int32_t GuideStep = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("GuideStep", &C2G_UpdatePlayerGuide::GuideStep);
    }
};

struct G2C_GetHookAward : IResponse {
    int32_t HookTime = 0;
    // Entries with fields of their own, while the account has its idle awards as text in
    // HookAwardStr. One must be converted to become the other.
    std::vector<CallItem> HookAward;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("HookTime", &G2C_GetHookAward::HookTime);
        field("HookAward", &G2C_GetHookAward::HookAward);
    }
};
struct C2G_GetHookAward : Request<G2C_GetHookAward, OuterOpcode::C2G_GetHookAward> {};

// A bare head with an opcode of its own. No request of a matching name stands before it in
// OUTER_MESSAGES.
struct G2C_ChangeExpGoin : IResponse {};

// The server ends the connection by itself.
struct G2C_PlayerOffline {
    // The default 0 is neither reason, so a message that was never filled can be told from a real
    // one.
    int32_t MPlayerOfflineType = 0;  // 1: he did nothing for too long; 2: he came in elsewhere

    // Calls no Fields of a head, since the struct has no base.
    static void Fields(auto&& field) { field("MPlayerOfflineType", &G2C_PlayerOffline::MPlayerOfflineType); }
};

}  // namespace EModel
