/*
 * Gathers the battle pass rewards that are due. Saved lists are read by position into progress
 * records, and the steps a player has reached are then compared with the marks of what he has
 * taken.
 */
#include "config/rules/BattlePass.h"

namespace config {
namespace {

int NumberAt(const std::vector<int>& numbers, size_t place) {
    return place < numbers.size() ? numbers[place] : 0;
}

}  // namespace

PassProgress::PassProgress(const std::vector<int>& saved)
    : track(NumberAt(saved, 0)),
      bought(NumberAt(saved, 1)),
      exp(NumberAt(saved, 2)),
      taken(NumberAt(saved, 3)),
      betterTaken(NumberAt(saved, 4)) {}

PassGifts::PassGifts(const std::vector<int>& saved)
    : bought(NumberAt(saved, 0)),
      task(NumberAt(saved, 1)),
      firstPack(NumberAt(saved, 2)),
      secondPack(NumberAt(saved, 3)) {}

std::string DueRewards(const std::vector<Zhanlin>& steps, const PassProgress& pass) {
    std::string due;
    const auto add = [&](const std::string& reward) { due += (due.empty() ? "" : "|") + reward; };
    for (const Zhanlin& step : steps) {
        if (step.Exp > pass.exp) continue;
        // The two marks are separate, so a pass bought late still pays for earlier steps: with
        // taken 5 and betterTaken 0, steps 1 to 5 yield their better rewards only.
        if (step.Id > pass.taken) add(step.Ptreward);
        if (pass.bought != 0 && step.Id > pass.betterTaken) add(step.Gjreward);
    }
    return due;
}

}  // namespace config
