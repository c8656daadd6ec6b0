#include "battle/cards/magic/Enchanting.h"

#include "battle/cards/GameManager.h"

namespace cards {

bool Blocks(GameManager&, Unit& struck) {
    if (struck.enchantments.armourLeft == 0) return false;
    --struck.enchantments.armourLeft;
    return true;
}

void BeforeLoss(GameManager&, Unit&, const Hit&) {}
void AfterHit(GameManager&, Unit&, const Hit&) {}
void AfterKill(GameManager&, Unit&, Unit&) {}
void AfterFall(GameManager&, Unit&) {}

void RenewAfterBattle(GameManager&, Unit& unit) {
    unit.enchantments.armourLeft = unit.enchantments.steelArmour;
}

}  // namespace cards
