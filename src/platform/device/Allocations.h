#pragma once

// Allocations of this thread, where the program counts them (tests and benchmarks do).
inline thread_local long countedAllocations = 0;
