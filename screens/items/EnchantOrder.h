// What the player asks of the enchanter: how good it shall be, whether the set shall stay, and what that costs. The
// template EnchantOrder.
#pragma once

#include "client/core/KeyedView.h"

struct EnchantWish {
    int grade = 1;  // 1 to 3
    bool locked = false;
};

class EnchantOrder : public RQFramework::KeyedView {
public:
    void Awake() override;
    // For this piece. What he wished for last, wherever he was asked, stays chosen.
    void Show(int64_t equipId, EnchantWish& wish);

private:
    void ShowOrder();
    void Enchant();

    int64_t equipId_ = 0;
    EnchantWish* wish_ = nullptr;
};
