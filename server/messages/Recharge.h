// What was bought with money, and the gifts that come with it.
#pragma once

#include "server/messages/Message.h"
#include "server/messages/PlayerData.h"

namespace EModel {

struct G2C_GetPlayerRechageList : IResponse {
    std::vector<int32_t> RechageId;
    std::optional<PlayerBaseDataServer> PlayerBase;
    std::vector<std::string> AwardStr;
    std::optional<PlayerShopItem> Item;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("RechageId", &G2C_GetPlayerRechageList::RechageId);
        field("PlayerBase", &G2C_GetPlayerRechageList::PlayerBase);
        field("AwardStr", &G2C_GetPlayerRechageList::AwardStr);
        field("Item", &G2C_GetPlayerRechageList::Item);
    }
};
struct C2G_GetPlayerRechageList : Request<G2C_GetPlayerRechageList, OuterOpcode::C2G_GetPlayerRechageList> {};

struct G2C_GetMonthCard : IResponse {
    std::vector<int32_t> PayMonthCard1;
    std::vector<int32_t> PayMonthCard2;
    std::string AwardStr;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("PayMonthCard1", &G2C_GetMonthCard::PayMonthCard1);
        field("PayMonthCard2", &G2C_GetMonthCard::PayMonthCard2);
        field("AwardStr", &G2C_GetMonthCard::AwardStr);
    }
};
struct C2G_GetMonthCard : Request<G2C_GetMonthCard, OuterOpcode::C2G_GetMonthCard> {
    int32_t PaydId = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("PaydId", &C2G_GetMonthCard::PaydId);
    }
};

struct G2C_GetFundsReward : IResponse {
    std::vector<int32_t> PayFunds1;
    std::vector<int32_t> PayFunds2;
    std::vector<int32_t> PayFunds3;
    std::string AwardStr;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("PayFunds1", &G2C_GetFundsReward::PayFunds1);
        field("PayFunds2", &G2C_GetFundsReward::PayFunds2);
        field("PayFunds3", &G2C_GetFundsReward::PayFunds3);
        field("AwardStr", &G2C_GetFundsReward::AwardStr);
    }
};
struct C2G_GetFundsReward : Request<G2C_GetFundsReward, OuterOpcode::C2G_GetFundsReward> {
    int32_t FundsType = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("FundsType", &C2G_GetFundsReward::FundsType);
    }
};

struct G2C_GetPayFirstReward : IResponse {
    std::vector<int64_t> PayFirst1;
    std::vector<int64_t> PayFirst2;
    std::vector<int64_t> PayFirst3;
    std::string AwardStr;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("PayFirst1", &G2C_GetPayFirstReward::PayFirst1);
        field("PayFirst2", &G2C_GetPayFirstReward::PayFirst2);
        field("PayFirst3", &G2C_GetPayFirstReward::PayFirst3);
        field("AwardStr", &G2C_GetPayFirstReward::AwardStr);
    }
};
struct C2G_GetPayFirstReward : Request<G2C_GetPayFirstReward, OuterOpcode::C2G_GetPayFirstReward> {
    int32_t PayFirstType = 0;
    std::vector<int32_t> PayFirstDay;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("PayFirstType", &C2G_GetPayFirstReward::PayFirstType);
        field("PayFirstDay", &C2G_GetPayFirstReward::PayFirstDay);
    }
};

struct G2C_GetSupportGiftAward : IResponse {
    std::vector<int64_t> PaySupportGift;
    std::string AwardStr;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("PaySupportGift", &G2C_GetSupportGiftAward::PaySupportGift);
        field("AwardStr", &G2C_GetSupportGiftAward::AwardStr);
    }
};
struct C2G_GetSupportGiftAward : Request<G2C_GetSupportGiftAward, OuterOpcode::C2G_GetSupportGiftAward> {
    int32_t Id = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("Id", &C2G_GetSupportGiftAward::Id);
    }
};

struct G2C_UpdatePlayerRechageList : IResponse {};
struct C2G_UpdatePlayerRechageList : Request<G2C_UpdatePlayerRechageList, OuterOpcode::C2G_UpdatePlayerRechageList> {
    std::vector<PlayerRechageData> RechageList;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("RechageList", &C2G_UpdatePlayerRechageList::RechageList);
    }
};

struct G2C_TestPlayerRechage : IResponse {};
struct C2G_TestPlayerRechage : Request<G2C_TestPlayerRechage, OuterOpcode::C2G_TestPlayerRechage> {
    std::string OrderInfo;
    int32_t OrderState = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("OrderInfo", &C2G_TestPlayerRechage::OrderInfo);
        field("OrderState", &C2G_TestPlayerRechage::OrderState);
    }
};

}  // namespace EModel
