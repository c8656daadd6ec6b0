/*
 * Moves thieves behind an enemy in place of walking. PrepareLeap sets a short random wait; Leap
 * counts it down, picks a victim, and then leaping runs from 0 to kLeapSeconds, with the jump
 * itself at kVanishSeconds. A leaping value of 0 means not yet begun, and kLeapSeconds or more
 * means done.
 */
#include "battle/cards/fight/Leap.h"

#include "battle/cards/GameManager.h"
#include "battle/cards/fight/Targets.h"

namespace cards {

namespace {

// Somebody of the back line, if there is any.
Unit* Victim(GameManager& run, const Unit& thief) {
    constexpr int back = 4;
    const std::vector<Unit*> all = run.Units(Against(thief.side)).List();
    std::vector<Unit*> behind = all;
    std::erase_if(behind, [](const Unit* unit) { return unit->role->Stand != back; });
    if (all.empty()) return nullptr;
    return run.dice().Pick(behind.empty() ? all : behind);
}

Vec2 Behind(GameManager& run, const Unit& victim, Vec2 from) {
    const Vec2 way = victim.position - from;
    // A point 0.2 beyond the victim, seen from where the thief comes from. If both stand on the
    // same spot there is no direction, and dividing by the length would fail.
    const Vec2 beyond = way.Length() > 0 ? way * (0.2f / way.Length()) : Vec2();
    return victim.position + beyond + Vec2{run.dice().Float(-0.2f, 0.2f), run.dice().Float(-0.2f, 0.2f)};
}

}  // namespace

void PrepareLeap(GameManager& run, Unit& thief) {
    thief.fight.leapIn = run.dice().Float(0.5f, 1);
}

void ForgetLeap(Unit& thief) {
    // Counts the leap as already done, so Leap returns false from now on.
    thief.fight.leaping = kLeapSeconds;
}

bool Leap(GameManager& run, Unit& unit, float seconds) {
    Unit::Fighting& now = unit.fight;
    if (unit.kind != Kind::Thief || now.leaping >= kLeapSeconds) return false;
    if (now.leaping == 0) {
        now.leapIn -= seconds;
        if (now.leapIn > 0) return false;
        Unit* victim = Victim(run, unit);
        // The wait stays used up, so he looks for a victim again on the next tick.
        if (!victim) return false;
        SetTarget(unit, victim);
        now.doing = Unit::Fighting::Doing::Waits;
    }
    // Taken before the time is added, so the jump happens in just one tick. With ticks of 0.1
    // leaping goes from 0.1 to 0.2, passing 0.15, and he moves then; later ticks find vanished
    // true and only wait.
    const bool vanished = now.leaping >= kVanishSeconds;
    const bool hasVictim = now.target && !now.target->dead;
    now.leaping += seconds;
    if (vanished || now.leaping < kVanishSeconds) return true;
    if (hasVictim)
        unit.position = Behind(run, *now.target, unit.position);
    else
        now.leaping = 0;  // he appears where he was and tries again
    return true;
}

}  // namespace cards
