// What happened in a battle: what the heroes did with their time, who did the damage, and what was lost on the way.
#pragma once

#include <map>
#include <string>

#include "battle/maze/field/MiGongManager.h"

namespace maze {

class Record {
public:
    // From now on it counts the damage; call Watch after each tick.
    explicit Record(MiGongManager& battle);
    void Watch();

    // Heroes' time in ticks: on their way, fighting pieces, tearing down or taking castles, and doing nothing.
    double walking = 0, fighting = 0, besieging = 0, idle = 0;
    // By heroes' plain blows, their skills, soldiers and towers; and by each of them alone.
    double blows = 0, skills = 0, soldiers = 0, towers = 0;
    std::map<std::string, double> byName;
    int castlesLost = 0;
    bool attacked = false;  // a castle of the player's was hurt

    double Damage() const { return blows + skills + soldiers + towers; }

private:
    MiGongManager& battle_;
    std::vector<bool> owned_;  // areas of the player, a tick ago
};

}  // namespace maze
