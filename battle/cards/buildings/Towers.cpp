/*
 * Runs the towers through a battle and strengthens some of them. TickTowers moves the mushrooms,
 * lets those that have arrived shoot, counts each tower's cooldown down and calls Act, which
 * chooses the deed by kind. A deed answers true when the tower has acted; only then does the
 * cooldown start again, so a tower without an enemy stays ready. Stones and arrows go to Throw and
 * Shoot and do their harm later, while vines bite through timers of the fight.
 */
#include "battle/cards/buildings/Towers.h"

#include "battle/cards/GameManager.h"
#include "battle/cards/board/Squads.h"
#include "battle/cards/fight/Attacks.h"
#include "battle/cards/fight/Targets.h"

namespace cards {

namespace {

// Each of these acts once, and says whether it did.

bool ShootArrows(GameManager& run, Building& tower) {
    // The row gives distances in hundredths: a reach of 300 is 3 on the board.
    const float reach = tower.stats[Stat::Reach] * 0.01f;
    Unit* nearest = Nearest(run, Side::Enemy, tower.tile.position, reach);
    if (!nearest) return false;
    std::vector<Unit*> targets{nearest};
    // Several arrows go to the first enemies in the list who are in reach, one each, without
    // sorting by distance. Three arrows for two enemies make two shots.
    if (const int arrows = tower.stats.Whole(Stat::Targets); arrows > 1) {
        targets = run.Units(Side::Enemy).List();
        std::erase_if(targets,
                      [&](const Unit* enemy) { return (enemy->position - tower.tile.position).Length() > reach; });
        targets.resize(std::min(targets.size(), static_cast<size_t>(arrows)));
    }
    // Rolled once for the volley, so its arrows all carry the same damage.
    const float damage = Roll(run, tower.stats, tower.stats[Stat::Attack]);
    SoundBlow(run, tower.card, tower);
    for (Unit* target : targets)
        Shoot(run, tower.tile.position, *target, {.amount = damage, .kind = Hit::Kind::Arrow, .byBuilding = tower});
    return true;
}

// At the nearest enemy, whom it then hits alone.
bool ThrowAtOne(GameManager& run, Building& tower, Vec2 from, float reach) {
    const Unit* target = Nearest(run, Side::Enemy, from, reach);
    if (!target) return false;
    SoundBlow(run, tower.card, tower);
    // Aimed at where he stands now; on landing it takes whoever is nearest to that place.
    Throw(run, {.hits = Stone::Hits::Nearest,
                .from = from,
                .to = target->position,
                .hit = {.amount = Roll(run, tower.stats, tower.stats[Stat::Attack]),
                        .kind = Hit::Kind::Stone,
                        .byBuilding = tower}});
    return true;
}

bool Grind(GameManager& run, Building& tower) {
    const Unit* target = Nearest(run, Side::Enemy, tower.tile.position);
    if (!target) return false;
    SoundBlow(run, tower.card, tower);
    // Unlike ThrowAtOne this takes the attack without a Roll, and the stone hits everybody within
    // its radius.
    Throw(run, {.from = tower.tile.position,
                .to = target->position,
                .radius = tower.stats[Stat::Area] * 0.01f,
                .hit = {.amount = tower.stats[Stat::Attack], .kind = Hit::Kind::Stone, .byBuilding = tower}});
    return true;
}

// From the weakest unit on to others, each time the nearest that the beam hasn't reached yet.
bool SendBeam(GameManager& run, Building& tower) {
    const std::vector<Unit*> units = run.Units(Side::Player).List();
    if (units.empty()) return false;
    const int beams = tower.stats.Whole(Stat::Targets) + run.laws.Count(Law::SpireCraze);
    // The beam starts at the unit with the least hp and heals those it jumps to. Three targets and
    // one SpireCraze make four jumps, fewer when nobody is left to reach.
    std::vector<Unit*> reached{*std::ranges::min_element(units, {}, &Unit::hp)};
    for (int beam = 0; beam < std::max(1, beams); ++beam) {
        Unit& from = *reached.back();
        Unit* next = Nearest(run, Side::Player, from.position, kAnywhere, reached);
        if (!next) break;
        run.Happen({.kind = Happening::Kind::Lightning,
                    .text = "heal",
                    .at = from.position,
                    .to = next->position,
                    .amount = 0.7f,
                    .on = from,
                    .onto = *next});
        Heal(run, *next, tower.stats[Stat::Attack]);
        reached.push_back(next);
    }
    return true;
}

void Entangle(GameManager& run, Unit& enemy, Building& tower) {
    enemy.fight.vined = true;
    // Asked before the bite, because he may have fallen since the last one, and again after it,
    // because the answer decides whether the biting goes on. The attack is read anew at each bite.
    const auto hurt = [&run, &enemy, &tower] {
        if (!enemy.dead)
            Damage(run, enemy, {.amount = tower.stats[Stat::Attack], .kind = Hit::Kind::Vines, .byBuilding = tower});
        return !enemy.dead;
    };
    // Of the vines a row gives the seconds between two bites; whatever makes the tower faster makes them bite sooner.
    const float seconds = tower.stats.In(Layer::Row, Stat::Speed);
    // The first bite comes at once. With 2 in the row and the speed raised to 4, the next follow
    // every 2 * 2 / 4 = 1 second; at the row's own speed it would be 2.
    if (hurt()) run.fight->timers.Every(seconds * seconds / tower.stats[Stat::Speed], enemy, hurt);
}

bool GrowVines(GameManager& run, Building& tower) {
    std::vector<Unit*> free = run.Units(Side::Enemy).List();
    std::erase_if(free, [](const Unit* enemy) { return enemy->fight.vined; });
    run.dice().Shuffle(free);
    // Level 2 takes up to 6 enemies, level 4 and above up to 12. Without the bound by the list's
    // size, resize would fill it up with null pointers.
    free.resize(std::min<size_t>(free.size(), static_cast<size_t>(std::min(3 * tower.Level(), 12))));
    for (Unit* enemy : free) Entangle(run, *enemy, tower);
    return true;
}

bool GrowMushrooms(GameManager& run, Building& tower) {
    for (int count = 0; count < tower.stats.Whole(Stat::Number); ++count) {
        const Vec2 aside{run.dice().Float(-0.3f, 0.3f), run.dice().Float(-0.5f, 0.5f)};
        // Added to those of earlier rounds, so the mycelium's fire grows with each time it acts.
        tower.mushrooms.push_back({tower.tile.position + aside});
    }
    return true;
}

bool Act(GameManager& run, Building& tower) {
    switch (tower.kind) {
        case Kind::ArrowTower:
            return ShootArrows(run, tower);
        case Kind::MeatGrinder:
            return Grind(run, tower);
        case Kind::DistributionTower:
            return ThrowAtOne(run, tower, tower.tile.position, tower.stats[Stat::Reach] * 0.01f);
        case Kind::Spire:
            return SendBeam(run, tower);
        case Kind::Mycelium:
            return GrowMushrooms(run, tower);
        case Kind::Orchard:
            return GrowVines(run, tower);
        default:
            return false;
    }
}

}  // namespace

void MoveMushrooms(GameManager& run, float seconds) {
    for (Building* mycelium : run.board.Buildings(Kind::Mycelium)) {
        // Stops at 0, which TickTowers takes as arrived.
        for (Building::Mushroom& mushroom : mycelium->mushrooms)
            mushroom.jumps = std::max(mushroom.jumps - seconds, 0.0f);
    }
}

void TickTowers(GameManager& run, float seconds) {
    MoveMushrooms(run, seconds);
    for (Building* tower : run.board.Buildings()) {
        if (tower->Type() != CardType::Tower) continue;
        const float interval = 1 / tower->stats[Stat::Speed];
        for (Building::Mushroom& mushroom : tower->mushrooms) {
            if (mushroom.jumps > 0) continue;
            mushroom.cooldown -= seconds;
            if (mushroom.cooldown <= 0 && ThrowAtOne(run, *tower, mushroom.position, kAnywhere))
                mushroom.cooldown = interval;
        }
        tower->cooldown -= seconds;
        if (tower->cooldown > 0 || !Act(run, *tower)) continue;
        tower->cooldown = interval;
        if (tower->kind == Kind::ArrowTower) run.Sound(tower->card->Audio5);
    }
}

void FeedMeatGrinders(GameManager& run) {
    constexpr float strength = 2;
    for (Building* tower : run.board.Buildings(Kind::MeatGrinder)) {
        // Gathered anew for each grinder, so that nobody eaten by an earlier one is picked again.
        std::vector<Unit*> meat = run.board.UnitsBeside(tower->tile);
        run.dice().Shuffle(meat);
        // A grinder of level 3 with five units beside it eats three and gains 6 attack.
        meat.resize(std::min(meat.size(), static_cast<size_t>(tower->Level())));
        for (Unit* unit : meat) {
            // Taken before Remove, as the unit may be gone afterwards and LineUp still needs his
            // tile.
            Tile& tile = *unit->home;
            run.Remove(*unit);
            LineUp(tile);
            tower->stats.Add(Layer::Bonus, Stat::Attack, strength);
            // The 2 is written out here and has to change together with strength.
            run.Say("攻击+2", tower->tile.position);
        }
    }
}

// 30 coins add 0.3 in the layer of magic.
void CoinsGained(GameManager& run, int coins) {
    for (Building* tower : run.board.Buildings(Kind::DistributionTower))
        tower->stats.Add(Layer::Magic, Stat::Speed, 0.01f * static_cast<float>(coins));
}

}  // namespace cards
