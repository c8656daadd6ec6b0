#include "battle/cards/magic/Spells.h"

#include "battle/cards/GameManager.h"
#include "battle/cards/board/Growth.h"
#include "battle/cards/board/Squads.h"

namespace cards {

Answer CanCast(const GameManager&, const config::Card& card, const Tile& tile) {
    if (tile.Empty()) return Refuse("nothing stands here");
    switch (KindOf(card)) {
        case Kind::Universal:
            return tile.Card()->Lv < 3 ? Answer{} : Refuse("it can't rise any more");
        case Kind::Breeding:
            return tile.Units() ? Answer{} : Refuse("no unit stands here");
        default:
            return Refuse("not yet");
    }
}

void Cast(GameManager& run, const config::Card& card, Tile& tile) {
    if (KindOf(card) == Kind::Universal) StackTile(run, tile);
    if (KindOf(card) == Kind::Breeding) GrowSquad(run, tile, static_cast<int>(SkillValue(34001)));
}

}  // namespace cards
