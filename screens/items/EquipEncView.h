// The enchantment of a piece of equipment, and a way to a better one.
#pragma once

#include "client/core/SubView.h"
#include "screens/items/EnchantOrder.h"

class EquipEncView : public RQFramework::SubView {
public:
    void Show(int64_t equipId, EnchantWish& wish);
};
