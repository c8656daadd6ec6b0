// Celebrates what a hero has reached, with a fanfare, until the player taps anywhere.
#pragma once

#include "screens/heroes/HeroPart.h"

class HeroSuccessView : public HeroPart {
public:
    void Awake() override;
    void OnEnable() override;
};
