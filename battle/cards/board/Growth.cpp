#include "battle/cards/board/Growth.h"

#include "battle/cards/GameManager.h"
#include "battle/cards/board/Squads.h"

namespace cards {

int HighestLevel(const GameManager& run, const Building& building) {
    return 3 + (building.Type() == CardType::Castle ? run.privileges.Count(Perk::CastleLevels) : 0);
}

bool LevelUp(GameManager&, Unit& unit) {
    const config::Card* next = unit.card ? AtLevel(*unit.card, unit.Level() + 1) : nullptr;
    if (!next) return false;
    unit.Become(RoleOf(*next), next);
    return true;
}

bool LevelUp(GameManager& run, Building& building) {
    const config::Card* next = AtLevel(*building.card, building.Level() + 1);
    if (!next || building.Level() >= HighestLevel(run, building)) return false;
    building.Become(*next);
    return true;
}

void RaiseTile(GameManager& run, Tile& tile) {
    if (tile.Empty()) return;
    const config::Card* before = tile.Card();
    bool rises = false;
    if (Building* building = tile.House()) rises = LevelUp(run, *building);
    if (const Tile::Squad* squad = tile.Units()) {
        for (Unit* unit : *squad) rises = LevelUp(run, *unit) || rises;
    }
    // Those at their highest level stay as they are, without a sound.
    if (!rises) return;
    if (before) run.Sound(before->Audio2);
    run.Happen({.kind = Happening::Kind::Levelled, .at = tile.position});
}

void StackTile(GameManager& run, Tile& tile) {
    const Tile::Squad* squad = tile.Units();
    const int more = squad && squad->front()->Level() < 3 ? CountOf(*squad->front()->card) : 0;
    RaiseTile(run, tile);
    if (more > 0) GrowSquad(run, tile, more);
}

}  // namespace cards
