// Rounding and adding up as all rules do it.
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <limits>

namespace engine {

// The nearest whole number, a half to the even neighbour: 2.5 gives 2, 3.5 gives 4.
inline int RoundHalfEven(double value) {
    return static_cast<int>(std::nearbyint(value));
}

// The sum, or the nearest number that an int holds: who has the most gold there can be keeps it.
inline int AddCapped(int value, int64_t added) {
    constexpr int64_t least = std::numeric_limits<int>::min(), most = std::numeric_limits<int>::max();
    return static_cast<int>(std::clamp(value + std::clamp(added, 2 * least, 2 * most), least, most));
}

}  // namespace engine
