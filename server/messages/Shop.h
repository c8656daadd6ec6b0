// Buying in the shop.
#pragma once

#include "server/messages/Message.h"
#include "server/messages/PlayerData.h"

namespace EModel {

// The visitor is shown the reply's common fields before the list. A Fields of its own hides the
// one from IResponse, so without that first call the common part would be left out.
struct G2C_GetShopItemList : IResponse {
    std::vector<PlayerShopItem> PlayerShopList;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("PlayerShopList", &G2C_GetShopItemList::PlayerShopList);
    }
};
// Adds no members and so uses the inherited Fields. The template arguments tie it to its reply
// type and its opcode, and Handlers needs both to find the rule that answers it.
struct C2G_GetShopItemList : Request<G2C_GetShopItemList, OuterOpcode::C2G_GetShopItemList> {};

struct G2C_ShopBuyItem : IResponse {
    // Starts without a value, so a reply that names no item can be told from one that holds a
    // default item.
    std::optional<PlayerShopItem> Item;
    int32_t TotalAdCount = 0;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("Item", &G2C_ShopBuyItem::Item);
        field("TotalAdCount", &G2C_ShopBuyItem::TotalAdCount);
    }
};
struct C2G_ShopBuyItem : Request<G2C_ShopBuyItem, OuterOpcode::C2G_ShopBuyItem> {
    int32_t ShopId = 0;
    // What he saw when he decided: he gets these goods at this price or none.
    std::optional<PlayerShopItem> Seen;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("ShopId", &C2G_ShopBuyItem::ShopId);
        field("Seen", &C2G_ShopBuyItem::Seen);
    }
};

struct G2C_RefreshNormalShop : IResponse {
    std::optional<ZodiRuvuData> Data;
    std::vector<PlayerShopItem> PlayerShopList;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("Data", &G2C_RefreshNormalShop::Data);
        field("PlayerShopList", &G2C_RefreshNormalShop::PlayerShopList);
    }
};
struct C2G_RefreshNormalShop : Request<G2C_RefreshNormalShop, OuterOpcode::C2G_RefreshNormalShop> {};

}  // namespace EModel
