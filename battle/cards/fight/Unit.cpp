/*
 * Builds a unit's values from its role and card and keeps its health in step with them. Become
 * writes the base layer of the stats; Change and ChangeAll add to layers on top of it. All three
 * end by healing, since the full health may have changed.
 */
#include "battle/cards/fight/Unit.h"

namespace cards {

// A card decides the kind by itself. Without one the boss type comes first, then the IDs 20301 to
// 20303 count as demons, and the rest have no kind.
Kind KindOfUnit(const config::Role& role, const config::Card* card) {
    constexpr int demon = 20301, boss = 4;
    if (card) return KindOf(*card);
    return role.Type == boss ? Kind::Boss : role.ID >= demon && role.ID < demon + 3 ? Kind::Demon : Kind::None;
}

Unit::Unit(Side side, const config::Role& role, const config::Card* card, Vec2 at) : side(side), race(role.Race) {
    position = at;
    Become(role, card);
}

// Sets only the Row layer, so what was added to other layers outlives a change of role. Both
// references are kept as pointers and must live as long as the unit uses them.
void Unit::Become(const config::Role& newRole, const config::Card* newCard) {
    role = &newRole;
    card = newCard;
    kind = KindOfUnit(newRole, newCard);
    // At least 1, so a role without health doesn't start at zero.
    stats.Set(Layer::Row, Stat::Hp, std::max(newRole.Hp, 1.0f));
    stats.Set(Layer::Row, Stat::Attack, newRole.Act);
    stats.Set(Layer::Row, Stat::Speed, newRole.ActSpeed);
    stats.Set(Layer::Row, Stat::Move, static_cast<float>(newRole.Move));
    stats.Set(Layer::Row, Stat::Crit, newRole.Cri);
    // Given in thousandths: 500 becomes 0.5, which Roll turns into one and a half times the
    // damage.
    stats.Set(Layer::Row, Stat::CritDamage, static_cast<float>(newRole.CriDam) / 1000);
    stats.Set(Layer::Row, Stat::Reach, static_cast<float>(newRole.ActDis));
    stats.Set(Layer::Row, Stat::Area, newCard ? static_cast<float>(newCard->ActRange) : 0);
    stats.Set(Layer::Row, Stat::Shots, static_cast<float>(newRole.ActNum));
    stats.Set(Layer::Row, Stat::Targets, static_cast<float>(newRole.ActNum));
    HealFully();
}

// A mage with a glass staff always has 1, unless a boar lends him its own.
float Unit::MaxHp() const {
    return enchantments.glassStaff && !fight.mount ? 1 : stats[Stat::Hp];
}

void Unit::Gain(float life) {
    // Rider and mount gain together, each up to his own full health; a missing partner is skipped.
    for (Unit* one : {this, fight.mount.Get(), fight.rider.Get()}) {
        if (one) one->hp = std::min(one->hp + life, one->MaxHp());
    }
}

// Heals fully even when the amount is negative or the stat isn't health, so a call in mid-fight
// wipes out the wounds.
void Unit::Change(Layer layer, Stat stat, float amount) {
    stats.Add(layer, stat, amount);
    HealFully();
}

void Unit::ChangeAll(Layer layer, float amount) {
    stats.AddToAll(layer, amount);
    HealFully();
}

float Unit::Pace() const {
    // A Move of 200 gives 0.6.
    return stats[Stat::Move] * 0.003f;
}

bool Unit::Shoots() const {
    return kind == Kind::Archer || kind == Kind::Mage || kind == Kind::Shaman || kind == Kind::Elf;
}

}  // namespace cards
