// A panel that asks for a choice between two years, made from ChoiceWindow. It lies under the run's counters, so that
// coins, years, speed and pause go on there. A tap on the eye shows the board behind it, another one the panel again.
#pragma once

#include "screens/cards/panels/RunPanel.h"

class ChoicePanel : public RunPanel {
public:
    void Awake() override;
    void OnEnable() override;
    void ShowRun() override;
    bool ShowsBoard() const override;
    // Another offer for nothing, whatever the next one costs.
    void RefreshPanel();

protected:
    // Of this card: whether it would raise one on the board, or lies in the hand already. Empty for neither.
    static std::string AboutCard(const config::Card& card);
    // Red when he has less.
    static std::string Coins(int price);
    // Another offer came for coins.
    virtual void Refreshed() {}
};
