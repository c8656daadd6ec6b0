// A new enchantment waits beside the one that a piece has: he takes it, stays with the old one, or tries once more.
#pragma once

#include "client/core/SubView.h"
#include "screens/items/EnchantOrder.h"

class EquipEncOptView : public RQFramework::SubView {
public:
    void Awake() override;
    void Show(int64_t equipId, EnchantWish& wish);

private:
    // As the server knows them.
    enum Choice { TakeNew = 1, StayWithOld = 2 };

    void Choose(Choice choice);
    void Decide(Choice choice);

    int64_t equipId_ = 0;
    // He doesn't want to be asked again, until the game is left.
    bool noPopupTips_ = false;
};
