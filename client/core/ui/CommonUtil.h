// Draws without putting back.
#pragma once

#include <vector>

namespace RQFramework::CommonUtil {

// So many different numbers from min up to, but not including, maxOut, in the order they were drawn. All of them, in
// ascending order, when there are no more.
std::vector<int> GetRandomNums(int min, int maxOut, int count);

}  // namespace RQFramework::CommonUtil
