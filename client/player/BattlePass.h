// What is known of the player's battle passes.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "config/rules/BattlePass.h"

namespace RQFramework {

// As requests number them.
enum class Pass { Short = 1, Monthly = 2 };

struct PassStanding {
    config::PassProgress progress;
    // None when he has no such pass, or it is over.
    std::vector<config::Zhanlin> steps;
    int64_t secondsLeft = 0;
    // What he can claim now.
    std::string due;
};
PassStanding GetPass(Pass pass);

}  // namespace RQFramework
