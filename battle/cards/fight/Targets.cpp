#include "battle/cards/fight/Targets.h"

#include "battle/cards/GameManager.h"

namespace cards {

namespace {
constexpr float period = 1.5f;  // seconds
}

void SetTarget(Unit& unit, Unit* target) {
    if (unit.fight.target == target) return;
    if (unit.fight.target) --unit.fight.target->fight.attackers;
    unit.fight.target = target;
    if (target) ++target->fight.attackers;
}

void ChooseTarget(GameManager& run, Unit& unit, float seconds) {
    if (unit.fight.target && unit.fight.target->dead) SetTarget(unit, nullptr);
    unit.fight.sinceChoice += seconds;
    if (unit.fight.target && unit.fight.sinceChoice < period) return;
    unit.fight.sinceChoice = 0;
    Unit* nearest = nullptr;
    for (Unit& enemy : run.Units(unit.side == Side::Player ? Side::Enemy : Side::Player)) {
        if (!nearest || (enemy.position - unit.position).Length() < (nearest->position - unit.position).Length())
            nearest = &enemy;
    }
    SetTarget(unit, nearest);
}

}  // namespace cards
