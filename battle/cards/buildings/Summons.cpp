/*
 * Calls imps and demons into the run as units of the player. Summon adds a unit and gives it the
 * laws and privileges of the summoned; SummonDemons puts on top what the altar has gathered.
 * OpenGraves goes through Call alone, so its imps lack what Summon gives. FeedDemons raises the
 * altars and the demons already called alike.
 */
#include "battle/cards/buildings/Summons.h"

#include "battle/cards/GameManager.h"

namespace cards {

namespace {

void Strengthen(const GameManager& run, Unit& summoned) {
    summoned.Change(Layer::Laws, Stat::Attack, run.laws.Strength(Law::WarHorn));
    summoned.ChangeAll(Layer::Privileges, run.privileges.Value(Perk::Summons));
}

void StrengthenDemon(const GameManager& run, const Building& altar, Unit& demon) {
    // What the altar gained in these layers passes to the demon, but not its row.
    demon.stats.Add(Layer::CardLevel, Stat::Attack, altar.stats.In(Layer::CardLevel, Stat::Attack));
    for (const Stat stat : {Stat::Attack, Stat::Speed})
        demon.stats.Add(Layer::Magic, stat, altar.stats.In(Layer::Magic, stat));
    demon.stats.AddToAll(Layer::Laws, run.laws.Strength(Law::AltarPact));
    demon.ChangeAll(Layer::Buildings, altar.demonShare);
}

Unit& Call(GameManager& run, const config::Role& role, Vec2 at) {
    Unit& unit = run.AddUnit(Side::Player, role, CardOf(role), at);
    unit.summoned = true;
    // There may be no fight yet when an altar calls; whoever comes while one is going on is in
    // line at once.
    unit.fight.inLine = run.fight && run.fight->stage == Fight::Stage::Fighting;
    unit.race = run.setup.king;
    return unit;
}

}  // namespace

Unit& Summon(GameManager& run, const config::Role& role, Vec2 at) {
    Unit& unit = Call(run, role, at);
    Strengthen(run, unit);
    return unit;
}

void SummonDemons(GameManager& run, Building& altar) {
    for (int count = 0; count < altar.Level(); ++count) {
        Unit& demon = Summon(run, RoleOf(*altar.card), altar.tile.position);
        demon.altar = altar;
        StrengthenDemon(run, altar, demon);
    }
}

std::unique_ptr<Unit> DemonOf(const GameManager& run, const Building& altar) {
    const config::Role& role = RoleOf(*altar.card);
    // Owned by the caller and not added to the run. It needs the same strengthening as in
    // SummonDemons, or it would show another demon than the one that comes.
    auto demon = std::make_unique<Unit>(Side::Player, role, CardOf(role), altar.tile.position);
    Strengthen(run, *demon);
    StrengthenDemon(run, altar, *demon);
    return demon;
}

void FeedDemons(GameManager& run) {
    constexpr float each = 0.005f;
    // Twenty deaths make 0.1. The altar keeps the sum for demons still to come; the loop below
    // gives the same step to those already there.
    for (Building* altar : run.board.Buildings(Kind::DemonAltar)) altar->demonShare += each;
    // They aren't healed by it, or nobody could ever fell one while others fall beside him.
    for (Unit& unit : run.Units(Side::Player)) {
        if (unit.altar) unit.stats.AddToAll(Layer::Buildings, each);
    }
}

void OpenGraves(GameManager& run) {
    // Others come while these are walked.
    const size_t count = run.AllUnits().size();
    for (size_t i = 0; i < count; ++i) {
        // Looked up by index each time, because Call may make the list grow and move.
        Unit& fallen = *run.AllUnits()[i];
        if (!fallen.dead || fallen.fight.buried || fallen.Gone() || !fallen.enchantments.graveyard) continue;
        // Marks him as done, so that a later call passes him by.
        fallen.fight.buried = true;
        const Building& graveyard = *fallen.enchantments.graveyard;
        // A count of 2 with a luck of 1 gives 4 imps.
        const int imps = CountOf(*graveyard.card) * (1 + run.luck.graveyard);
        for (int imp = 0; imp < imps; ++imp) {
            Call(run, RoleOf(*graveyard.card), graveyard.tile.position)
                .Change(Layer::Privileges, Stat::Hp, run.privileges.Value(Perk::GraveyardHp));
        }
    }
}

}  // namespace cards
