// What came of many runs of the card battle that were played alike.
#pragma once

#include <functional>
#include <map>

#include "tools/play-cards/Players.h"

namespace cards {

struct Outcomes {
    int runs = 0, won = 0, stars = 0;
    // Seconds of every battle.
    std::vector<double> fights;
    // What enemies lost, and how much of it to the castle and its imps.
    double damage = 0, byCastle = 0;
    // Hearts and runs lost, by the year.
    std::map<int, int> heartsLost, lostIn;

    float Won() const { return 100.0f * static_cast<float>(won) / static_cast<float>(std::max(runs, 1)); }
    void Add(const Outcomes& other);
};

struct Play {
    int king = 1, stage = 1;
    Sense sense = Sense::Sensible;
    bool castleFires = true;
    // Before the run begins, for those who try what something is worth.
    std::function<void(Player& player)> prepare{};
};

// The same seeds each time, so that two ways to play meet the same luck at first.
Outcomes PlayRuns(const Play& play, int runs);

}  // namespace cards
