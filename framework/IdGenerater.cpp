#include "framework/IdGenerater.h"

#include <algorithm>

#include "framework/TimeHelper.h"

namespace EModel::IdGenerater {
namespace {

constexpr int secondShift = 31;
constexpr int64_t largestCount = 0xFFFF;

int64_t lastId = 0;
int64_t lastInstanceId = 0;

int64_t FirstIdOf(int64_t second) {
    return (second << secondShift) + 1;
}

}  // namespace

int64_t GenerateId() {
    // A second that is used up goes on in the next one's range.
    const bool full = (lastId & largestCount) == largestCount;
    const int64_t next = full ? FirstIdOf((lastId >> secondShift) + 1) : lastId + 1;
    lastId = std::max(next, FirstIdOf(TimeHelper::ClientNowSeconds()));
    return lastId;
}

void StartAfter(int64_t id) {
    lastId = std::max(lastId, id);
}

int64_t GenerateInstanceId() {
    return lastInstanceId += 1 << 18;
}

}  // namespace EModel::IdGenerater
