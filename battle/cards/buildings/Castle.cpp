/*
 * Fires the castle's shot and looks after what the shot leaves behind. LoadCastle resets cooldown
 * and imps for a battle; CanFire has to accept before Fire, which sets the new cooldown and then
 * does what the kind of castle calls for. TickCastle runs the cooldown down, lets sown grass act
 * and, with autoCastle set, fires through the same CanFire and Fire. Cooldown, imps, grass and the
 * enemy struck last live in run.fight, so LoadCastle, Fire and TickCastle need a fight to exist.
 */
#include "battle/cards/buildings/Castle.h"

#include <cmath>

#include "battle/cards/GameManager.h"
#include "battle/cards/buildings/Summons.h"
#include "battle/cards/fight/Attacks.h"
#include "battle/cards/fight/Targets.h"

namespace cards {

namespace {

Hit HitOf(Building& castle, Hit::Kind kind, float amount) {
    return {.amount = amount, .kind = kind, .byBuilding = castle};
}

// Whom a strike from above meets: the nearest enemy, if he stands near enough to the place. Its flash is seen on him.
Unit* Strike(GameManager& run, Building& castle, Vec2 at, const char* flash) {
    constexpr float near = 0.5f;
    Unit* enemy = Nearest(run, Side::Enemy, at, near);
    // Raised before the check below, so that a strike that meets nobody is still seen at its
    // place. A palace does nothing to a boss, and the caller then gets null as after a miss.
    run.Happen({.kind = Happening::Kind::Effect, .text = flash, .at = at, .on = enemy});
    if (!enemy || (castle.kind == Kind::Palace && enemy->kind == Kind::Boss)) return nullptr;
    Damage(run, *enemy, HitOf(castle, Hit::Kind::Lightning, Roll(run, castle.stats, castle.stats[Stat::Attack])));
    return enemy;
}

// From enemy to enemy, each time half as hard. A strike into the void starts it at the one that was struck last.
void Lightning(GameManager& run, Building& castle, Vec2 at) {
    constexpr int jumps = 5;
    if (Unit* enemy = Strike(run, castle, at, "GameRes/ChengBaoAttack/3_chengbao_attack1"))
        run.fight->lastStruck = *enemy;
    std::vector<Unit*> struck;
    Unit* from = run.fight->lastStruck.Get();
    // Each jump goes to the nearest enemy not yet in struck. The first carries the full attack and
    // each later one half of the one before: an attack of 80 gives 80, 40, 20, 10 and 5. The chain
    // ends early when nobody is in reach or the one it stands at is dead.
    for (int jump = 0; jump < jumps && from && !from->dead; ++jump) {
        struck.push_back(from);
        Unit* next = Nearest(run, Side::Enemy, from->position, castle.stats[Stat::Area] * 0.01f, struck);
        if (!next) return;
        run.Happen({.kind = Happening::Kind::Lightning,
                    .at = from->position,
                    .to = next->position,
                    .amount = 1,
                    .on = *from,
                    .onto = *next});
        Damage(run, *next, HitOf(castle, Hit::Kind::Lightning, std::ldexp(castle.stats[Stat::Attack], -jump)));
        from = next;
    }
}

// The patch lies with its middle on grass.at. Its lower edges count as inside, its upper ones
// don't.
bool Covers(const Grass& grass, Vec2 at) {
    const Vec2 from = at - grass.at + Grass::kSize * 0.5f;
    return from.x >= 0 && from.x < Grass::kSize.x && from.y >= 0 && from.y < Grass::kSize.y;
}

void Grow(GameManager& run, Building& castle, const Grass& grass) {
    // Revival adds to what friends gain and not to the harm: with strength 10 and a Revival of 0.5
    // friends get 15 and enemies are hit for 10.
    const float strength = castle.stats[Stat::Attack], growth = strength * (1 + run.laws.Strength(Law::Revival));
    for (Unit& unit : run.Units(Side::Player)) {
        if (Covers(grass, unit.position)) unit.Change(Layer::BattleBonus, Stat::Hp, growth);
    }
    for (Unit& unit : run.Units(Side::Enemy)) {
        if (Covers(grass, unit.position)) Damage(run, unit, HitOf(castle, Hit::Kind::Grass, strength));
    }
}

float Interval(const Building& castle) {
    return castle.kind == Kind::Pagoda ? 1 : 1 / castle.stats[Stat::Speed];
}

// Where an enemy on his way will be when the shot arrives.
Vec2 Lead(const Unit& enemy) {
    constexpr float seconds = 0.4f;
    if (enemy.fight.doing != Unit::Fighting::Doing::Walks) return enemy.position;
    Vec2 way{-1, 0};
    if (enemy.fight.target) {
        way = enemy.fight.target->position - enemy.position;
        // One who stands exactly on his target has no direction, and dividing by that length must
        // not happen; he is then aimed at where he is.
        way = way.Length() > 0 ? way * (1 / way.Length()) : way;
    }
    return enemy.position + way * (enemy.Pace() * seconds);
}

}  // namespace

void LoadCastle(GameManager& run) {
    const Building* castle = run.board.Castle();
    run.fight->castleCooldown = 0;
    run.fight->impsLeft = castle && castle->kind == Kind::Pagoda ? castle->stats.Whole(Stat::Number) : 0;
}

Answer CanFire(const GameManager& run) {
    const Building* castle = run.board.Castle();
    if (!castle) return Refuse("there is no castle");
    if (!run.fight || run.fight->stage != Fight::Stage::Fighting) return Refuse("the fight hasn't begun");
    if (castle->kind == Kind::Pagoda && run.fight->impsLeft <= 0) return RefuseAloud("这一战的小鬼都来过了");
    return run.fight->castleCooldown <= 0 ? Answer{} : Refuse("it isn't loaded yet");
}

void Fire(GameManager& run, Vec2 at) {
    Building& castle = *run.board.Castle();
    run.fight->castleCooldown = Interval(castle);
    SoundBlow(run, castle.card, castle);
    switch (castle.kind) {
        case Kind::Castle:
            Throw(run, {.from = castle.tile.position,
                        .to = at,
                        .radius = castle.stats[Stat::Area] * 0.005f,
                        .hit = HitOf(castle, Hit::Kind::Stone, castle.stats[Stat::Attack])});
            break;
        case Kind::Pagoda: {
            --run.fight->impsLeft;
            // The pagoda's sums replace the imp's own row, while what Summon gave him lies in
            // other layers and stays.
            Unit& imp = Summon(run, RoleOf(CardRow(Kind::Imp)), at);
            // They fight as the pagoda does.
            for (const Stat stat : {Stat::Attack, Stat::Speed, Stat::Crit, Stat::CritDamage})
                imp.stats.Set(Layer::Row, stat, castle.stats[stat]);
            break;
        }
        case Kind::Palace:
            Strike(run, castle, at, "GameRes/ChengBaoAttack/4_chengbao_attack");
            break;
        case Kind::Fortress:
            Lightning(run, castle, at);
            break;
        default:
            run.fight->grass.push_back({at});
    }
}

void TickCastle(GameManager& run, float seconds) {
    run.fight->castleCooldown -= seconds;
    Building* castle = run.board.Castle();
    for (Grass& grass : run.fight->grass) {
        grass.untilNext -= seconds;
        // A patch grows at most once a tick. The next wait is added to what is left, so the
        // overshoot isn't lost; it is one second at the row's speed and half a second at twice
        // that.
        if (grass.untilNext > 0) continue;
        // Whatever makes the castle faster makes its grass grow faster.
        grass.untilNext += castle->stats.In(Layer::Row, Stat::Speed) / castle->stats[Stat::Speed];
        Grow(run, *castle, grass);
    }
    if (!run.autoCastle || !CanFire(run)) return;
    if (const Unit* enemy = Nearest(run, Side::Enemy, castle->tile.position))
        Fire(run, castle->kind == Kind::Pagoda ? castle->tile.position : Lead(*enemy));
}

}  // namespace cards
