// Where heroes are summoned, ten at a time: for tickets, for better tickets, or for diamonds.
#pragma once

#include "client/core/UIView.h"
#include "config/rules/SummonPrice.h"
#include "screens/summon/CallResultView.h"

class CallPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;
    void OnEvent(const RQFramework::UINotification& heard) override;

private:
    void RefreshShow();
    // Most that comes are cards of the other battle: he knows after how many a hero is sure.
    void ShowChances() const;
    void ShowPrice();
    // Says what is missing, or asks whether diamonds shall make up for it.
    void Summon();
    void Request();
    // What ten cost in this pool just now.
    struct Price {
        int ticket = 0;
        int missing = 0;  // of ten tickets
        int diamonds = 0;
    };
    Price PriceNow() const;
    CallResultView& Result() { return RQFramework::SubViewOf<CallResultView>(Owner(), "CallResultView"); }

    config::CallType curCallType_ = config::CallType::Senior;
    config::CallType summoned_ = config::CallType::Senior;  // the pool of the last cards
};
