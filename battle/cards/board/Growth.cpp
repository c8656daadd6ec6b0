/*
 * Raises what stands on a tile by looking up the card row of the next level and letting the unit
 * or building become it. RaiseTile does this for everybody there and reports it once, and
 * StackTile adds newcomers on top.
 */
#include "battle/cards/board/Growth.h"

#include "battle/cards/GameManager.h"
#include "battle/cards/board/Squads.h"

namespace cards {

namespace {
bool LevelUp(Unit& unit) {
    const config::Card* next = AtLevel(*unit.card, unit.Level() + 1);
    if (!next) return false;
    unit.Become(RoleOf(*next), next);
    return true;
}

bool LevelUp(const GameManager& run, Building& building) {
    const config::Card* next = AtLevel(*building.card, building.Level() + 1);
    // Only buildings are held to HighestLevel here; a unit stops when there is no next row.
    if (!next || building.Level() >= HighestLevel(run, building.Type())) return false;
    building.Become(*next);
    return true;
}

}  // namespace

int HighestLevel(const GameManager& run, CardType type) {
    return 3 + (type == CardType::Castle ? run.privileges.Count(Perk::CastleLevels) : 0);
}

void RaiseTile(GameManager& run, Tile& tile) {
    if (tile.Empty()) return;
    // Fetched before the raise, so the sound is that of the level left behind.
    const std::string& sound = tile.Card()->Audio2;
    bool rises = false;
    if (Building* building = tile.House()) rises = LevelUp(run, *building);
    // LevelUp stands left of the ||, because the other way round the first success would keep the
    // rest of the squad from rising.
    for (Unit* unit : tile.Everybody()) rises = LevelUp(*unit) || rises;
    // Those at their highest level stay as they are, without a sound.
    if (!rises) return;
    run.Sound(sound);
    run.Happen({.kind = Happening::Kind::Levelled, .at = tile.position});
}

void StackTile(GameManager& run, Tile& tile) {
    const config::Card* before = tile.Card();
    RaiseTile(run, tile);
    // A changed row shows that the raise worked. The number of newcomers comes from the old row,
    // not the new one.
    if (tile.Units() && tile.Card() != before) GrowSquad(run, tile, CountOf(*before));
}

}  // namespace cards
