// The boss raid.
#pragma once

#include "server/messages/Message.h"
#include "server/messages/PlayerData.h"

namespace EModel {

// Carries the boss raid's fights, standings, awards and resets as pairs of a request and its
// reply, bound together by the template arguments of Request. The replies send a boss record as an
// optional Info, except for the award, which answers with a level and a reward text. Fields visits
// the inherited fields before the struct's own.
struct G2C_BossFight : IResponse {
    std::optional<PlayerBossInfoPB> Info;
    int32_t BossCount = 0;
    std::string AwardStr;
    int32_t Score = 0;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("Info", &G2C_BossFight::Info);
        field("BossCount", &G2C_BossFight::BossCount);
        field("AwardStr", &G2C_BossFight::AwardStr);
        field("Score", &G2C_BossFight::Score);
    }
};
// The fight is reported by boss, change of health and time; the score is not sent along but comes
// back in the reply.
struct C2G_BossFight : Request<G2C_BossFight, OuterOpcode::C2G_BossFight> {
    int32_t BossId = 0;
    int32_t HpChange = 0;
    int32_t CostTime = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("BossId", &C2G_BossFight::BossId);
        field("HpChange", &C2G_BossFight::HpChange);
        field("CostTime", &C2G_BossFight::CostTime);
    }
};

struct G2C_GetBossData : IResponse {
    std::optional<PlayerBossInfoPB> Info;
    // A list has no separate absent state: no ranking is simply an empty one, whereas Info can be
    // missing.
    std::vector<PlayerBossInfoPB> RankList;
    std::vector<int32_t> BossBuffs;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("Info", &G2C_GetBossData::Info);
        field("RankList", &G2C_GetBossData::RankList);
        field("BossBuffs", &G2C_GetBossData::BossBuffs);
    }
};
struct C2G_GetBossData : Request<G2C_GetBossData, OuterOpcode::C2G_GetBossData> {};

struct G2C_GetBossAward : IResponse {
    int32_t GetAwardLevel = 0;
    std::string AwardStr;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("GetAwardLevel", &G2C_GetBossAward::GetAwardLevel);
        field("AwardStr", &G2C_GetBossAward::AwardStr);
    }
};
// Holds no level to claim, so the level is settled on the answering side and told in
// GetAwardLevel.
struct C2G_GetBossAward : Request<G2C_GetBossAward, OuterOpcode::C2G_GetBossAward> {};

struct G2C_BossReset : IResponse {
    std::optional<PlayerBossInfoPB> Info;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("Info", &G2C_BossReset::Info);
    }
};
struct C2G_BossReset : Request<G2C_BossReset, OuterOpcode::C2G_BossReset> {
    int32_t BossId = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("BossId", &C2G_BossReset::BossId);
    }
};

}  // namespace EModel
