// The events of the day: the beast of the new year on three difficulties, and the snow monster. Each can be fought a
// few times a day.
#pragma once

#include "client/core/UIView.h"

class HuodongPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;
    void OnEvent(const RQFramework::UINotification&) override { ShowToday(); }

private:
    void ShowToday();
    void ShowHeroOfTheDay();
    void ShowAdvice(const char* label, int stage);
    void SetDifficulty(int difficulty);
    EModel::EVoid Fight(int triesLeft, int stage);

    int difficulty_ = 1;
    int xueguaiTries_ = 0, nianshouTries_ = 0;
};
