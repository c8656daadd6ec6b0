// The six stats that a hero is judged by, in the order in which screens list them.
#pragma once

#include <array>

#include "client/player/PropType.h"

inline constexpr std::array heroStats{
    RQFramework::PropType::Atk, RQFramework::PropType::Def,  RQFramework::PropType::Ap,
    RQFramework::PropType::Hp,  RQFramework::PropType::MDef, RQFramework::PropType::Dex,
};
