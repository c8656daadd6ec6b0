// What the program does with memory that it has freed.
#pragma once

#include <malloc.h>

namespace engine {

// Pictures that were read go back to the system at once: otherwise hundreds of megabytes would stay for later ones.
// Smaller things are kept, since each frame needs them again, and a fault a page makes saving a rich player five times
// as slow.
inline void KeepFreedMemory() {
    mallopt(M_MMAP_THRESHOLD, 1 << 20);
    mallopt(M_TRIM_THRESHOLD, 16 << 20);
}

}  // namespace engine
