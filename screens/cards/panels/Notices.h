// What the player is told at the beginning of a year before he plays his cards. A tap goes on.
#pragma once

#include "screens/cards/panels/RunPanel.h"

// The prophets' wheel turns and stops at what they see. In the year when its time has come it tells what became of it.
class PredictPanel : public RunPanel {
public:
    void OnEnable() override;
    void Update() override;
    // Shows all prophecies in turn, so that the last one stays.
    void change();

private:
    void Show(const config::Predict& prophecy);
    void Roll();
    void Settle();

    float rolls_ = 0, untilNext_ = 0, stays_ = 0;
};

// One enemy at the castle now costs everything.
class LastYearPanel : public RunPanel {
public:
    void Awake() override;
};
