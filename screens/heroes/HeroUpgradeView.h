// Raises a hero's rank in his job: what the next rank adds, and the level and things that it takes. From the highest
// rank it leads on to other jobs.
#pragma once

#include "framework/ETask.h"
#include "screens/heroes/HeroPart.h"

class HeroUpgradeView : public HeroPart {
public:
    void Awake() override;
    void Refresh() override;

private:
    void ShowName(const config::CareerLv& rank);
    void ShowProp(const config::CareerLv* next);
    void ShowUnlock(const config::CareerLv& rank);
    void ShowItem(const config::CareerLv& rank);
    void RaiseRank();

    bool canPay_ = false;
};
