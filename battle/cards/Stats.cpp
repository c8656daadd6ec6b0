/*
 * Keeps each stat as layers and works out one value from them: amounts are added up, then
 * multiplied by the shares and the factors.
 */
#include "battle/cards/Stats.h"

#include <cmath>

namespace cards {

// Factors multiply, so they rest at 1; a 0 would wipe out the stat.
Stats::Stats() {
    layers_[static_cast<size_t>(Layer::Factor)].fill(1);
    layers_[static_cast<size_t>(Layer::BattleFactor)].fill(1);
}

void Stats::Set(Layer layer, Stat stat, float amount) {
    layers_[static_cast<size_t>(layer)][static_cast<size_t>(stat)] = amount;
    Compute(stat);
}

void Stats::AddToAll(Layer layer, float amount) {
    for (size_t stat = 0; stat < static_cast<size_t>(Stat::Number); ++stat) Add(layer, static_cast<Stat>(stat), amount);
}

void Stats::Make(Layer factor, Stat stat, float value) {
    // The old factor has to go first, so that the value is read without it: 50 wanted where 40
    // stands gives 1.25. A stat at 0 keeps the factor 1.
    Set(factor, stat, 1);
    if ((*this)[stat] != 0) Set(factor, stat, value / (*this)[stat]);
}

void Stats::EndBattle() {
    layers_[static_cast<size_t>(Layer::BattleBonus)].fill(0);
    layers_[static_cast<size_t>(Layer::BattleShare)].fill(0);
    layers_[static_cast<size_t>(Layer::BattleFactor)].fill(1);
    for (size_t stat = 0; stat < kStats; ++stat) Compute(static_cast<Stat>(stat));
}

float Stats::Sum(Stat stat) const {
    return Cell(Layer::Row, stat) + Cell(Layer::Bonus, stat) + Cell(Layer::CardLevel, stat) +
           Cell(Layer::BattleBonus, stat);
}

void Stats::Compute(Stat stat) {
    // Shares add up and don't multiply: 0.1 and 0.2 give 1.3. Another order of the terms may round
    // differently.
    const float share = Cell(Layer::BattleShare, stat) + (Cell(Layer::Laws, stat) + 1 + Cell(Layer::Buildings, stat) +
                                                          Cell(Layer::Privileges, stat) + Cell(Layer::Magic, stat));
    const float value = Sum(stat) * share * Cell(Layer::Factor, stat) * Cell(Layer::BattleFactor, stat);
    // Stats from Area on are whole numbers: 3.9 counts as 3.
    values_[static_cast<size_t>(stat)] = stat >= Stat::Area ? std::trunc(value) : value;
}

}  // namespace cards
