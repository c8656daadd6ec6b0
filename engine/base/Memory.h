// A program that works in frames frees much and soon needs it again.
#pragma once

#include <malloc.h>

namespace engine {

// Call it first in main. By default every large block goes back to the system when it is freed, and getting it again
// costs a fault a page: saving a rich player takes three times as long.
inline void KeepFreedMemory() {
    mallopt(M_MMAP_THRESHOLD, 32 << 20);
    mallopt(M_TRIM_THRESHOLD, 128 << 20);
}

}  // namespace engine
