// What counts down over a thing of the map, for whoever shows it.
#pragma once

namespace battle {

struct Countdown {
    float part = 0;  // how far it is, from 0 to 1
    int secondsLeft = 0;
};

}  // namespace battle
