#include "battle/cards/fight/Attacks.h"

#include <limits>

#include "battle/cards/GameManager.h"
#include "battle/cards/fight/Leap.h"
#include "battle/cards/fight/Targets.h"
#include "battle/cards/magic/Enchanting.h"
#include "battle/cards/run/Years.h"
#include "engine/base/Text.h"

namespace cards {

namespace {

using Doing = Unit::Fighting::Doing;

float Away(const Unit& unit, const Unit& other) {
    return (other.position - unit.position).Length();
}

// One step to a place of his own beside the target and one to the target itself, so that it is surrounded.
void Approach(Unit& unit, const Unit& target, float near, float seconds) {
    const float step = unit.Pace() * seconds;
    if ((unit.fight.attackPoint - unit.position).Length() > near) Walk(unit, unit.fight.attackPoint, step);
    Walk(unit, target.position, step);
}

void MarchOnCastle(GameManager& run, Unit& enemy, float seconds) {
    constexpr float atTheGate = 0.1f;
    const Building* castle = run.board.Castle();
    if (!castle) return;
    SetTarget(enemy, nullptr);  // he looks where he goes, not back at whom he felled
    Walk(enemy, castle->tile.position, enemy.Pace() * seconds);
    if ((castle->tile.position - enemy.position).Length() >= atTheGate) return;
    run.fight->Enter(Fight::Stage::Over);
    LoseHeart(run);
}

// A shaman's blow gives half his attack to a friend, until the battle ends.
void Bless(GameManager& run, Unit& shaman) {
    std::vector<Unit*> friends = run.Units(shaman.side).List();
    std::erase_if(friends, [](const Unit* unit) { return unit->kind == Kind::Shaman; });
    if (friends.empty()) return;
    // What the stage gives to all enemies comes to his friend's sum by itself.
    const float stage = shaman.side == Side::Enemy ? shaman.stats.In(Layer::Factor, Stat::Attack) : 1;
    run.dice().Pick(friends)->Change(Layer::BattleBonus, Stat::Attack, shaman.stats[Stat::Attack] / stage * 0.5f);
    // Blessing costs the strongest ones their strength.
    constexpr float mostAttack = 100, mostHp = 200;
    if (shaman.stats[Stat::Attack] > mostAttack) shaman.stats.Make(Layer::BattleFactor, Stat::Attack, mostAttack);
    shaman.hp = std::min(shaman.hp, mostHp);
}

float Interval(const Unit& unit, bool shoots) {
    constexpr float soonest = 0.8f;
    const float seconds = 1 / unit.stats[Stat::Speed];
    return shoots && (unit.side == Side::Enemy || unit.kind == Kind::Mage) ? std::max(seconds, soonest) : seconds;
}

float BlowOf(GameManager& run, const Unit& unit, bool shoots) {
    const float damage = Arms(unit).stats[Stat::Attack];
    if (shoots && unit.kind == Kind::Mage) return damage;
    if (unit.side == Side::Player && unit.kind == Kind::Thief && run.laws.Has(Law::Scimitar))
        return damage * (1 + unit.stats[Stat::CritDamage]);
    // Enemies who fight hand to hand have a little more luck than all others.
    return Roll(run, unit.stats, damage, unit.side == Side::Enemy && !unit.Shoots() ? 0 : 1);
}

bool ShootsAt(const Unit& unit, const Unit& target) {
    constexpr float tooNearToShoot = 0.4f;
    return Arms(unit).Shoots() && Away(unit, target) >= tooNearToShoot;
}

void Strike(GameManager& run, Unit& unit, Unit& target) {
    const bool shoots = ShootsAt(unit, target);
    if (unit.fight.sinceBlow < Interval(unit, shoots)) return;
    unit.fight.sinceBlow = 0;
    SoundBlow(run, unit.card, unit);
    const float damage = BlowOf(run, unit, shoots);
    if (shoots)
        Shoot(run, unit.position, target, {damage, Hit::Kind::Arrow, unit});
    else
        Damage(run, target, {damage, Hit::Kind::Blow, unit});
    if (unit.dead) return;
    if (unit.kind == Kind::Shaman) Bless(run, unit);
    if (unit.kind == Kind::Warlock && unit.side == Side::Player) Splash(run, unit);
}

void RunAndBurst(GameManager& run, Unit& bomber, const Unit& target, float seconds) {
    constexpr float touch = 0.2f;
    bomber.fight.attackPoint = target.position;  // a place beside his enemy would only keep him from him
    if (Away(bomber, target) > touch) Approach(bomber, target, touch, seconds);
    if (Away(bomber, target) > touch) return;
    // The enemy's burst with all their life, but without what the stage adds to it.
    Explode(run, bomber, bomber.side == Side::Player ? bomber.stats[Stat::Attack] : bomber.role->Hp);
    // Nobody mourns him, and nothing else that follows on a death does.
    Drop(run, bomber);
}

}  // namespace

void SoundBlow(GameManager& run, const config::Card* card, const engine::Object& who) {
    if (!run.watched) return;
    if (!card) return run.Sound("atk1");
    const auto voices = engine::Split(card->Audio4, '|');
    const std::string_view voice = voices[static_cast<size_t>(who.InstanceId()) % voices.size()];
    run.Sound(voice.empty() ? "akt1" : std::string(voice));
}

float UntilBlow(const GameManager& run, const Unit& unit) {
    constexpr float never = std::numeric_limits<float>::infinity();
    const Fight* fight = run.fight.get();
    // Who rides leaves it to his boar.
    if (!fight || fight->stage == Fight::Stage::Over || unit.fight.mount) return never;
    if (fight->stage == Fight::Stage::Ready) {
        // The first volley comes as soon as the fight begins, from slow ones a little later.
        if (!Arms(unit).Shoots() || run.Units(Against(unit.side)).Empty()) return never;
        return std::max(Fight::kBreath - fight->inStage, Interval(unit, true) - static_cast<float>(fight->seconds));
    }
    if (unit.fight.doing != Doing::Strikes || !unit.fight.target) return never;
    return Interval(unit, ShootsAt(unit, *unit.fight.target)) - unit.fight.sinceBlow;
}

const Unit& Arms(const Unit& unit) {
    return unit.fight.rider ? *unit.fight.rider : unit;
}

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

void Splash(GameManager& run, Unit& unit) {
    // What burns through it may set off the next fire, but not before this one is out.
    if (std::exchange(unit.fight.splashes, true)) return;
    constexpr float everywhere = 10;
    const float area = unit.stats[Stat::Area];
    const float radius = area > 0 ? area * 0.01f : everywhere;
    const float attack = Arms(unit).stats[Stat::Attack] * FireOf(unit.enchantments.burning);
    for (Unit& enemy : run.Units(Against(unit.side))) {
        const float away = Away(unit, enemy);
        if (away > radius) continue;
        const Hit hit{attack * (1 - 0.5f * away / radius), Hit::Kind::Explosion, unit};
        for (int times = 0; times <= run.luck.burning && !enemy.dead; ++times) Damage(run, enemy, hit);
    }
    unit.fight.splashes = false;
}

void Explode(GameManager& run, Unit& unit, float damage) {
    constexpr float usual = 100;
    const float reach = unit.stats[Stat::Reach] > 0 ? unit.stats[Stat::Reach] : usual;
    run.Happen({.kind = Happening::Kind::Effect, .text = "Prefable/BormEffect", .at = unit.position, .on = unit});
    SoundBlow(run, &CardRow(Kind::Bomber), unit);
    for (Unit& enemy : run.Units(Against(unit.side))) {
        const float away = Away(unit, enemy);
        if (away > reach * 0.01f) continue;
        // At the edge enemy bombs are a little weaker, but hardly so that anybody could feel it.
        const float share = unit.side == Side::Enemy ? 1 - 0.5f * away / reach : 1;
        Damage(run, enemy, {damage * share, Hit::Kind::Explosion, unit});
    }
}

void Act(GameManager& run, Unit& unit, float seconds) {
    Unit::Fighting& now = unit.fight;
    now.sinceBlow += seconds;
    if (now.mount || Leap(run, unit, seconds)) return;
    if (now.vined && !run.fight->DragsOn()) {
        now.doing = Doing::Waits;
        return;
    }
    if (unit.side == Side::Enemy && run.fight->toTheCastle) return MarchOnCastle(run, unit, seconds);
    ChooseTarget(run, unit, seconds);
    if (!now.target) return;
    Unit& target = *now.target;
    if (Bursts(unit.kind)) return RunAndBurst(run, unit, target, seconds);
    // Those who shoot do so from where they stand, however far it is.
    const float reach = unit.stats[Stat::Reach] * Tables().DicFightBat->Range;
    if (!Arms(unit).Shoots() && Away(unit, target) > reach) return Approach(unit, target, reach, seconds);
    // A blow that does no harm would still cost an armour one of its charges.
    if (unit.kind == Kind::Frog) {
        now.doing = Doing::Waits;
        return;
    }
    now.doing = Doing::Strikes;
    now.facesLeft = target.position.x < unit.position.x;
    Strike(run, unit, target);
}

}  // namespace cards
