// What enchantment cards, laws and effect buildings have put on a unit. Copies of a unit carry the same; what it does
// in a fight stands in Enchanting.cpp.
#pragma once

#include "engine/scene/Ref.h"

namespace cards {

class Building;

struct Enchantments {
    // How often each was played or doubled; 0 when he doesn't have it. The cell's symbols show these.
    int massacre = 0, steelArmour = 0, vampire = 0, alchemy = 0, staticCharge = 0, burning = 0, poisonBottle = 0,
        investment = 0, breeding = 0;
    // Hits that steel armour still blocks in this battle.
    int armourLeft = 0;
    // The law of the glass staff: a mage who hits hard and has one hit point.
    bool glassStaff = false;
    // It calls imps when he falls.
    engine::Ref<Building> graveyard;

    // Those that make him fight better. What a library or a law does to "each enchantment" is done to these.
    template <class Change>
    void EachLayer(const Change& change) {
        for (int* layers : {&massacre, &steelArmour, &vampire, &alchemy, &staticCharge, &burning, &poisonBottle})
            change(*layers);
    }
};

// How many times more each acts, by the luck that the card's level had when it was played. It holds for the whole run.
struct EnchantmentLuck {
    int steelArmour = 0, alchemy = 0, staticCharge = 0, burning = 0, poisonBottle = 0, graveyard = 0;
};

}  // namespace cards
