// The battle passes, a short one and a monthly one: experience leads from step to step, and each step has a reward for
// everybody and a better one for who bought the pass. The saved game keeps both as lists of numbers; server and client
// read them alike.
#pragma once

#include <string>
#include <vector>

#include "config/rows/Tasks.h"

namespace config {

// Numbers that an old save lacks are 0.
struct PassProgress {
    // Zhanlin.Zlid; 0 while he has no pass.
    int track = 0;
    int bought = 0;
    int exp = 0;
    // The last steps that he has had the rewards of, by Zhanlin.Id.
    int taken = 0, betterTaken = 0;

    PassProgress() = default;
    explicit PassProgress(const std::vector<int>& saved);
    std::vector<int> Saved() const { return {track, bought, exp, taken, betterTaken}; }
};

// Buying packs brings a gift of its own.
struct PassGifts {
    int bought = 0;
    // Zhanlintask.Id of the gift he is after; 0 for none.
    int task = 0;
    // Each can be bought once a day.
    int firstPack = 0, secondPack = 0;

    PassGifts() = default;
    explicit PassGifts(const std::vector<int>& saved);
    std::vector<int> Saved() const { return {bought, task, firstPack, secondPack}; }
};

// The steps of a track, of either pass.
template <class Table>
std::vector<Zhanlin> StepsOf(const Table& steps, int track) {
    std::vector<Zhanlin> found;
    for (const auto& step : steps) {
        if (step.Zlid == track)
            found.push_back({step.Id, step.Zlid, step.Nextzlid, step.Exp, step.Ptreward, step.Gjreward, step.Zxreward});
    }
    return found;
}

// All that he can claim at once, as one reward text.
std::string DueRewards(const std::vector<Zhanlin>& steps, const PassProgress& pass);

}  // namespace config
