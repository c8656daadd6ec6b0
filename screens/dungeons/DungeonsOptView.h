// What a stage of the map brings: every time, and once for each of its stars.
#pragma once

#include "client/core/SubView.h"
#include "config/rows/MazeBattle.h"

class DungeonsOptView : public RQFramework::SubView {
public:
    // The hard line has stars, but no chests.
    void Show(const config::Migong& stage, int stars, bool hard);
    void Awake() override;

private:
    void ShowChests();
    // Those that stand on the map of this stage, with a tick for what was found.
    void ShowMapChests(bool hard);

    const config::Migong* stage_ = nullptr;
};
