/*
 * Logs one line for each class that still has living objects, framed by two dashed lines. The
 * count is taken 90 ms after the call, not at the call.
 */
#include "app/errors/MemoryTracker.h"

#include "platform/base/ClassName.h"
#include "platform/base/Object.h"
#include "platform/data/Log.h"
#include "platform/device/Timer.h"

void MemoryTracker::gcAndCheck() {
  constexpr double SOME_FRAMES = 90;  // ms
  after(SOME_FRAMES, [] {
    const std::string line(49, '-');
    logLine(line);
    logLine("Remaining references in the MemoryTracker:");
    // The counters form a linked list; those that have come down to zero are passed over.
    for (const LiveCount* count = LiveCount::first; count; count = count->next)
      if (count->living != 0)
        logLine("  Found reference to " + std::to_string(count->living) + " objects, label:'" +
                className(count->mangledName) + "'");
    logLine(line);
  });
}
