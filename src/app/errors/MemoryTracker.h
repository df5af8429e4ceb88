#pragma once

// For developers: shows what nobody let go of.
namespace MemoryTracker {
// Logs all living objects by class, once those on their way out are gone.
void gcAndCheck();
}  // namespace MemoryTracker
