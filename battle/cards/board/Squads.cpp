#include "battle/cards/board/Squads.h"

#include <cmath>

#include "battle/cards/GameManager.h"
#include "battle/cards/board/PlacementBuffs.h"

namespace cards {

namespace {
Unit& Join(GameManager& run, const config::Card& card, Tile& tile) {
    Unit& unit = run.AddUnit(Side::Player, RoleOf(card), &card, tile.position);
    unit.home = &tile;
    if (tile.Empty()) tile.content = Tile::Squad();
    tile.Units()->push_back(&unit);
    return unit;
}
}  // namespace

void SpawnSquad(GameManager& run, const config::Card& card, Tile& tile) {
    for (int i = 0; i < CountOf(card); ++i) {
        Unit& unit = Join(run, card, tile);
        if (unit.race != run.setup.king) continue;
        GivePrivileges(run, unit);
        GiveCardLevel(run, unit);
    }
    LineUp(tile);
}

void GrowSquad(GameManager& run, Tile& tile, int more) {
    const Unit& first = *tile.Units()->front();
    for (int i = 0; i < more; ++i) {
        Unit& unit = Join(run, *first.card, tile);
        unit.stats = first.stats;
        unit.enchantments = first.enchantments;
        unit.HealFully();
    }
    LineUp(tile);
}

void ShrinkSquad(GameManager& run, Tile& tile, int fewer) {
    for (; fewer > 0 && tile.Units()->size() > 1; --fewer) run.Remove(*tile.Units()->back());
    LineUp(tile);
}

void LineUp(Tile& tile) {
    const Tile::Squad* squad = tile.Units();
    if (!squad) return;
    // Rows along the upper left edge of the tile, from its left corner.
    constexpr Vec2 corner{-0.741f, 0.142f}, up{0.785f, 0.447f}, down{0.804f, -0.505f};
    const auto columns = static_cast<size_t>(std::ceil(std::sqrt(static_cast<float>(squad->size()))));
    const size_t rows = (squad->size() + columns - 1) / columns;
    for (size_t i = 0; i < squad->size(); ++i) {
        const float across = static_cast<float>(i % columns) / static_cast<float>(columns);
        const float along = static_cast<float>(i / columns) / static_cast<float>(rows);
        (*squad)[i]->position = tile.position + corner + up * across + down * along;
    }
}

void CountMercenaries(GameManager& run) {
    constexpr int coinsEach = 15;
    const int wanted = std::max(1, (run.coins + coinsEach - 1) / coinsEach);
    for (Tile& tile : run.board.Tiles()) {
        if (!tile.Units() || tile.Units()->front()->kind != Kind::Mercenary) continue;
        const int now = static_cast<int>(tile.Units()->size());
        if (wanted > now) GrowSquad(run, tile, wanted - now);
        if (wanted < now) ShrinkSquad(run, tile, now - wanted);
    }
}

}  // namespace cards
