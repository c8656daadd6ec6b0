// What the training of one class adds up to.
#pragma once

#include "client/core/SubView.h"
#include "client/player/Records.h"
#include "config/rows/Heroes.h"

class SoldierTechBuffAddView : public RQFramework::SubView {
public:
    void Awake() override;
    // Techs of one class, each at the level he has it.
    void Show(const RQFramework::List<config::SoldierAdd>& techs);
};
