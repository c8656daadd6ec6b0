/*
 * Makes two kinds of ids by counting upwards, and takes them apart again. A saved id has its
 * second from bit 31 up and its count in the low 16 bits. An instance id counts above its low 18
 * bits, which stay 0.
 */
#include "framework/IdGenerater.h"

#include <fmt/format.h>

#include <algorithm>

#include "framework/TimeHelper.h"

namespace EModel::IdGenerater {
namespace {

constexpr int secondShift = 31;
constexpr int64_t largestCount = 0xFFFF;
constexpr int appShift = 16;
constexpr int instanceShift = 18;

int64_t lastId = 0;
int64_t lastInstanceId = 0;

int64_t FirstIdOf(int64_t second) {
    return (second << secondShift) + 1;
}

}  // namespace

int64_t GenerateId() {
    // A second that is used up goes on in the next one's range.
    const bool full = (lastId & largestCount) == largestCount;
    // After count 65535 of second 100 comes (101 << 31) + 1.
    const int64_t next = full ? FirstIdOf((lastId >> secondShift) + 1) : lastId + 1;
    // The clock's second wins only when it is ahead; if it stands still or was set back, counting
    // goes on from the last id.
    lastId = std::max(next, FirstIdOf(TimeHelper::ClientNowSeconds()));
    return lastId;
}

void StartAfter(int64_t id) {
    lastId = std::max(lastId, id);
}

int64_t GenerateInstanceId() {
    return lastInstanceId += 1 << instanceShift;
}

int32_t GetAppId(int64_t instanceId) {
    return static_cast<int32_t>(instanceId & ((1 << instanceShift) - 1));
}

}  // namespace EModel::IdGenerater

namespace EModel {

// 524288 is 2 << 18, so AppId is 0 and Value is 2.
InstanceIdStruct::InstanceIdStruct(int64_t id)
    : AppId(IdGenerater::GetAppId(id)), Value(id >> IdGenerater::instanceShift) {}

std::string InstanceIdStruct::ToString() const {
    return fmt::format("appId: {}, value: {}", AppId, Value);
}

IdStruct::IdStruct(int64_t id)
    : Time(static_cast<uint32_t>(id >> IdGenerater::secondShift)),
      Value(static_cast<uint16_t>(id & IdGenerater::largestCount)),
      AppId(static_cast<int32_t>((id & ((int64_t{1} << IdGenerater::secondShift) - 1)) >> IdGenerater::appShift)) {}

std::string IdStruct::ToString() const {
    return fmt::format("appID: {}, time: {}, value: {}", AppId, Time, Value);
}

}  // namespace EModel
