/*
 * Turns the counters that a unit carries into damage, healing and coins while a fight runs. Most
 * strengths combine three sources: the unit's own layers, the luck kept on the run, and
 * privileges. Poison and lightning deal their damage through hits that name no striker, and
 * AfterHit stops at such a hit, so one chain can't set off another. Poison is the one effect that
 * lasts: it leaves timers behind that read the unit's stacks anew at each bite.
 */
#include "battle/cards/magic/Enchanting.h"

#include "battle/cards/GameManager.h"
#include "battle/cards/buildings/Summons.h"
#include "battle/cards/fight/Attacks.h"
#include "battle/cards/fight/Targets.h"

namespace cards {

namespace {

void ShowJump(GameManager& run, Unit& from, Unit& to) {
    constexpr float seconds = 0.8f;
    run.Happen({.kind = Happening::Kind::Lightning,
                .at = from.position,
                .to = to.position,
                .amount = seconds,
                .on = from,
                .onto = to});
}

// The longer the chain, the harder each of its jumps: else nobody would play a second such card on the same squad.
void Lightning(GameManager& run, const Unit& attacker, Unit& first) {
    // The count sets both length and force: 3 layers and a luck of 1 make 4 jumps, each of 4 times
    // the effect, with the privilege added once.
    const int jumps = attacker.enchantments.staticCharge + run.luck.staticCharge;
    const float damage =
        static_cast<float>(jumps) * EffectOf(Kind::StaticCharge) + run.privileges.Value(Perk::StaticDamage);
    const float reach = first.stats[Stat::Reach] * 0.02f;
    std::vector<Unit*> struck{&first};
    for (int jump = 0; jump < jumps; ++jump) {
        Unit& from = *struck.back();
        // Nearest is given those already struck, so nobody is hit twice and the chain ends early
        // when no fresh enemy is in reach.
        Unit* next = Nearest(run, Side::Enemy, from.position, reach, struck);
        if (!next) return;
        ShowJump(run, from, *next);
        struck.push_back(next);
        Damage(run, *next, {damage, Hit::Kind::Lightning});
    }
}

// Without bottles the product is 0, which Poison ignores. With an effect of 2, 3 bottles and a
// luck of 1 it is 12 stacks.
void BreakPoisonBottle(GameManager& run, const Unit& attacker, Unit& struck) {
    const int bottles = attacker.enchantments.poisonBottle;
    Poison(run, struck, static_cast<int>(EffectOf(Kind::PoisonBottle)) * bottles * (1 + run.luck.poisonBottle));
}

void PayInsurance(GameManager& run) {
    const int each = static_cast<int>(Laws::Value(Law::Insurance));
    // The order matters: the fallen are counted only while the law is in force. If each is 5, four
    // falls just count, and the fifth pays one coin for every time the law was enacted.
    if (!run.laws.Has(Law::Insurance) || each <= 0 || ++run.laws.fallen < each) return;
    run.laws.fallen = 0;
    run.ChangeCoins(run.laws.Times(Law::Insurance));
}

// Each layer looks into the fallen enemy's pockets. Who found something leaves the next ones alone for a second.
void FindCoins(GameManager& run, Unit& killer) {
    constexpr int chance = 3;
    // Asked once before the looks, so several layers can still pay for the same kill. A negative
    // paidAt means that he found nothing yet.
    if (killer.fight.paidAt >= 0 && run.fight->seconds - killer.fight.paidAt < 1) return;
    for (int look = killer.enchantments.alchemy * (1 + run.luck.alchemy); look > 0; --look) {
        if (run.dice().Int(0, 100) >= chance) continue;
        run.ChangeCoins(static_cast<int>(EffectOf(Kind::Alchemy)) + killer.enchantments.coinsMore);
        killer.fight.paidAt = run.fight->seconds;
    }
}

// He takes others with him, by a tenth of the health with which he went into the fight for each layer.
void Massacre(GameManager& run, Unit& fallen) {
    const int layers = fallen.enchantments.massacre;
    // Summoned and converted units have no home and so don't burst.
    if (layers == 0 || !fallen.home || fallen.race != run.setup.king) return;
    fallen.stats.Add(Layer::BattleShare, Stat::Reach, run.privileges.Value(Perk::MassacreRange));
    Explode(run, fallen, static_cast<float>(layers) * EffectOf(Kind::Massacre) * fallen.fight.hpBefore * 0.1f);
}

}  // namespace

// New stacks on a poisoned unit only raise the number that the running timers read: 3 stacks and
// then 2 more bite for 5, still once a second. Starting timers again would bite twice as often.
void Poison(GameManager& run, Unit& unit, int stacks) {
    if (stacks <= 0 || unit.dead) return;
    stacks *= 1 + run.laws.Count(Law::Venom);
    const bool bitesAlready = unit.fight.poison > 0;
    unit.fight.poison += stacks;
    if (bitesAlready) return;
    const auto bite = [&run, &unit] {
        if (unit.dead) return false;
        Damage(run, unit, {static_cast<float>(unit.fight.poison), Hit::Kind::Poison});
        return !unit.dead;
    };
    run.fight->timers.After(0, unit, bite);
    run.fight->timers.Every(1, unit, bite);
}

void BeforeHit(GameManager& run, Unit& struck, const Hit& hit) {
    const bool byEnemy = struck.side == Side::Player && hit.by && hit.by->side == Side::Enemy;
    // An arrow brings no poison back.
    if (byEnemy && hit.kind != Hit::Kind::Arrow) Poison(run, *hit.by, run.laws.Count(Law::Sting));
}

// One charge goes for each hit, however large or small it is.
bool Blocks(Unit& struck) {
    if (struck.enchantments.armourLeft == 0) return false;
    --struck.enchantments.armourLeft;
    return true;
}

void BeforeLoss(GameManager& run, Unit& struck, const Hit& hit) {
    if (struck.enchantments.vampire == 0) return;
    // The privilege is added before the layers multiply, so it counts for each of them: a share of
    // 0.1 with 2 layers heals 6 of a loss of 30.
    const float share = EffectOf(Kind::Vampire) + run.privileges.Value(Perk::VampireMore);
    Heal(run, struck, share * static_cast<float>(struck.enchantments.vampire) * hit.amount);
}

void AfterHit(GameManager& run, Unit& struck, const Hit& hit) {
    if (struck.side != Side::Enemy || !hit.by || hit.by->side != Side::Player) return;
    if (hit.by->enchantments.staticCharge > 0) Lightning(run, *hit.by, struck);
    if (hit.kind == Hit::Kind::Blow || hit.kind == Hit::Kind::Arrow) BreakPoisonBottle(run, *hit.by, struck);
}

// The charge only decides whether it jumps; unlike in Lightning, more layers make it no stronger.
void ProcessChainLightning(GameManager& run, const Unit& attacker, Unit& first, Unit& next) {
    if (attacker.enchantments.staticCharge <= 0 || next.dead) return;
    ShowJump(run, first, next);
    const float damage = attacker.stats[Stat::Attack] + run.privileges.Value(Perk::StaticDamage);
    Damage(run, next, {damage, Hit::Kind::Lightning});
}

float FireOf(int layers) {
    // Layers add up, so that a second card is worth playing.
    return layers > 0 ? EffectOf(Kind::Burning) * static_cast<float>(layers) : 1;
}

void AfterKill(GameManager& run, Unit& killer) {
    // His last arrow, or the force with which he burst.
    if (killer.dead) return;
    FindCoins(run, killer);
    if (killer.enchantments.burning > 0) Splash(run, killer);
}

void AfterFall(GameManager& run, Unit& fallen) {
    PayInsurance(run);
    // Embalm gives converts the king's race, so they must be left out here by their own mark.
    if (fallen.race == run.setup.king && !fallen.converted) FeedDemons(run);
    Massacre(run, fallen);
}

void RenewArmour(GameManager& run, Unit& unit) {
    Enchantments& has = unit.enchantments;
    // Sets the charges and doesn't add to them, so calling it twice is harmless. With an effect of
    // 3, 2 layers, and armourLuck and luck both 1, he gets 7.
    has.armourLeft = has.steelArmour > 0 ? has.steelArmour * static_cast<int>(EffectOf(Kind::SteelArmour)) +
                                               has.armourLuck * run.luck.steelArmour
                                         : 0;
}

}  // namespace cards
