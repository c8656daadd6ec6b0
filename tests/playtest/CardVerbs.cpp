/*
 * Carries out what a script orders in a card run: it enters one, has a simulated holder play it,
 * fills its fight, wins it or deals cards. Fighting, holding until something is seen and selling
 * all share the loop in Play and differ in the time limit, the target and the sense of the holder.
 * CardRun owns the run and hands it out as const, and the code here casts that away to change it.
 * CurrentBattle tells the general orders whether cards or the maze are on.
 */
#include "battle/cards/fight/Formation.h"
#include "battle/start/BattleChoice.h"
#include "battle/start/PrepareCardRun.h"
#include "engine/base/Text.h"
#include "screens/battle/StageRun.h"
#include "screens/cards/CardRun.h"
#include "tests/playtest/BattleVerbs.h"
#include "tools/play-cards/Players.h"

namespace playtest {
namespace {

using engine::ParseInt;
using engine::Vec2;

// In seconds of the game, so twenty minutes at most for a run that doesn't end sooner.
constexpr double longestHold = 1200;

// "cards 11 3": with the third king.
void Enter(Player& player, const Words& words) {
    PrepareCardRun(static_cast<int>(ParseInt(words[1])));
    if (words.size() > 2) BattleChoice::Instance().kingType = static_cast<int>(ParseInt(words[2]));
    EnterBattle();
    // First it has to come and then to go. Waiting only for hidden would be over at once, before
    // loading had begun.
    player.Wait("LoadingPanel", "shown", 2);
    player.Wait("LoadingPanel", "hidden", 10);
}

// Ends when the run is decided, the time is up, or `until` can be seen; an empty `until` is never
// looked for.
void Play(Player& player, double longest, const std::string& until, cards::Sense sense) {
    CardRun& show = CardRun::Instance();
    // He plays by the rules alone; the screen follows as it does the player's own orders.
    auto& run = const_cast<cards::GameManager&>(show.Run());
    cards::Player holder(run, sense, player.Seed());
    // Off only for the one who sells everything, since that run is meant to be lost.
    run.autoCastle = sense != cards::Sense::SellsAll;
    constexpr double thinks = 0.6;
    for (double seconds = 0; seconds < longest && run.Outcome() == cards::Result::Running;) {
        if (!until.empty() && player.Find(until)) return;
        const bool fights = run.Phase() == cards::GamePhase::Battle;
        // The holder acts only between fights and while the screen isn't waiting. His step changes
        // the run directly, so the answer given back is an empty one.
        if (!fights && !show.Waits()) {
            show.Order([&](cards::Orders&) {
                holder.Step();
                return cards::Answer{};
            });
        }
        // A fight is looked at after every frame; outside it each turn costs 0.6 s, so 60 s have
        // room for about a hundred turns.
        const double pause = fights ? player.frame : thinks;
        player.Run(pause);
        seconds += pause;
    }
}

void HoldCastle(Player& player, double longest) {
    Play(player, longest, "", cards::Sense::Sensible);
}

// Whatever fight there is, of all kinds, begins anew with them.
void FillBattle(int count) {
    auto& run = const_cast<cards::GameManager&>(CardRun::Instance().Run());
    if (!run.fight) throw std::runtime_error("no fight is on");
    constexpr cards::Kind kinds[] = {cards::Kind::Soldier, cards::Kind::HeavyWarrior, cards::Kind::Archer,
                                     cards::Kind::Imp,     cards::Kind::Mage,         cards::Kind::Elf};
    for (int i = 0; i < count; ++i) {
        for (const cards::Side side : {cards::Side::Player, cards::Side::Enemy}) {
            // The enemy is three kinds ahead, so unlike fighters meet: for i = 0 a Soldier and an
            // Imp, for i = 3 an Imp and a Soldier.
            const config::Card& card =
                cards::CardRow(kinds[static_cast<size_t>(i + (side == cards::Side::Enemy) * 3) % 6]);
            const Vec2 at = side == cards::Side::Player ? run.board.At({2, 2})->position : Vec2{2.7f, -5.7f};
            run.AddUnit(side, cards::RoleOf(card), &card, at).summoned = true;
        }
    }
    // The newcomers are all there by now, so the fight goes back to forming and everybody gets a
    // place in line.
    run.fight->Enter(cards::Fight::Stage::Forming);
    cards::GoIntoLine(run);
}

void Win() {
    // Given as an order, so that the screen follows the end as it follows any other order.
    CardRun::Instance().Order([](cards::Orders&) {
        const_cast<cards::GameManager&>(CardRun::Instance().Run()).End(cards::Result::Won);
        return cards::Answer{};
    });
}

}  // namespace

// In the order of the fields of BattleVerbs: enter, fight, crowd, win.
const BattleVerbs cardVerbs{Enter, HoldCastle, FillBattle, Win};

void HoldUntil(Player& player, const Words& words) {
    Play(player, longestHold, words[1], cards::Sense::Sensible);
}

void SellAll(Player& player, const Words&) {
    Play(player, longestHold, "", cards::Sense::SellsAll);
}

void DealCards(Player&, const Words& words) {
    auto& run = const_cast<cards::GameManager&>(CardRun::Instance().Run());
    auto left = ParseInt(words[1]);
    for (const config::Card& card : cards::Tables().DicCards) {
        if (card.Race != run.setup.king || card.Lv != 1) continue;
        // Only cards of the king's own race and level 1 are counted. If the table has fewer than
        // wanted, all of those are dealt.
        if (left-- <= 0) return;
        run.hand.push_back(&card);
    }
}

const BattleVerbs& CurrentBattle() {
    return BattleChoice::Instance().battle == BattleChoice::Battle::Cards ? cardVerbs : mazeVerbs;
}

}  // namespace playtest
