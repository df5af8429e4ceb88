/*
 * Logs the list of living objects in one framed entry, 90 ms after the call, so that objects
 * released in the meantime no longer count.
 */
#include "app/MemoryTracker.h"

#include "platform/base/Object.h"
#include "platform/data/Log.h"
#include "platform/device/Timer.h"

void MemoryTracker::gcAndCheck() {
  constexpr double SOME_FRAMES = 90;  // ms
  after(SOME_FRAMES, [] {
    const std::string line(49, '-');
    logLine(line + "\nRemaining references in the MemoryTracker:\n" + LiveCount::list() + line);
  });
}
