#include "battle/cards/run/Prophecy.h"

#include "battle/cards/GameManager.h"

namespace cards {

void Foretell(GameManager& run) {
    const auto& kinds = Tables().DicPredict.All();
    std::vector<Tile*> empty;
    for (Tile& tile : run.board.Tiles()) {
        if (tile.open && tile.Empty()) empty.push_back(&tile);
    }
    run.dice().Shuffle(empty);
    empty.resize(std::min<size_t>(empty.size(), static_cast<size_t>(run.dice().Int(1, 4))));
    for (Tile* tile : empty) tile->foretold = true;
    run.prophecy = {.row = &run.dice().Pick(kinds), .coins = run.coins};
    run.Happen({.kind = Happening::Kind::Prophecy});
}

void Fulfil(GameManager& run) {
    run.prophecy = {};
    for (Tile& tile : run.board.Tiles()) tile.foretold = tile.fulfilled = false;
    run.Tip("预言失败!");
    run.Happen({.kind = Happening::Kind::Fulfilled});
}

}  // namespace cards
