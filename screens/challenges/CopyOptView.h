// One copy: he steps through its difficulties up to the first that he hasn't cleared, and sweeps or fights them. Each
// costs energy and one of the day's tries.
#pragma once

#include "client/core/SubView.h"
#include "config/rows/Modes.h"
#include "framework/ETask.h"

class CopyOptView : public RQFramework::SubView {
public:
    void Awake() override;
    void Show(const config::Dungeon& copy);
    void Refresh();

private:
    void Step(int by);
    // The day's tries, and how hard a copy of this kind he has cleared.
    int TriesLeft() const;
    int Cleared() const;
    void Sweep();
    void Fight();

    const config::Dungeon* copy_ = nullptr;
};
