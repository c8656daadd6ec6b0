// A player with simple sense, for trying out battles without a picture: he calls whom he can pay, builds on free slots,
// takes the first skill that is offered, and leads his heroes to the nearest area that he can take.
#pragma once

#include "battle/maze/field/MiGongManager.h"

namespace maze {

// What he may use; with less than all, it shows what wins by itself.
struct Means {
    int onlyHero = 0;
    bool soldiers = true, buildings = true, choices = true;
};

class FairPlayer {
public:
    explicit FairPlayer(MiGongManager& battle, Means means = {}) : battle_(battle), means_(means) {}

    // What he does at this moment; call it after each tick.
    void Play();

private:
    void CallHelp();
    void Choose();
    void Build();
    void Lead();
    AreaC* Goal() const;

    MiGongManager& battle_;
    const Means means_;
    double next_ = 0;
    AreaC* goal_ = nullptr;
};

}  // namespace maze
