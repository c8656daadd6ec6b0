// The size of the picture in the units all screens are laid out in: 1080 high, 1920 wide or, on long phones, 2340. The
// window may have any size; the picture is scaled into it.
#pragma once

#include "engine/base/Math.h"

namespace engine {

struct Screen {
    static inline Vec2 size{1920, 1080};
};

}  // namespace engine
