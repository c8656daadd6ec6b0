#include "battle/cards/fight/Targets.h"

#include "battle/cards/GameManager.h"

namespace cards {

namespace {

constexpr float period = 1.5f;  // seconds
constexpr int crowd = 10;       // with more attackers he is left to them

// Those who stand less than one unit of the board behind the foremost, in the order in which they came.
std::vector<Unit*> FrontRank(const GameManager& run, Side side) {
    const Standing all = run.Units(side);
    const float forward = side == Side::Enemy ? -1 : 1;
    const auto ahead = [&](const Unit* unit) { return unit->position.x * forward; };
    float foremost = std::numeric_limits<float>::lowest();
    for (const Unit& unit : all) foremost = std::max(foremost, ahead(&unit));
    std::vector<Unit*> rank;
    for (Unit& unit : all) {
        if (foremost - ahead(&unit) < 1) rank.push_back(&unit);
    }
    return rank;
}

// Worth must be above the least; none when nobody's is. Of two who are as good, the player's units take the foremost,
// the enemy's who came first.
template <class Worth>
Unit* Best(const std::vector<Unit*>& from, const Worth& worth, float least) {
    Unit* best = nullptr;
    for (Unit* unit : from) {
        const float value = worth(*unit);
        const bool foremost = best && unit->side == Side::Enemy && unit->position.x < best->position.x;
        if (value < least || (value == least && !foremost)) continue;
        least = value;
        best = unit;
    }
    return best;
}

Unit* Choose(GameManager& run, const Unit& unit) {
    std::vector<Unit*> candidates = FrontRank(run, Against(unit.side));
    const auto away = [&](const Unit& enemy) { return (enemy.position - unit.position).Length(); };
    const auto isFree = [](const Unit* enemy) { return enemy->fight.attackers <= crowd; };
    if (candidates.empty()) return nullptr;
    // All have enough to do with others: he joins where the fewest are, the nearer first.
    if (std::ranges::none_of(candidates, isFree)) {
        return *std::ranges::min_element(
            candidates, {}, [&](const Unit* enemy) { return std::pair(enemy->fight.attackers, away(*enemy)); });
    }
    std::erase_if(candidates, std::not_fn(isFree));

    constexpr float any = std::numeric_limits<float>::lowest();
    constexpr int middle = 2, back = 4;
    const auto nearest = [&] { return Best(candidates, [&](const Unit& enemy) { return -away(enemy); }, any); };
    const int stand = unit.role->Stand;
    if (stand == middle || unit.kind == Kind::Archer || unit.kind == Kind::Mage || unit.kind == Kind::Shaman)
        return nearest();
    if (stand == back) return Best(candidates, [](const Unit& enemy) { return -enemy.hp; }, any);
    Unit* chosen = unit.kind == Kind::Elf ? Best(candidates, away, 0)
                                          : Best(candidates, [](const Unit& enemy) { return enemy.role->Act; }, 0);
    return chosen ? chosen : nearest();
}

}  // namespace

Unit* Nearest(const GameManager& run, Side side, Vec2 to, float reach, const std::vector<Unit*>& without) {
    Unit* nearest = nullptr;
    for (Unit& unit : run.Units(side)) {
        const float away = (unit.position - to).Length();
        if (away > reach || (nearest && away >= reach) || std::ranges::count(without, &unit) > 0) continue;
        reach = away;
        nearest = &unit;
    }
    return nearest;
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
    Unit* target = Choose(run, unit);
    SetTarget(unit, target);
    if (!target) return;
    const float side = target->position.x > unit.position.x ? -0.5f : 0.5f;
    unit.fight.attackPoint = target->position + Vec2{side * run.dice().Float(0, 1), run.dice().Float(-0.5f, 0.5f)};
}

}  // namespace cards
