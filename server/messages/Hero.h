// Raising, equipping and summoning heroes.
#pragma once

#include "server/messages/Message.h"
#include "server/messages/PlayerData.h"

namespace EModel {

// Defines what is asked and answered when heroes are listed, raised, equipped, given other jobs or
// summoned. A request derives from Request with its reply type and its opcode, which ties it to
// the one reply that answers it. Fields hands a visitor each name with a member pointer, inherited
// fields first, so one static listing describes the type without needing an object. Some replies
// bring new values; the ones with an empty body add nothing to the inherited response fields, and
// the client has to go by what it sent.
struct G2C_GetHeroList : IResponse {
    std::vector<PlayerHeroData> HeroList;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("HeroList", &G2C_GetHeroList::HeroList);
    }
};
struct C2G_GetHeroList : Request<G2C_GetHeroList, OuterOpcode::C2G_GetHeroList> {};

// Same shape as G2C_GetHeroList but a type of its own, since the member pointers in Fields and the
// pairing with a request go by type.
struct G2C_GetHeroPreList : IResponse {
    std::vector<PlayerHeroData> HeroList;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("HeroList", &G2C_GetHeroPreList::HeroList);
    }
};
struct C2G_GetHeroPreList : Request<G2C_GetHeroPreList, OuterOpcode::C2G_GetHeroPreList> {};

// The numbers are fixed because they travel as int32_t in a message: renumbering would change the
// meaning for the other side. None is the default, so a request whose Type was never set does not
// pass for a reset.
enum class HeroUpLevelType : int32_t { None = 0, Reset = 1, UpLevel = 2, UpAll = 3, UseItem = 4 };

struct G2C_HeroUpLevel : IResponse {
    int32_t UpHeroLv = 0;
    int32_t UpHeroExp = 0;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("UpHeroLv", &G2C_HeroUpLevel::UpHeroLv);
        field("UpHeroExp", &G2C_HeroUpLevel::UpHeroExp);
    }
};
struct C2G_HeroUpLevel : Request<G2C_HeroUpLevel, OuterOpcode::C2G_HeroUpLevel> {
    int32_t HeroId = 0;
    HeroUpLevelType Type = HeroUpLevelType::None;
    int32_t ItemId = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("HeroId", &C2G_HeroUpLevel::HeroId);
        field("Type", &C2G_HeroUpLevel::Type);
        field("ItemId", &C2G_HeroUpLevel::ItemId);
    }
};

struct G2C_HeroUpStarLevel : IResponse {
    int32_t StarLevel = 0;
    int32_t StarChildLevel = 0;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("StarLevel", &G2C_HeroUpStarLevel::StarLevel);
        field("StarChildLevel", &G2C_HeroUpStarLevel::StarChildLevel);
    }
};
// Spelled Stat here and in the opcode but Star in the reply, so a search for one spelling misses
// the other half.
struct C2G_HeroUpStatLevel : Request<G2C_HeroUpStarLevel, OuterOpcode::C2G_HeroUpStatLevel> {
    int32_t HeroId = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("HeroId", &C2G_HeroUpStatLevel::HeroId);
    }
};

struct G2C_HeroChangeSkill : IResponse {};
struct C2G_HeroChangeSkill : Request<G2C_HeroChangeSkill, OuterOpcode::C2G_HeroChangeSkill> {
    int32_t HeroId = 0;
    int32_t SkillId = 0;
    // A bare number whose range the message does not limit; zero is also its default, so a zero
    // does not show whether it was set.
    int32_t Pos = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("HeroId", &C2G_HeroChangeSkill::HeroId);
        field("SkillId", &C2G_HeroChangeSkill::SkillId);
        field("Pos", &C2G_HeroChangeSkill::Pos);
    }
};

struct G2C_HeroChangeSoldier : IResponse {};
struct C2G_HeroChangeSoldier : Request<G2C_HeroChangeSoldier, OuterOpcode::C2G_HeroChangeSoldier> {
    int32_t HeroId = 0;
    int32_t SoldierId = 0;
    int32_t Pos = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("HeroId", &C2G_HeroChangeSoldier::HeroId);
        field("SoldierId", &C2G_HeroChangeSoldier::SoldierId);
        field("Pos", &C2G_HeroChangeSoldier::Pos);
    }
};

struct G2C_HeroChangeEquip : IResponse {};
struct C2G_HeroChangeEquip : Request<G2C_HeroChangeEquip, OuterOpcode::C2G_HeroChangeEquip> {
    int32_t HeroId = 0;
    // 64 bits wide, unlike the hero, skill and soldier ids around it; storing it in an int32_t
    // could cut it short.
    int64_t EquipId = 0;
    int32_t Pos = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("HeroId", &C2G_HeroChangeEquip::HeroId);
        field("EquipId", &C2G_HeroChangeEquip::EquipId);
        field("Pos", &C2G_HeroChangeEquip::Pos);
    }
};

struct G2C_HeroTransfer : IResponse {
    // An optional keeps no current job apart from a job whose values are all defaults.
    std::optional<HeroJobInfo> CurrentJob;
    std::vector<HeroJobInfo> HasJobs;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("CurrentJob", &G2C_HeroTransfer::CurrentJob);
        field("HasJobs", &G2C_HeroTransfer::HasJobs);
    }
};
struct C2G_HeroTransfer : Request<G2C_HeroTransfer, OuterOpcode::C2G_HeroTransfer> {
    int32_t HeroId = 0;
    int32_t CareerId = 0;
    std::string Cost;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("HeroId", &C2G_HeroTransfer::HeroId);
        field("CareerId", &C2G_HeroTransfer::CareerId);
        field("Cost", &C2G_HeroTransfer::Cost);
    }
};

struct G2C_HeroUpRank : IResponse {
    int32_t Rank = 0;
    int32_t Child = 0;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("Rank", &G2C_HeroUpRank::Rank);
        field("Child", &G2C_HeroUpRank::Child);
    }
};
struct C2G_HeroUpRank : Request<G2C_HeroUpRank, OuterOpcode::C2G_HeroUpRank> {
    int32_t HeroId = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("HeroId", &C2G_HeroUpRank::HeroId);
    }
};

struct G2C_HeroDebrisSalvage : IResponse {};
struct C2G_HeroDebrisSalvage : Request<G2C_HeroDebrisSalvage, OuterOpcode::C2G_HeroDebrisSalvage> {
    // A list, so one request can cover many; it can also arrive empty or name the same id twice.
    std::vector<int64_t> UIdList;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("UIdList", &C2G_HeroDebrisSalvage::UIdList);
    }
};

struct G2C_CallHero : IResponse {
    // Type and number have the same names as in the request, so the reply can be read without it.
    int32_t TypeId = 0;
    int32_t CallNum = 0;
    std::vector<CallItem> Items;
    std::vector<int32_t> CallTodays;
    std::optional<ZodiRuvuData> Data;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("TypeId", &G2C_CallHero::TypeId);
        field("CallNum", &G2C_CallHero::CallNum);
        field("Items", &G2C_CallHero::Items);
        field("CallTodays", &G2C_CallHero::CallTodays);
        field("Data", &G2C_CallHero::Data);
    }
};
struct C2G_CallHero : Request<G2C_CallHero, OuterOpcode::C2G_CallHero> {
    int32_t TypeId = 0;
    int32_t CallNum = 0;
    // A number rather than a bool, zero when not set, so a request does not ask for a free call by
    // default.
    int32_t IsFree = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("TypeId", &C2G_CallHero::TypeId);
        field("CallNum", &C2G_CallHero::CallNum);
        field("IsFree", &C2G_CallHero::IsFree);
    }
};

struct G2C_HeroChangeJob : IResponse {};
struct C2G_HeroChangeJob : Request<G2C_HeroChangeJob, OuterOpcode::C2G_HeroChangeJob> {
    int32_t HeroId = 0;
    int32_t JobId = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("HeroId", &C2G_HeroChangeJob::HeroId);
        field("JobId", &C2G_HeroChangeJob::JobId);
    }
};

struct G2C_HeroCompound : IResponse {};
// Names the hero alone: what compounding costs is not part of the message.
struct C2G_HeroCompound : Request<G2C_HeroCompound, OuterOpcode::C2G_HeroCompound> {
    int32_t HeroId = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("HeroId", &C2G_HeroCompound::HeroId);
    }
};

}  // namespace EModel
