/*
 * Plays whole runs and adds up what came of them. PlayRuns hands the seeds from 1 upwards to
 * PlayOne, which hangs its counters on the run's callbacks, lets a Player play to the end and then
 * books a win or a loss. Add merges such sums, so that runs of several kings can be read as one.
 */
#include "tools/play-cards/Outcomes.h"

namespace cards {

namespace {

bool IsCastles(const Hit& hit) {
    if (hit.byBuilding) return hit.byBuilding->Type() == CardType::Castle;
    // The pagoda fights by its imps, which have its own strength; those from graves have theirs.
    return hit.by && hit.by->summoned && hit.by->kind == Kind::Imp &&
           hit.by->stats.In(Layer::Row, Stat::Attack) != hit.by->role->Act;
}

void PlayOne(Outcomes& outcomes, const Play& play, uint32_t seed) {
    GameManager run(PlainSetup(play.king, play.stage, seed, CardLevelAt(play.stage)));
    run.onDamage = [&](const Hit& hit, float lost) {
        outcomes.damage += lost;
        if (IsCastles(hit)) outcomes.byCastle += lost;
    };
    run.onFightEnd = [&](const Fight& fight) {
        outcomes.fights.push_back(fight.seconds);
        // Adding false still creates the entry, so a year that was fought without a loss appears
        // as 0 instead of missing from the list.
        outcomes.heartsLost[run.year] += !fight.won;
    };
    // The player's dice get the run's own seed, so one number settles both.
    Player player(run, play.sense, seed);
    if (play.prepare) play.prepare(player);
    run.orders.AutoCastle(play.castleFires);
    player.PlayOut();
    ++outcomes.runs;
    if (run.Outcome() == Result::Won) {
        ++outcomes.won;
        // A won run brings as many stars as it has hearts left; a lost one brings none.
        outcomes.stars += run.hearts;
    } else {
        ++outcomes.lostIn[run.year];
    }
}

void Sum(std::map<int, int>& all, const std::map<int, int>& more) {
    for (const auto& [year, count] : more) all[year] += count;
}

}  // namespace

void Outcomes::Add(const Outcomes& other) {
    runs += other.runs;
    won += other.won;
    stars += other.stars;
    // Merely appended, so the merged list is not in order; whoever reads it by position must sort
    // it first.
    fights.insert(fights.end(), other.fights.begin(), other.fights.end());
    damage += other.damage;
    byCastle += other.byCastle;
    Sum(heartsLost, other.heartsLost);
    Sum(lostIn, other.lostIn);
}

Outcomes PlayRuns(const Play& play, int runs) {
    Outcomes outcomes;
    for (int seed = 1; seed <= runs; ++seed) PlayOne(outcomes, play, static_cast<uint32_t>(seed));
    return outcomes;
}

}  // namespace cards
