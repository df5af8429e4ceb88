// Replaces every form of new and delete that goes together, so that the sanitizer finds them matched.
#include <cstdlib>
#include <new>

#include "platform/device/Allocations.h"

// The other forms of new end here, so each allocation is counted once, even one that fails.
void* operator new(std::size_t size, const std::nothrow_t&) noexcept {
  ++countedAllocations;
  // malloc(0) may return null, which the throwing form would take for a lack of memory.
  return std::malloc(size ? size : 1);
}
void* operator new(std::size_t size) {
  if (void* memory = operator new(size, std::nothrow)) return memory;
  throw std::bad_alloc();
}
void* operator new[](std::size_t size) { return operator new(size); }
void* operator new[](std::size_t size, const std::nothrow_t&) noexcept {
  return operator new(size, std::nothrow);
}

// All forms of new above get their memory from malloc, so free fits each form of delete and the
// size is not needed.
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }
void operator delete(void* memory, const std::nothrow_t&) noexcept { std::free(memory); }
void operator delete[](void* memory) noexcept { std::free(memory); }
void operator delete[](void* memory, std::size_t) noexcept { std::free(memory); }
void operator delete[](void* memory, const std::nothrow_t&) noexcept { std::free(memory); }
