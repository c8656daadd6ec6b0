/*
 * Drives a battle through its stages, one tick at a time. BeginFight makes the Fight, lets
 * buildings and laws work, calls the army and gives everybody a slot; it must run before
 * TickFight, which uses run.fight unasked. Each tick advances the clocks, does the work of the
 * current stage and lets Judge decide whether the enemy is gone.
 */
#include "battle/cards/fight/Fight.h"

#include "battle/cards/GameManager.h"
#include "battle/cards/board/Riding.h"
#include "battle/cards/board/Squads.h"
#include "battle/cards/buildings/Castle.h"
#include "battle/cards/buildings/EffectBuildings.h"
#include "battle/cards/buildings/Summons.h"
#include "battle/cards/buildings/Towers.h"
#include "battle/cards/fight/Attacks.h"
#include "battle/cards/fight/Formation.h"
#include "battle/cards/fight/Leap.h"
#include "battle/cards/run/Army.h"
#include "battle/cards/run/Years.h"

namespace cards {

namespace {

void BeginBlows(GameManager& run) {
    run.fight->Enter(Fight::Stage::Fighting);
    for (const Side side : {Side::Player, Side::Enemy}) {
        for (Unit& unit : run.Units(side)) {
            // Nobody waits for his first blow.
            unit.fight.sinceBlow = static_cast<float>(run.fight->seconds);
            PrepareLeap(run, unit);
        }
    }
}

// After every tick, whatever happened in it: a battle always ends.
void Judge(GameManager& run) {
    // Only an empty enemy side ends the battle; a player without units doesn't. The stage is asked
    // first because Enter sets inStage back to 0: entering Over again on each tick would keep
    // Ended from ever becoming true.
    Fight& fight = *run.fight;
    if (fight.stage != Fight::Stage::Over && run.Units(Side::Enemy).Empty()) {
        fight.won = true;
        fight.Enter(Fight::Stage::Over);
    }
}

}  // namespace

void BeginFight(GameManager& run) {
    // The same year's battle rolls the same, however often offers were refreshed before.
    run.fight = std::make_unique<Fight>(run.setup.seed * 1000003u + static_cast<uint32_t>(run.year));
    // The new Fight must stand before this and the calls after it, since the battle's state and
    // dice live in it.
    LoadCastle(run);
    ActBuildings(run);
    CountMercenaries(run);
    FeedMeatGrinders(run);
    CallArmy(run);
    ApplyBattleLaws(run);
    GoIntoLine(run);
    // This has to come after GoIntoLine, which resets each unit's fight state and would wipe
    // hpBefore.
    for (Unit& unit : run.Units(Side::Player)) unit.fight.hpBefore = unit.hp;
}

void TickFight(GameManager& run, float seconds) {
    Fight& fight = *run.fight;
    // Counted in every stage, so the walk into line and the pause after it also use up the time
    // until DragsOn.
    fight.seconds += seconds;
    fight.inStage += seconds;
    fight.timers.Tick(seconds);
    switch (fight.stage) {
        case Fight::Stage::Forming:
            if (!WalkIntoLine(run, seconds)) break;
            MountRiders(run);
            fight.Enter(Fight::Stage::Ready);
            break;
        case Fight::Stage::Ready:
            if (fight.inStage >= Fight::kBreath) BeginBlows(run);
            break;
        case Fight::Stage::Fighting:
            // Worked out anew each tick: if the player gets a unit again before the time is up,
            // the enemies turn back from the castle.
            fight.toTheCastle = fight.DragsOn() || run.Units(Side::Player).Empty();
            for (const Side side : {Side::Player, Side::Enemy}) {
                for (Unit& unit : run.Units(side)) {
                    // The stage is asked before each unit, so that nobody else acts once it has
                    // changed within the tick. The player's units act before the enemy's.
                    if (fight.stage == Fight::Stage::Fighting) Act(run, unit, seconds);
                }
            }
            TickArrows(run, seconds);
            TickCastle(run, seconds);
            TickTowers(run, seconds);
            TickStones(run, seconds);
            OpenGraves(run);
            RideOn(run);
            break;
        case Fight::Stage::Over:
            MoveMushrooms(run, seconds);
            break;
    }
    // Comes last, so deaths by units, arrows, towers or stones in this tick are all seen.
    Judge(run);
}

}  // namespace cards
