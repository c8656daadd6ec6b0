/*
 * Carries out what a script orders in a maze battle: it enters a stage, plays it fairly, crowds it
 * with fighters, or sets its time, wave and number of falls. The orders reach the running battle
 * through MazeBattle, so a stage has to be entered before the others are of use. Fight goes on
 * frame by frame and leaves the moves to FairPlayer, except when an offer is on the screen.
 */
#include "battle/maze/orders/Orders.h"
#include "battle/maze/units/SoldierUnitC.h"
#include "battle/start/PrepareMaze.h"
#include "engine/base/Text.h"
#include "engine/ui/EventSystem.h"
#include "screens/battle/MazeBattle.h"
#include "screens/battle/StageRun.h"
#include "tests/playtest/BattleVerbs.h"
#include "tools/play-maze/FairPlayer.h"

namespace playtest {
namespace {

using engine::ParseInt;
using engine::Vec2;

void Enter(Player& player, const Words& words) {
    PrepareMaze(static_cast<int>(ParseInt(words[1])));
    EnterBattle();
    player.Wait("LoadingPanel", "shown", 2);
    player.Wait("LoadingPanel", "hidden", 10);
}

// In the player's home.
void FillBattle(int count) {
    maze::MiGongManager& battle = MazeBattle::Instance().Battle();
    const Vec2 home = battle.BaseArea->position;
    const auto& heroes = battle.data.heroes;
    constexpr int soldiers[] = {101, 107, 113, 104, 116, 119};
    constexpr int monsters[] = {90101, 90104, 90204, 90202, 90102, 90203};
    // Ten to a row, 1.5 apart and leading away from home, with rows 1.6 apart. For i = 12 on side
    // -1 that is 6 to the left of home and 10.4 above it.
    const auto place = [&](int i, float side) {
        return home + Vec2{side * (3 + static_cast<float>(i % 10) * 1.5f), 12 - static_cast<float>(i / 10) * 1.6f};
    };
    for (const maze::FightHeroData& hero : heroes) battle.SpawnHero(hero.heroId, home + Vec2{-6, 0});
    for (int i = 0; i < count; ++i) {
        // Heroes get soldiers in turn, while the kind changes every ten: each row is of one kind,
        // and sixty a side show all six.
        const int hero = heroes[static_cast<size_t>(i) % heroes.size()].heroId;
        // There may be no soldier to be had; then only the monster of this pair comes.
        if (auto* soldier =
                battle.SpawnSoldier(home, soldiers[i / 10 % 6], hero, -1, maze::BattleTeam::BlueTeam))
            soldier->Teleport(place(i, -1));
        battle.SpawnMonster(place(i, 1), monsters[i / 10 % 6], maze::BattleTeam::RedTeam, battle.BaseArea);
    }
}

void Fight(Player& player, double longest) {
    maze::MiGongManager& battle = MazeBattle::Instance().Battle();
    maze::FairPlayer fair(battle);
    for (double seconds = 0; seconds < longest && !battle.isGameOver; seconds += player.frame) {
        const engine::SceneObject* const offer = player.Find("offer1");
        // While an offer is there, the fair player rests. It is tapped only once touches reach it,
        // because Tap fails on something covered.
        if (!offer)
            fair.Play();
        else if (engine::EventSystem::Current().Reaches(*offer))
            player.Tap("offer1");
        player.Frames(1);
    }
}

}  // namespace

void SetTimeLimit(Player&, const Words& words) {
    maze::MiGongManager& battle = MazeBattle::Instance().Battle();
    battle.battleWanfa = maze::BattleType::Exp;
    // Whole seconds: "2m" becomes 120.
    battle.orders->SetLeftTimeNum(static_cast<int>(ParseTime(words[1])));
}

void SetFalls(Player&, const Words& words) {
    MazeBattle::Instance().Battle().HeroDeadTimes = static_cast<int>(ParseInt(words[1]));
}

void SendWave(Player&, const Words& words) {
    // "3/10" is wave 3 of 10. A missing second number throws at wave.at(1), so the plain indexing
    // below stays in range. Equal numbers make it the final wave.
    const auto wave = engine::ParseInts(words[1], '/');
    maze::Orders& orders = *MazeBattle::Instance().Battle().orders;
    orders.SetWaveNum(wave.at(0), wave.at(1));
    orders.SetWaveShowOrLeftTimeShow(true);
    orders.ShowFinalWaveWarning(wave[0] == wave[1]);
}

// The last one captures nothing, which is what lets it become a plain function pointer.
const BattleVerbs mazeVerbs{Enter, Fight, FillBattle, [] { MazeBattle::Instance().Battle().PVEBattleResult(3); }};

}  // namespace playtest
