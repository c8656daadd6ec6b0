// Holding the castle for practice, without an account: which king, his cards and privileges, and how hard it is.
// Nothing is paid for it, in either way. The game begins here with --scene SampleScene.
#pragma once

#include "client/core/KeyedView.h"
#include "config/rows/CardBattle.h"

class SampleScene : public RQFramework::KeyedView {
public:
    static void Build();
    void Awake() override;

private:
    // One page at a time.
    void ShowPage(const char* page);
    void ShowKings();
    void ShowKing();
    void ShowLevel();
    // To read it; a tap puts it back.
    void Enlarge(const config::Card& card);

    int raceType_ = 1, level_ = 1;
};
