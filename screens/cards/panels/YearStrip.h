// The years of a run in a row, each with a picture of what happens in it; the last one is the boss's. A tap on a year
// tells more, and a year that brings something special tells it by itself when it begins.
#pragma once

#include "battle/cards/run/Years.h"
#include "client/core/SubView.h"

class YearStrip : public RQFramework::SubView {
public:
    // Short runs are shown whole.
    static float Width();
    void Awake() override;
    void Update() override;

private:
    void ShowYears();
    void Tell(int year);

    int year_ = 0;
    // Told when the cards are played.
    bool untold_ = false;
};
