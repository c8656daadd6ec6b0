// The bag: using, selling and improving items and equipment.
#pragma once

#include "server/messages/Message.h"
#include "server/messages/PlayerData.h"

namespace EModel {

// Holds the messages for the bag: listing, locking, breaking up, using, improving, updating and
// removing items. Each request here is tied to its reply and opcode by the arguments of Request,
// and Fields names the members behind the inherited ones. Owned pieces are addressed by 64-bit
// ids, or sent as whole PlayerItemData records where the request updates or removes them;
// NormalItem lists serve where items are chosen or broken up. Improving equipment answers with
// resulting values, while locking, breaking up and updating confirm with the inherited response
// fields alone.
struct G2C_GetItemList : IResponse {
    std::vector<PlayerItemData> ItemList;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("ItemList", &G2C_GetItemList::ItemList);
    }
};
struct C2G_GetItemList : Request<G2C_GetItemList, OuterOpcode::C2G_GetItemList> {};

struct G2C_EquipLock : IResponse {};
// There is no flag for locked or unlocked, so the message alone cannot say which state is wanted.
struct C2G_EquipLock : Request<G2C_EquipLock, OuterOpcode::C2G_EquipLock> {
    int64_t EquipId = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("EquipId", &C2G_EquipLock::EquipId);
    }
};

struct G2C_DecomposeItem : IResponse {};
struct C2G_DecomposeItem : Request<G2C_DecomposeItem, OuterOpcode::C2G_DecomposeItem> {
    std::vector<NormalItem> Items;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("Items", &C2G_DecomposeItem::Items);
    }
};

struct G2C_UseItem : IResponse {
    std::string AwardStr;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("AwardStr", &G2C_UseItem::AwardStr);
    }
};
struct C2G_UseItem : Request<G2C_UseItem, OuterOpcode::C2G_UseItem> {
    int64_t ItemId = 0;
    int32_t ItemNum = 0;
    // A plain list and no optional: a use without a selection arrives as an empty one.
    std::vector<NormalItem> SelectItems;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("ItemId", &C2G_UseItem::ItemId);
        field("ItemNum", &C2G_UseItem::ItemNum);
        field("SelectItems", &C2G_UseItem::SelectItems);
    }
};

struct G2C_EquipLvlup : IResponse {
    int32_t ResultLvl = 0;
    int32_t ResultExp = 0;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("ResultLvl", &G2C_EquipLvlup::ResultLvl);
        field("ResultExp", &G2C_EquipLvlup::ResultExp);
    }
};
struct C2G_EquipLvlup : Request<G2C_EquipLvlup, OuterOpcode::C2G_EquipLvlup> {
    int64_t EquipId = 0;
    // 32 bits, where EquipId and the ItemId of C2G_UseItem have 64, so mind the conversion between
    // the two.
    int32_t CostItemId = 0;
    int32_t CostItemNum = 0;
    int32_t CostGoldNum = 0;
    // The sender states a resulting level and experience too; the reply has the same two fields,
    // which are what the answering side reports.
    int32_t ResultLvl = 0;
    int32_t ResultExp = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("EquipId", &C2G_EquipLvlup::EquipId);
        field("CostItemId", &C2G_EquipLvlup::CostItemId);
        field("CostItemNum", &C2G_EquipLvlup::CostItemNum);
        field("CostGoldNum", &C2G_EquipLvlup::CostGoldNum);
        field("ResultLvl", &C2G_EquipLvlup::ResultLvl);
        field("ResultExp", &C2G_EquipLvlup::ResultExp);
    }
};

struct G2C_EquipStarUp : IResponse {
    int32_t ResultLvl = 0;
    int32_t ResultExp = 0;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("ResultLvl", &G2C_EquipStarUp::ResultLvl);
        field("ResultExp", &G2C_EquipStarUp::ResultExp);
    }
};
struct C2G_EquipStarUp : Request<G2C_EquipStarUp, OuterOpcode::C2G_EquipStarUp> {
    int64_t EquipId = 0;
    // Here the cost is one text and no result is sent, unlike in C2G_EquipLvlup, which splits the
    // cost into item, amount and gold.
    std::string CostStr;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("EquipId", &C2G_EquipStarUp::EquipId);
        field("CostStr", &C2G_EquipStarUp::CostStr);
    }
};

struct G2C_EquipEnc : IResponse {
    std::string EncInfo;
    std::string EncTempInfo;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("EncInfo", &G2C_EquipEnc::EncInfo);
        field("EncTempInfo", &G2C_EquipEnc::EncTempInfo);
    }
};
struct C2G_EquipEnc : Request<G2C_EquipEnc, OuterOpcode::C2G_EquipEnc> {
    int64_t EquipId = 0;
    int32_t EncType = 0;
    int32_t LockType = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("EquipId", &C2G_EquipEnc::EquipId);
        field("EncType", &C2G_EquipEnc::EncType);
        field("LockType", &C2G_EquipEnc::LockType);
    }
};

// The same two texts as in G2C_EquipEnc, but Fields must point to members of this struct, so the
// listing cannot be shared as it stands.
struct G2C_EquipEncOpt : IResponse {
    std::string EncInfo;
    std::string EncTempInfo;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("EncInfo", &G2C_EquipEncOpt::EncInfo);
        field("EncTempInfo", &G2C_EquipEncOpt::EncTempInfo);
    }
};
struct C2G_EquipEncOpt : Request<G2C_EquipEncOpt, OuterOpcode::C2G_EquipEncOpt> {
    int64_t EquipId = 0;
    int32_t EncOptType = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("EquipId", &C2G_EquipEncOpt::EquipId);
        field("EncOptType", &C2G_EquipEncOpt::EncOptType);
    }
};

struct G2C_UpdateItemOne : IResponse {};
struct C2G_UpdateItemOne : Request<G2C_UpdateItemOne, OuterOpcode::C2G_UpdateItemOne> {
    std::optional<PlayerItemData> ItemInfo;
    // Kept outside ItemInfo, so it can be read even when that optional is empty.
    std::string OldAddInfo;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("ItemInfo", &C2G_UpdateItemOne::ItemInfo);
        field("OldAddInfo", &C2G_UpdateItemOne::OldAddInfo);
    }
};

struct G2C_DelItemList : IResponse {
    // An int32_t holds at most 2147483647, so a larger total does not fit in this reply.
    int32_t PlayerMoney = 0;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("PlayerMoney", &G2C_DelItemList::PlayerMoney);
    }
};
struct C2G_DelItemList : Request<G2C_DelItemList, OuterOpcode::C2G_DelItemList> {
    std::vector<PlayerItemData> ItemList;
    // False unless set, so a removal does not ask for gold by default.
    bool IsAddgold = false;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("ItemList", &C2G_DelItemList::ItemList);
        field("IsAddgold", &C2G_DelItemList::IsAddgold);
    }
};

}  // namespace EModel
