/*
 * Lets effect buildings act on the tiles beside them. ActBuildings runs ActOnce, and once more for
 * each Overdrive; ActOnce goes through the kinds in a fixed order and then through the libraries.
 * Act rolls a building's luck and repeats ActOn for level plus luck, while farms, altars and
 * libraries go their own ways. What is given adds up, so a further call gives more on top.
 */
#include "battle/cards/buildings/EffectBuildings.h"

#include "battle/cards/GameManager.h"
#include "battle/cards/board/PlacementBuffs.h"
#include "battle/cards/board/Squads.h"
#include "battle/cards/buildings/Summons.h"
#include "battle/cards/magic/Enchanting.h"
#include "engine/base/Text.h"

namespace cards {

namespace {

// "2%" for 0.02.
std::string Percent(float share) {
    // Rounds instead of cutting off: 0.125 gives 13%.
    return std::to_string(static_cast<int>(std::lround(share * 100))) + "%";
}

void Farm(GameManager& run, Building& farm, Tile& tile) {
    if (!tile.Units()) return;
    const auto grow = [&](int more) {
        GrowSquad(run, tile, more);
        run.Say("人口+" + std::to_string(more), tile.position);
    };
    run.Sound("vfxLevelUp");
    // The level comes at once, luck one by one: level 2 with a luck of 1 shows +2 and then +1.
    grow(farm.Level());
    // Luck brings one more at a time.
    for (int more = RollLuck(run, farm.kind); more > 0; --more) grow(1);
}

// Squads, towers and the castle alike; effect buildings have nothing to gain.
void Strengthen(GameManager& run, Tile& tile, Stat stat, float share, const std::string& text) {
    Building* building = tile.House();
    if (tile.Empty() || (building && building->Type() == CardType::Building)) return;
    if (building) building->stats.Add(Layer::Buildings, stat, share);
    for (Unit* unit : tile.Everybody()) unit->Change(Layer::Buildings, stat, share);
    run.Say(text + Percent(share), tile.position);
}

void ActOn(GameManager& run, Building& building, Tile& tile) {
    switch (building.kind) {
        case Kind::Smithy:
            return Strengthen(run, tile, Stat::Attack, EffectOf(Kind::Smithy), "攻击+");
        case Kind::Beacon:
            return Strengthen(run, tile, Stat::Speed, EffectOf(Kind::Beacon), "攻击速度+");
        case Kind::Forest:
            for (Unit* unit : tile.Everybody()) unit->Change(Layer::Buildings, Stat::Hp, EffectOf(Kind::Forest));
            return;
        case Kind::Graveyard:
            // He keeps the graveyard itself, because OpenGraves calls the imps from its tile and
            // by its card. Acting twice changes nothing, and of two graveyards beside him the one
            // that acts last counts.
            for (Unit* unit : tile.Everybody()) unit->enchantments.graveyard = building;
            return;
        default:
            return;
    }
}

void ShowAtWork(GameManager& run, const Building& building) {
    if (building.kind != Kind::Farm) run.Sound(building.card->Audio8);
    run.Happen({.kind = Happening::Kind::Effect, .text = "0_buff", .at = building.tile.position});
}

void Teach(GameManager& run, const Building& library) {
    ShowAtWork(run, library);
    for (const Tile* tile : run.board.Neighbours(library.tile)) {
        for (Unit* unit : tile->Everybody()) {
            unit->enchantments.Study();
            RenewArmour(run, *unit);
        }
    }
}

void Act(GameManager& run, Building& building) {
    ShowAtWork(run, building);
    if (building.kind == Kind::DemonAltar) return SummonDemons(run, building);
    if (building.kind == Kind::Farm) {
        for (Tile* tile : run.board.Neighbours(building.tile)) Farm(run, building, *tile);
        return;
    }
    const int more = RollLuck(run, building.kind);
    // Kept for OpenGraves, which multiplies its imps by 1 + this.
    if (building.kind == Kind::Graveyard) run.luck.graveyard = more;
    // Level 2 with a luck of 1 goes round three times.
    for (int times = building.Level() + more; times > 0; --times) {
        if (building.kind == Kind::Vault) {
            const int coins = static_cast<int>(EffectOf(Kind::Vault));
            run.ChangeCoins(coins);
            run.Say("金币+" + std::to_string(coins), building.tile.position);
        }
        for (Tile* tile : run.board.Neighbours(building.tile)) ActOn(run, building, *tile);
    }
}

void ActOnce(GameManager& run) {
    // Farms come first, so that their newcomers already stand on the tiles when the others go
    // round.
    constexpr Kind order[] = {Kind::Farm,   Kind::Graveyard, Kind::DemonAltar, Kind::Smithy,
                              Kind::Beacon, Kind::Vault,     Kind::Forest};
    for (const Kind kind : order) {
        for (Building* building : run.board.Buildings(kind)) Act(run, *building);
    }
    const std::vector<Building*> libraries = run.board.Buildings(Kind::Library);
    if (libraries.empty()) return;
    // One throw serves all libraries of this round: those with equally many tries open together or
    // not at all.
    const int needed = run.dice().Int(0, 100);
    for (const Building* library : libraries) {
        const int tries = library->Level() + RollLuck(run, Kind::Library);
        if (LibraryChance(run, tries) >= needed) Teach(run, *library);
    }
}

}  // namespace

int LibraryChance(const GameManager& run, int tries) {
    const int once =
        Tables().DicEffect.At(CardRow(Kind::Library).Effect1).Force_1 + run.privileges.Count(Perk::LibraryChance);
    // What counts is that every try fails: at 30 percent, two tries leave 0.7 * 0.7 = 0.49 closed,
    // which gives 51. Above 100 percent the share stops at 0, and no tries give 0 percent.
    const double closed = std::max(100 - once, 0) / 100.0;
    return static_cast<int>(std::lround(100 * (1 - std::pow(closed, tries))));
}

void ActBuildings(GameManager& run) {
    for (int times = 1 + run.laws.Count(Law::Overdrive); times > 0; --times) ActOnce(run);
}

}  // namespace cards
