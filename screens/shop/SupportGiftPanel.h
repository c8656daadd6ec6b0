// A chain of packs, free or for gems, that are taken one after the other while its time lasts.
#pragma once

#include "client/core/UIView.h"
#include "config/client/ConfigManager.h"

class SupportGiftPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;
    void OnEvent(const RQFramework::UINotification& heard) override;

private:
    void ShowList();
    void ShowPack(engine::KeyList& slot, const config::Zlpack& pack, int next);
    void ShowTime();
    // The packs move up by one place.
    void Slide();
    void Choose(const config::Zlpack& pack);
    void Take(int id);

    config::Rows<config::Zlpack> curList_;
    bool isAnim_ = false;
};
