// Numbers that no two things of a player share.
#pragma once

#include <cstdint>

namespace EModel::IdGenerater {

// For what is saved, such as an item: the second it was made in, then a count. Larger than every id before.
int64_t GenerateId();

// No later id is as small as this one. Call it with the largest id that is saved: the device's clock may have been
// set back since.
void StartAfter(int64_t id);

// For what lives as long as the program runs: 262144, 524288, ...
int64_t GenerateInstanceId();

}  // namespace EModel::IdGenerater
