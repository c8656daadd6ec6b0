/*
 * Makes, grows, shrinks and arranges the squads on the tiles. Join is the one way in here: it
 * creates the unit and ties unit and tile to each other. SpawnSquad gives newcomers their
 * privileges and card level one by one, while GrowSquad copies what the first unit has gathered.
 * Whatever changes the size ends with LineUp, because positions depend on the number of units.
 * Mercenaries are counted anew from the coins.
 */
#include "battle/cards/board/Squads.h"

#include <cmath>

#include "battle/cards/GameManager.h"
#include "battle/cards/board/PlacementBuffs.h"
#include "battle/cards/magic/Enchanting.h"

namespace cards {

namespace {
Unit& Join(GameManager& run, const config::Card& card, Tile& tile) {
    Unit& unit = run.AddUnit(Side::Player, RoleOf(card), &card, tile.position);
    unit.home = &tile;
    // The tile needs an empty squad before Units can return one to add to. A tile with a building
    // must not get this far.
    if (tile.Empty()) tile.content = Tile::Squad();
    tile.Units()->push_back(&unit);
    return unit;
}
}  // namespace

int MercenariesKept(const GameManager& run, int spent) {
    const int coinsEach = std::max(1, 15 - run.privileges.Count(Perk::CheaperMercenaries));
    // Rounds up, and never below one: 100 coins at 15 each make 114 / 15 = 7 mercenaries, and 0
    // coins still keep 1.
    return std::max(1, (run.coins - spent + coinsEach - 1) / coinsEach);
}

void SpawnSquad(GameManager& run, const config::Card& card, Tile& tile) {
    const int named = CountedByCoins(KindOf(card)) ? MercenariesKept(run) : CountOf(card);
    const int count = named + MoreInSquad(run, card);
    for (int i = 0; i < count; ++i) {
        Unit& unit = Join(run, card, tile);
        // Privileges are for the king's own people, whereas the card level below is given whatever
        // the race.
        if (unit.race == run.setup.king) GivePrivileges(run, unit);
        GiveCardLevel(run, unit);
        // Everybody gets armour, of whatever people.
        if (const int armour = run.privileges.Count(Perk::ArmourAtStart)) {
            unit.enchantments.steelArmour += armour;
            RenewArmour(run, unit);
        }
    }
    // After the loop, so that the whole squad gets the mark's help and not just its first unit.
    UseCriticalMark(run, tile);
    LineUp(tile);
}

void GrowSquad(GameManager& run, Tile& tile, int more) {
    // Refers to the unit and not to its place in the squad, so it stays valid while the squad
    // grows. The squad must not be empty.
    const Unit& first = *tile.Units()->front();
    for (int i = 0; i < more; ++i) {
        Unit& unit = Join(run, *first.card, tile);
        // The copied stats already hold privileges and card level, so giving those again would
        // count them twice.
        unit.stats = first.stats;
        unit.enchantments = first.enchantments;
        unit.HealFully();
    }
    LineUp(tile);
}

void ShrinkSquad(GameManager& run, Tile& tile, int fewer) {
    // Takes from the back and stops at one, so the tile keeps its squad and the first unit, from
    // which others are copied.
    for (; fewer > 0 && tile.Units()->size() > 1; --fewer) run.Remove(*tile.Units()->back());
    LineUp(tile);
}

void LineUp(Tile& tile) {
    const Tile::Squad* squad = tile.Units();
    if (!squad) return;
    // Rows along the upper left edge of the tile, from its left corner.
    constexpr Vec2 corner{-0.741f, 0.142f}, up{0.785f, 0.447f}, down{0.804f, -0.505f};
    // As near to a square as possible: 5 units make 3 columns and 2 rows, 7 make 3 and 3.
    const auto columns = static_cast<size_t>(std::ceil(std::sqrt(static_cast<float>(squad->size()))));
    const size_t rows = (squad->size() + columns - 1) / columns;
    for (size_t i = 0; i < squad->size(); ++i) {
        // With 5 units, number 4 stands in column 1 of 3 and row 1 of 2: a third across and half
        // along.
        const float across = static_cast<float>(i % columns) / static_cast<float>(columns);
        const float along = static_cast<float>(i / columns) / static_cast<float>(rows);
        (*squad)[i]->position = tile.position + corner + up * across + down * along;
    }
}

void LineUpGuests(GameManager& run) {
    // Along the lower left edge, in rows of twelve.
    constexpr Vec2 corner{-11.1f, 0.12f}, along{0.34f, -0.21f}, away{-0.2f, -0.12f};
    constexpr int row = 12;
    int place = 0;
    for (Unit& unit : run.Units(Side::Player)) {
        if (unit.home) continue;
        // Guest 14 stands two steps along in the second row, as 14 % 12 is 2 and 14 / 12 is 1.
        unit.position = corner + along * static_cast<float>(place % row) + away * static_cast<float>(place / row);
        ++place;
    }
}

void CountMercenaries(GameManager& run) {
    // Worked out before the loop spends the privilege, so this count still has the cheaper price:
    // 100 coins with 5 off are 109 / 10 = 10 mercenaries, before those of the card level.
    const int wanted = MercenariesKept(run) + MoreByLevel(run, Kind::Mercenary);
    for (Tile& tile : run.board.Tiles()) {
        if (!tile.Units() || !CountedByCoins(tile.Units()->front()->kind)) continue;
        // Cheaper ones come to the first roll call only.
        run.privileges.Spend(Perk::CheaperMercenaries);
        const int now = static_cast<int>(tile.Units()->size());
        if (wanted > now) GrowSquad(run, tile, wanted - now);
        if (wanted < now) ShrinkSquad(run, tile, now - wanted);
    }
}

}  // namespace cards
