// Laws of a run: which are in force, what enacting one does at once, and the draw of three to choose from. Whoever
// follows a law later asks for it here.
#pragma once

#include <vector>

#include "battle/cards/Rows.h"
#include "battle/common/InOrder.h"

namespace cards {

class GameManager;
class Unit;

class Laws {
public:
    bool Has(Law law) const { return Times(law) > 0; }
    // How often it was enacted.
    int Times(Law law) const {
        const int* times = times_.Find(law);
        return times ? *times : 0;
    }
    // The strength of its row, whether it is in force or not.
    static float Value(Law law);
    // All that it does by now: that, as often as it was enacted.
    float Strength(Law law) const;
    int Count(Law law) const { return static_cast<int>(Strength(law)); }
    void Note(Law law) { ++times_[law]; }
    // Those in force and how often, in the order in which they were first enacted.
    const battle::InOrder<Law, int>& All() const { return times_; }

    // The wishing well has still to copy the next card that is sold.
    bool wish = false;
    // What each card that is sold brings beside its price.
    int coinsPerSale = 0;
    // How many of the next phases of laws go on for several choices.
    int longSessions = 0;
    // A session begins with these in place of drawn ones, to try them out; empty in the game.
    std::vector<int> debugDecreeIds;
    // Units of the player, since the insurance paid last.
    int fallen = 0;

private:
    battle::InOrder<Law, int> times_;
};

// Up to so many different laws that the king may enact now. Within a long session none comes that brings another.
std::vector<const config::Decree*> DrawLaws(GameManager& run, int count, bool inSession = false);
// Whether enacting it now would do anything: some can't be had twice, and some find nothing to change.
bool Helps(const GameManager& run, Law law);
// Does what it does at once, and notes it.
void Enact(GameManager& run, const config::Decree& law);

// Both sides have come: bombs get larger, and some of the enemies are frogs.
void ApplyBattleLaws(GameManager& run);
// An enemy has fallen. Perhaps he stands up again, as the player's.
void Embalm(GameManager& run, const Unit& enemy);

}  // namespace cards
