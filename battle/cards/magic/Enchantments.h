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
    // A library beside him made all that he has one stronger.
    bool library = false;
    // It calls imps when he falls.
    engine::Ref<Building> graveyard;
};

// How many times more each acts, by the luck that the card's level had when it was played. It holds for the whole run.
struct EnchantmentLuck {
    int steelArmour = 0, vampire = 0, alchemy = 0, staticCharge = 0, burning = 0, poisonBottle = 0, graveyard = 0;
};

}  // namespace cards
