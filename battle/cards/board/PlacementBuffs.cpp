/*
 * Turns the player's privileges and card levels into changes of stats, squad sizes and extra
 * casts. Shares go into the layers that multiply, whole numbers such as targets into Bonus, which
 * is added before them. A card level is read through LevelRow, and GainsOf turns its effect list
 * into Gains, on which Give and RollLuck build; MoreByLevel reads the row directly. Stats are
 * added to, not set, so giving the same thing twice to one unit or building counts twice.
 */
#include "battle/cards/board/PlacementBuffs.h"

#include "battle/cards/GameManager.h"
#include "battle/cards/board/Growth.h"
#include "battle/cards/magic/Enchanting.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Text.h"

namespace cards {

namespace {

// Privileges that strengthen one stat of what has just been placed, by a share.
struct Help {
    Perk perk;
    Kind kind;
    Stat stat;
};
// One row ties a privilege to the kind it helps and the stat it raises; Strengthen walks the whole
// table, so several rows for one kind would add up.
constexpr Help unitHelps[] = {{Perk::ArcherReach, Kind::Archer, Stat::Reach},
                              {Perk::BomberDamage, Kind::Bomber, Stat::Attack},
                              {Perk::ThiefCritDamage, Kind::Thief, Stat::CritDamage},
                              {Perk::ShamanDamage, Kind::Shaman, Stat::Attack},
                              {Perk::WarlockRange, Kind::Warlock, Stat::Area},
                              {Perk::MageSpeed, Kind::Mage, Stat::Speed},
                              {Perk::BoarHp, Kind::Boar, Stat::Hp},
                              {Perk::ElfDamage, Kind::Elf, Stat::Attack}};
constexpr Help buildingHelps[] = {{Perk::BoulderRange, Kind::Castle, Stat::Area},
                                  {Perk::TreantAttack, Kind::Treant, Stat::Attack},
                                  {Perk::GrinderRange, Kind::MeatGrinder, Stat::Area},
                                  {Perk::DistributionDamage, Kind::DistributionTower, Stat::Attack},
                                  {Perk::SpireBeam, Kind::Spire, Stat::Targets}};

template <size_t Count>
void Strengthen(const GameManager& run, const Help (&helps)[Count], Kind kind, Stats& stats) {
    for (const Help& help : helps) {
        if (help.kind == kind) stats.Add(Layer::Privileges, help.stat, run.privileges.Value(help.perk));
    }
}

// What the player's level of a card gives: one thing up to level 4, several from level 5 on.
struct Gains {
    // Set by the number of effects in the row, not by the level itself: one id leaves it false,
    // two or more make it true.
    bool several = false;
    std::vector<int> effects;

    bool Has(int effect) const { return std::ranges::count(effects, effect) > 0; }
};
// Rows of SkillEffect.
enum Gain {
    // Mostly the ends of ranges are named, and Give compares against them, so the order of the
    // values matters. Those without a number follow the one before: AttackShare is 70005, Hp5
    // 70006 and MoreTargets 70022.
    Attack5 = 70001,
    Attack20 = 70004,
    AttackShare,
    Hp5,
    Hp20 = 70009,
    Speed5 = 70011,
    Speed20 = 70014,
    OneMore = 70019,
    TwoMore,
    ThreeMore,
    MoreTargets,
    FreeLevel = 70044
};

// Of the player's level of a card; none for a card that isn't in his decks.
const config::CardLevel* LevelRow(const GameManager& run, Kind kind) {
    const auto level = run.setup.cardLevels.find(kind);
    if (level == run.setup.cardLevels.end()) return nullptr;
    return RQFramework::ConfigManager::Instance().GetCardLevelData(static_cast<int>(kind), level->second);
}

// Comes back empty when the card has no level row or LevelHelps says no, and callers then change
// nothing.
Gains GainsOf(const GameManager& run, Kind kind) {
    const config::CardLevel* row = LevelRow(run, kind);
    if (!row || !LevelHelps(run.setup.king, CardRow(kind), *row)) return {};
    const std::vector<int> effects = engine::ParseInts(row->Effct, '|');
    return {effects.size() > 1, effects};
}

void Give(Stats& stats, const Gains& gains, bool fights) {
    for (const int effect : gains.effects) {
        const float value = SkillValue(effect);
        // Attack20 counts in any list, the smaller attack steps only when they stand alone: 70002
        // by itself is added, but beside a second effect it is passed over.
        if (effect == Attack20 || (!gains.several && effect >= Attack5 && effect < Attack20))
            stats.Add(Layer::CardLevel, Stat::Attack, value);
        // A single effect can give nothing but attack here, so the rest is for lists.
        if (!gains.several) continue;
        if (effect == AttackShare) stats.Add(Layer::Magic, Stat::Attack, value);
        // Units take the hit points of a list and buildings its speed; neither gets the other's
        // part.
        if (fights && effect >= Hp5 && effect <= Hp20) stats.Add(Layer::CardLevel, Stat::Hp, value);
        if (!fights && effect >= Speed5 && effect <= Speed20) stats.Add(Layer::Magic, Stat::Speed, value);
    }
}

void GivePrivileges(const GameManager& run, Building& building) {
    const Privileges& has = run.privileges;
    Stats& stats = building.stats;
    Strengthen(run, buildingHelps, building.kind, stats);
    if (building.card->Race == 1) stats.Add(Layer::Privileges, Stat::Speed, has.Value(Perk::RaceOneSpeed));
    // A whole arrow belongs in Bonus: 1 more on a sum of 3 gives 4, while 1 in the Privileges
    // layer would be a share of 100 % and give 6.
    if (building.kind == Kind::ArrowTower) stats.Add(Layer::Bonus, Stat::Targets, has.Value(Perk::ArrowTowerArrow));
    if (building.kind == Kind::Pagoda) stats.Add(Layer::Bonus, Stat::Number, has.Value(Perk::PagodaImps));
    if (building.Type() == CardType::Tower) stats.Add(Layer::Privileges, Stat::Attack, has.Value(Perk::TowerDamage));
    if (building.Type() == CardType::Castle) stats.AddToAll(Layer::Privileges, has.Value(Perk::CastleStats));
}

void GiveCardLevel(GameManager& run, Building& building) {
    const bool altar = building.kind == Kind::DemonAltar;
    // Plain effect buildings take nothing from their level here; RollLuck is where a single effect
    // of theirs can count.
    if (building.Type() == CardType::Building && !altar) return;
    const Gains gains = GainsOf(run, building.kind);
    // Goes through the tile, so the building must already stand there. HighestLevel still limits
    // this free level.
    if (gains.several && gains.Has(FreeLevel)) RaiseTile(run, building.tile);
    Give(building.stats, gains, false);
    if (gains.several && gains.Has(MoreTargets) && !altar)
        building.stats.Add(Layer::Bonus, Stat::Targets, SkillValue(MoreTargets));
}

}  // namespace

void GivePrivileges(GameManager& run, Unit& unit) {
    const Privileges& has = run.privileges;
    Strengthen(run, unitHelps, unit.kind, unit.stats);
    if (unit.kind == Kind::Soldier) unit.stats.AddToAll(Layer::Privileges, has.Value(Perk::SoldierStats));
    if (unit.race == 1) unit.stats.Add(Layer::Privileges, Stat::Speed, has.Value(Perk::RaceOneSpeed));
    unit.stats.Add(Layer::Privileges, Stat::Attack, has.Value(Perk::AllDamage));
    unit.stats.Add(Layer::Privileges, Stat::Speed, has.Value(Perk::AllSpeed));
    unit.stats.Add(Layer::Privileges, Stat::Hp, has.Value(Perk::AllHp));
    // Hit points may just have grown, and without this the unit would start below its new maximum.
    unit.HealFully();
}

void GiveCardLevel(GameManager& run, Unit& unit) {
    Give(unit.stats, GainsOf(run, unit.kind), true);
    unit.HealFully();
}

// Build has to come first, because the later steps change the stats of the finished building and
// may raise it through its tile.
Building& PlaceBuilding(GameManager& run, const config::Card& card, Tile& tile) {
    Building& building = run.Build(card, tile);
    GivePrivileges(run, building);
    GiveCardLevel(run, building);
    return building;
}

int MoreByLevel(const GameManager& run, Kind kind) {
    constexpr int highest = 10;
    const config::CardLevel* row = LevelRow(run, kind);
    // Only a row of exactly level 10 brings more; below that the effects aren't even read.
    if (!row || row->Level != highest) return 0;
    int more = 0;
    for (const int effect : engine::ParseInts(row->Effct, '|')) {
        // Each matching effect adds its value, so a row with both OneMore and TwoMore gives the
        // sum of the two.
        if (effect >= OneMore && effect <= ThreeMore) more += static_cast<int>(SkillValue(effect));
    }
    return more;
}

int MoreInSquad(const GameManager& run, const config::Card& card) {
    int more = run.laws.Count(Law::Filling) + MoreByLevel(run, KindOf(card));
    if (KindOf(card) == Kind::HeavyWarrior) more += run.privileges.Count(Perk::HeavyWarriors);
    constexpr int moss = 5;
    // Added on top of the other sources, so one card can profit from its kind and its race at
    // once.
    if (card.Race == moss) more += run.privileges.Count(Perk::NatureTroops);
    return more;
}

int RollLuck(GameManager& run, Kind kind) {
    const Gains gains = GainsOf(run, kind);
    // Luck belongs to rows with a single effect; a list of several gives 0, and no dice are
    // rolled.
    if (gains.several || gains.effects.empty()) return 0;
    const config::SkillEffect* row = Tables().DicSkEff.Find(gains.effects.front());
    // Force_1 is the limit in percent that the roll must stay below. A result of 0 means that
    // nothing is repeated.
    return row && run.dice().Int(0, 100) < row->Force_1 ? static_cast<int>(SkillValue(row->SkillId)) : 0;
}

void UseCriticalMark(GameManager& run, Tile& tile) {
    // Call this once the tile is filled: the mark is cleared before anybody is looked for, and on
    // an empty tile it would be lost.
    if (!std::exchange(tile.critical, false)) return;
    const float more = run.laws.Strength(Law::Glasses);
    if (Building* building = tile.House(); building && building->Type() == CardType::Tower)
        building->stats.Add(Layer::Laws, Stat::Crit, more);
    for (Unit* unit : tile.Everybody()) unit->Change(Layer::Laws, Stat::Crit, more);
}

}  // namespace cards
