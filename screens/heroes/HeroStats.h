// The six stats that a hero is judged by, in the order in which screens list them, and what each is good for.
#pragma once

#include <array>

#include "client/player/PropType.h"
#include "engine/assets/KeyList.h"

inline constexpr std::array heroStats{
    RQFramework::PropType::Atk, RQFramework::PropType::Def,  RQFramework::PropType::Ap,
    RQFramework::PropType::Hp,  RQFramework::PropType::MDef, RQFramework::PropType::Dex,
};

// A tap on a line of the template HeroStat tells what its stat does for this hero, and what else his gear brings.
void ExplainOnTap(engine::KeyList& line, RQFramework::PropType stat, int heroId);
