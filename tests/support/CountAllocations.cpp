#include <cstdlib>
#include <new>

#include "platform/device/Allocations.h"

void* operator new(std::size_t size) {
  ++countedAllocations;
  if (void* memory = std::malloc(size ? size : 1)) return memory;
  throw std::bad_alloc();
}

void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }
