// Rounding as all rules do it.
#pragma once

#include <cmath>

namespace engine {

// The nearest whole number, a half to the even neighbour: 2.5 gives 2, 3.5 gives 4.
inline int RoundHalfEven(double value) {
    return static_cast<int>(std::nearbyint(value));
}

}  // namespace engine
