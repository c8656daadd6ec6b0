#include "battle/cards/buildings/Castle.h"

#include "battle/cards/GameManager.h"

namespace cards {

namespace {
Unit* NearestEnemy(const GameManager& run, Vec2 to) {
    Unit* nearest = nullptr;
    for (Unit& enemy : run.Units(Side::Enemy)) {
        if (!nearest || (enemy.position - to).Length() < (nearest->position - to).Length()) nearest = &enemy;
    }
    return nearest;
}
}  // namespace

Answer CanFire(const GameManager& run) {
    if (!run.board.Castle()) return Refuse("there is no castle");
    if (!run.fight || run.fight->stage != Fight::Stage::Fighting) return Refuse("the fight hasn't begun");
    return run.fight->castleCooldown <= 0 ? Answer{} : Refuse("it isn't loaded yet");
}

void Fire(GameManager& run, Vec2 at) {
    Building& castle = *run.board.Castle();
    Throw(run, {.from = castle.tile.position,
                .to = at,
                .radius = castle.stats[Stat::Area] * 0.005f,
                .hit = {castle.stats[Stat::Attack], Hit::Kind::Stone, {}, &castle}});
    run.fight->castleCooldown = 1 / castle.stats[Stat::Speed];
}

void TickCastle(GameManager& run, float seconds) {
    run.fight->castleCooldown -= seconds;
    if (!run.autoCastle || !CanFire(run)) return;
    if (const Unit* enemy = NearestEnemy(run, run.board.Castle()->tile.position)) Fire(run, enemy->position);
}

}  // namespace cards
