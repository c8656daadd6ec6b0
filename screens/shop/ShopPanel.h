// The shop: goods that change every few hours, gold for gems, chests of cards, and packs for who has played a while.
#pragma once

#include "client/core/UIView.h"
#include "config/rows/Shop.h"
#include "server/messages/PlayerData.h"

class ShopPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;
    void OnEvent(const RQFramework::UINotification& heard) override;
    void Update() override;

private:
    void Refresh();
    void ShowShelf(const char* shelf, int type);
    void ShowTime();
    void CheckOpen();
    void ShowPack(const char* pack, const config::Pay& row, bool owned);

    void Choose(int shelf, const EModel::PlayerShopItem& goods);
    EModel::EVoid Buy(EModel::PlayerShopItem goods);
    void Draw(int chest, int count, bool free);

    int64_t timeLeft_ = -1;
};
