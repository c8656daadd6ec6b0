// Something that happens once, a moment from now, whether the battle is paused or runs at double speed: a toast fades,
// a wait ends.
//
//     fading = Later(2, [toast = Ref(&toast)] { if (toast) toast->Destroy(); });
#pragma once

#include <functional>

#include "engine/time/Routine.h"

namespace RQFramework {

// Stop of the handle calls it off. It outlives scenes and screens, so test what it needs.
engine::RoutineHandle Later(float seconds, std::function<void()> call);

}  // namespace RQFramework
