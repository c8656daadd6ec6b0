// What enchantment cards, laws and effect buildings have put on a unit. Copies of a unit carry the same; what it does
// in a fight stands in Enchanting.cpp.
#pragma once

#include <array>

#include "engine/scene/Ref.h"

namespace cards {

class Building;

struct Enchantments {
    // How often each was played or doubled; 0 when he doesn't have it. The cell's symbols show these.
    int massacre = 0, steelArmour = 0, vampire = 0, alchemy = 0, staticCharge = 0, burning = 0, poisonBottle = 0,
        investment = 0, breeding = 0;
    // How often the luck of its card counts for his armour, and the hits that this still blocks in this battle.
    int armourLuck = 1, armourLeft = 0;
    // What the law of theft adds to each find of alchemy.
    int coinsMore = 0;
    // The law of the glass staff: a mage who hits hard and has one hit point.
    bool glassStaff = false;
    // It calls imps when he falls.
    engine::Ref<Building> graveyard;

    // Those that make him fight better.
    std::array<int*, 7> Fighting() {
        return {&massacre, &steelArmour, &vampire, &alchemy, &staticCharge, &burning, &poisonBottle};
    }

    // A library makes each of them stronger by one layer, once: else whoever stood beside one for years couldn't be
    // hurt any more.
    void Study() {
        for (size_t which = 0; which < studied.size(); ++which) {
            if (!CanStudy(which)) continue;
            studied[which] = true;
            ++*Fighting()[which];
        }
    }
    bool CanStudy(size_t which) { return *Fighting()[which] > 0 && !studied[which]; }
    bool CanStudy() {
        for (size_t which = 0; which < studied.size(); ++which) {
            if (CanStudy(which)) return true;
        }
        return false;
    }
    std::array<bool, 7> studied{};
};

// How many times more each acts, by the luck that the card's level had when it was played. It holds for the whole run.
struct EnchantmentLuck {
    int steelArmour = 0, alchemy = 0, staticCharge = 0, burning = 0, poisonBottle = 0, graveyard = 0;
};

}  // namespace cards
