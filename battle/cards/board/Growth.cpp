#include "battle/cards/board/Growth.h"

#include "battle/cards/GameManager.h"

namespace cards {

int HighestLevel(const GameManager& run, const Building& building) {
    return building.Type() == CardType::Castle ? 3 + run.privileges.Count(Perk::CastleLevels) : 3;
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
    if (Building* building = tile.House()) LevelUp(run, *building);
    if (const Tile::Squad* squad = tile.Units()) {
        for (Unit* unit : *squad) LevelUp(run, *unit);
    }
    run.Happen({.kind = Happening::Kind::Levelled, .at = tile.position});
}

}  // namespace cards
