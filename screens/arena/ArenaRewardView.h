// What each rank of the arena brings.
#pragma once

#include "client/core/SubView.h"

class ArenaRewardView : public RQFramework::SubView {
public:
    void Awake() override;
    void Show();
};
