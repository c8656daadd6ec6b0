// What the player asks of the enchanter: how good it shall be, whether the set shall stay, and what that costs. The
// template EnchantOrder.
#pragma once

#include "client/core/KeyedView.h"

class EnchantOrder : public RQFramework::KeyedView {
public:
    void Awake() override;
    // For this piece. What he chose for another one stays chosen.
    void Show(int64_t equipId);

private:
    void ShowOrder();
    void Enchant();

    int64_t equipId_ = 0;
    int grade_ = 1;  // 1 to 3
    bool locked_ = false;
};
