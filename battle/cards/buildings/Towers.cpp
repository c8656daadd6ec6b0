#include "battle/cards/buildings/Towers.h"

#include "battle/cards/GameManager.h"

namespace cards {

namespace {
Unit* NearestInReach(const GameManager& run, const Building& tower) {
    Unit* nearest = nullptr;
    float best = tower.stats[Stat::Reach] * 0.01f;
    for (Unit& enemy : run.Units(Side::Enemy)) {
        const float away = (enemy.position - tower.tile.position).Length();
        if (away > best) continue;
        best = away;
        nearest = &enemy;
    }
    return nearest;
}
}  // namespace

void TickTowers(GameManager& run, float seconds) {
    for (Building* tower : run.board.Buildings()) {
        if (tower->Type() != CardType::Tower) continue;
        tower->cooldown -= seconds;
        if (tower->kind != Kind::ArrowTower || tower->cooldown > 0) continue;
        if (Unit* target = NearestInReach(run, *tower)) {
            Shoot(run, tower->tile.position, *target,
                  {Roll(run, tower->stats, tower->stats[Stat::Attack]), Hit::Kind::Arrow, {}, tower});
            tower->cooldown = 1 / tower->stats[Stat::Speed];
        }
    }
}

void FeedMeatGrinders(GameManager&) {}
void CoinsGained(GameManager&, int) {}

}  // namespace cards
