// Laws of a run: which are in force, what enacting one does at once, and the draw of three to choose from. Whoever
// follows a law later asks for it here.
#pragma once

#include <map>
#include <vector>

#include "battle/cards/Rows.h"

namespace cards {

class GameManager;
class Unit;

class Laws {
public:
    bool Has(Law law) const { return times_.contains(law); }
    // How often it was enacted; 1 for one that isn't in force, as its strength is counted by the first time.
    int Times(Law law) const {
        const auto place = times_.find(law);
        return place == times_.end() ? 1 : place->second;
    }
    void Note(Law law) { ++times_[law]; }
    const std::map<Law, int>& All() const { return times_; }

    // The wishing well has still to copy the next card that is sold.
    bool wish = false;
    // Units of the player, since the insurance paid last.
    int fallen = 0;

private:
    std::map<Law, int> times_;
};

// Up to so many different laws that the king may enact now.
std::vector<const config::Decree*> DrawLaws(GameManager& run, int count);
// Does what it does at once, and notes it.
void Enact(GameManager& run, const config::Decree& law);

// An enemy has fallen. True when a law makes him the player's instead.
bool Converts(GameManager& run, Unit& enemy);

}  // namespace cards
