#include "battle/cards/buildings/EffectBuildings.h"

#include "battle/cards/GameManager.h"
#include "battle/cards/board/Squads.h"

namespace cards {

bool Affect(GameManager& run, const config::Card& card, Tile& tile) {
    if (KindOf(card) != Kind::Farm || !tile.Units()) return false;
    GrowSquad(run, tile, card.Lv);
    return true;
}

void ActBuildings(GameManager& run) {
    for (const Building* building : run.board.Buildings(Kind::Farm)) {
        for (Tile* tile : run.board.Neighbours(building->tile)) Affect(run, *building->card, *tile);
    }
}

}  // namespace cards
