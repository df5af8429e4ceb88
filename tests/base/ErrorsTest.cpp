/*
 * Throws through the guard and looks at what reaches the uncaught-error signal: whether stack
 * traces tell faults apart, and what is left of a thrown value that is no exception.
 */
#include <gtest/gtest.h>

#include "platform/base/Signal.h"

namespace {

// Kept out of line so that each function has a frame of its own: with equal texts, only the trace
// can differ.
[[gnu::noinline]] void oneFault() { throw Error("same text"); }
[[gnu::noinline]] void anotherFault() { throw Error("same text"); }

UncaughtError caught(const std::function<void()>& fault) {
  UncaughtError last;
  const Callback listener = [&last](const UncaughtError& error) { last = error; };
  // The listener writes to a local of this function, so it has to be disconnected before the
  // return.
  onUncaughtError().connect(listener);
  guarded(fault);
  onUncaughtError().disconnect(listener);
  return last;
}

}  // namespace

// Repeated errors are told by their traces: one fault always gives the same, two faults never do.
TEST(ErrorsTest, TracesTellFaultsApart) {
  std::vector<std::string> traces;
  for (const auto fault : {oneFault, oneFault, anotherFault}) traces.push_back(*caught(fault).stackTrace);
  EXPECT_EQ(traces[0], traces[1]);
  EXPECT_NE(traces[0], traces[2]);
  EXPECT_NE(*caught([] { throw std::out_of_range("a"); }).stackTrace,
            *caught([] { throw std::out_of_range("b"); }).stackTrace);
}

TEST(ErrorsTest, OtherValuesHaveNoTrace) {
  const UncaughtError error = caught([] { throw std::string("plain"); });
  EXPECT_EQ(error.kind, UncaughtError::Kind::other);
  EXPECT_EQ(error.message, "plain");
  EXPECT_FALSE(error.stackTrace || error.id);
}
