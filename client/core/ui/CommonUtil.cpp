#include "client/core/ui/CommonUtil.h"

#include <algorithm>
#include <numeric>

#include "engine/base/Random.h"

namespace RQFramework::CommonUtil {

std::vector<int> GetRandomNums(int min, int maxOut, int count) {
    std::vector<int> pool(static_cast<size_t>(std::max(0, maxOut - min)));
    std::iota(pool.begin(), pool.end(), min);
    if (count >= std::ssize(pool)) return pool;
    std::vector<int> drawn;
    while (std::ssize(drawn) < count) {
        const auto taken = pool.begin() + engine::Random::Int(0, static_cast<int>(pool.size()));
        drawn.push_back(*taken);
        pool.erase(taken);
    }
    return drawn;
}

}  // namespace RQFramework::CommonUtil
