#pragma once
#include <malloc.h>

// For benchmarks that allocate a lot: without this they measure how the system gives memory and takes it back.
inline const bool keepsMemory =
    mallopt(M_MMAP_THRESHOLD, 32 << 20) && mallopt(M_TRIM_THRESHOLD, 1 << 30) && mallopt(M_TOP_PAD, 64 << 20);
