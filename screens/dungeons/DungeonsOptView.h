// What a stage of the map brings: for the first time, every time, and for all three stars.
#pragma once

#include "client/core/SubView.h"
#include "config/rows/AllRows.h"

class DungeonsOptView : public RQFramework::SubView {
public:
    void Show(const config::Migong& stage, int stars, bool passed);
    void Awake() override;
};
