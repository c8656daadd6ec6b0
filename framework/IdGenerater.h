// Numbers that no two things of a player share.
#pragma once

#include <cstdint>
#include <string>

namespace EModel::IdGenerater {

// For what is saved, such as an item: the second it was made in, then a count. Larger than every id before.
int64_t GenerateId();

// No later id is as small as this one. Call it with the largest id that is saved: the device's clock may have been
// set back since.
void StartAfter(int64_t id);

// For what lives as long as the program runs: 262144, 524288, ...
int64_t GenerateInstanceId();

// Which program made an instance id; this one always says 0.
int32_t GetAppId(int64_t instanceId);

}  // namespace EModel::IdGenerater

namespace EModel {

// What an instance id is made of.
struct InstanceIdStruct {
    explicit InstanceIdStruct(int64_t id);
    std::string ToString() const;

    int32_t AppId;
    int64_t Value;
};

// What a saved id is made of: an item's tells when it was made.
struct IdStruct {
    explicit IdStruct(int64_t id);
    std::string ToString() const;

    uint32_t Time;  // in seconds since 1970 UTC
    uint16_t Value;
    int32_t AppId;
};

}  // namespace EModel
