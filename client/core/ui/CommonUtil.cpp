/*
 * Passes the range and the count on unchanged to the engine's random numbers, which do the
 * drawing.
 */
#include "client/core/ui/CommonUtil.h"

#include "engine/base/Random.h"

namespace RQFramework::CommonUtil {

std::vector<int> GetRandomNums(int min, int maxOut, int count) {
    return engine::Random::Different(min, maxOut, count);
}

}  // namespace RQFramework::CommonUtil
