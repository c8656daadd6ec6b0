#include "battle/cards/magic/Enchanting.h"

#include "battle/cards/GameManager.h"
#include "battle/cards/fight/Attacks.h"

namespace cards {

bool Blocks(GameManager&, Unit& struck) {
    if (struck.enchantments.armourLeft == 0) return false;
    --struck.enchantments.armourLeft;
    return true;
}

void BeforeLoss(GameManager&, Unit&, const Hit&) {}
void AfterHit(GameManager&, Unit&, const Hit&) {}

float FireOf(const Unit& unit) {
    return SkillValue(33001) * static_cast<float>(unit.enchantments.burning + unit.enchantments.library);
}

void AfterKill(GameManager& run, Unit& killer, Unit&) {
    if (killer.enchantments.burning > 0) Splash(run, killer);
}

void AfterFall(GameManager&, Unit&) {}

void RenewAfterBattle(GameManager&, Unit& unit) {
    unit.enchantments.armourLeft = unit.enchantments.steelArmour;
}

}  // namespace cards
