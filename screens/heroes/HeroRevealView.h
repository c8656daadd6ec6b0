// Welcomes somebody new: a shadow first, then the hero in a burst of light, until the player taps.
#pragma once

#include "client/core/SubView.h"
#include "config/rows/Heroes.h"

class HeroRevealView : public RQFramework::SubView {
public:
    void Awake() override;
    void Show(const config::Creature& hero);
};
