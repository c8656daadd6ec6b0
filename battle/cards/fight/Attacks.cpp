#include "battle/cards/fight/Attacks.h"

#include "battle/cards/GameManager.h"
#include "battle/cards/fight/Targets.h"
#include "battle/cards/run/Years.h"

namespace cards {

namespace {

using Doing = Unit::Fighting::Doing;

float Step(const Unit& unit, float seconds) {
    constexpr float perMove = 0.003f;
    return unit.stats[Stat::Move] * perMove * seconds;
}

void MarchOnCastle(GameManager& run, Unit& enemy, float seconds) {
    const Building* castle = run.board.Castle();
    if (!castle || !Walk(enemy, castle->tile.position, Step(enemy, seconds))) return;
    run.fight->Enter(Fight::Stage::Over);
    LoseHeart(run);
}

void Strike(GameManager& run, Unit& unit, Unit& target) {
    if (unit.fight.sinceBlow < 1 / unit.stats[Stat::Speed]) return;
    unit.fight.sinceBlow = 0;
    const float damage = Roll(run, unit.stats, unit.stats[Stat::Attack]);
    constexpr float tooNearToShoot = 0.4f;
    if (unit.Shoots() && (target.position - unit.position).Length() >= tooNearToShoot)
        Shoot(run, unit.position, target, {damage, Hit::Kind::Arrow, unit});
    else
        Damage(run, target, {damage, Hit::Kind::Blow, unit});
}

}  // namespace

bool Walk(Unit& unit, Vec2 to, float step) {
    const Vec2 way = to - unit.position;
    const float length = way.Length();
    unit.fight.doing = Doing::Walks;
    if (length > 0) unit.fight.facesLeft = way.x < 0;
    if (length > step) {
        unit.position += way * (step / length);
        return false;
    }
    unit.position = to;
    unit.fight.doing = Doing::Waits;
    return true;
}

void Act(GameManager& run, Unit& unit, float seconds) {
    unit.fight.sinceBlow += seconds;
    if (unit.fight.vined && !run.fight->toTheCastle) return;
    if (unit.side == Side::Enemy && run.fight->toTheCastle) return MarchOnCastle(run, unit, seconds);
    ChooseTarget(run, unit, seconds);
    if (!unit.fight.target) return;
    Unit& target = *unit.fight.target;
    const float reach = unit.stats[Stat::Reach] * (unit.Shoots() ? 0.01f : Tables().DicFightBat->Range);
    if (!unit.Shoots() && (target.position - unit.position).Length() > reach) {
        Walk(unit, target.position, Step(unit, seconds));
        return;
    }
    unit.fight.doing = Doing::Strikes;
    unit.fight.facesLeft = target.position.x < unit.position.x;
    Strike(run, unit, target);
}

}  // namespace cards
