// The book of all troops: those the player has first, the others locked. A tap tells about one, and raises it.
#pragma once

#include "client/core/SubView.h"

class TroopBookView : public RQFramework::SubView {
public:
    void Awake() override;
    void Show();

private:
    void ShowList();

    int selector_ = 0;  // 0 all, 1 to 3 those of a tier
};
