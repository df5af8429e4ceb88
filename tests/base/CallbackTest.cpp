/*
 * Checks callbacks bound to objects, and signals that call lists of them: how arguments are
 * matched, when two callbacks are equal, who keeps the object alive, and what happens when the
 * list changes during a call. Operations report into one shared list of words, which the fixture
 * empties before each test.
 */
#include <gmock/gmock.h>

#include "platform/base/Signal.h"

using testing::ElementsAre;

namespace {

std::vector<std::string> heard;

class Base : public Object {
 public:
  void none() { heard.push_back("none"); }
  void two(int number, const std::string& text) { heard.push_back(std::to_string(number) + text); }
  Callback own() { return bind(this, &Base::none); }
};
class Derived : public Base {
 public:
  virtual void other() { heard.push_back("other"); }
};

class CallbackTest : public testing::Test {
 protected:
  CallbackTest() { heard.clear(); }
};

}  // namespace

TEST_F(CallbackTest, IsCalledWithAsManyArgumentsAsItDeclares) {
  const auto object = make<Base>();
  for (const Callback& callback : {bind(object, &Base::none), bind(object, &Base::two)})
    callback(7, "x", 1.5);
  EXPECT_THAT(heard, ElementsAre("none", "7x"));
  // Surplus arguments are dropped, but too few, or one of the wrong kind, are an error at the
  // call.
  EXPECT_THROW(bind(object, &Base::two)(7), Error);
  EXPECT_THROW(bind(object, &Base::two)("x", 7), Error);
}

TEST_F(CallbackTest, EqualsTheSameOperationOfTheSameObjectWhoeverBindsIt) {
  const auto object = make<Derived>(), another = make<Derived>();
  const Callback callback = bind(object, &Derived::none);
  // The object is bound as a Derived here and as a Base inside own(), yet both must be equal, or a
  // disconnect from elsewhere would miss its callback.
  EXPECT_EQ(callback, object->own());
  EXPECT_EQ(callback, hold(object, &Derived::none));
  EXPECT_NE(callback, bind(another, &Derived::none));
  EXPECT_NE(callback, bind(object, &Derived::other));
  const Callback lambda = [] {}, copy = lambda;
  EXPECT_EQ(lambda, copy);
  EXPECT_NE(lambda, callback);
}

TEST_F(CallbackTest, KeepsItsObjectOnlyWhenHeld) {
  auto object = make<Base>();
  const WeakRef<Base> watched = object;
  Signal signal;
  signal.connect(bind(object, &Base::none));
  Callback held = hold(object, &Base::none);
  object = nullptr;
  // Only `held` keeps the object alive now; the signal's own callback does not.
  signal.emit();
  held = nullptr;
  EXPECT_TRUE(watched.expired());
  // Calls nothing, and the callback of the vanished object drops out of the list.
  signal.emit();
  EXPECT_THAT(heard, ElementsAre("none"));
  EXPECT_TRUE(signal.isEmpty());
}

TEST_F(CallbackTest, SignalCallsACopyOfItsListAndPassesOverErrors) {
  Signal signal, errors;
  const auto object = make<Derived>();
  const Callback reported = [](const UncaughtError& error) { heard.push_back(error.message); };
  onUncaughtError().connect(reported);
  signal.connect([&] {
    signal.connect(bind(object, &Derived::other));
    signal.disconnect(bind(object, &Derived::none));
    throw Error("broken");
  });
  signal.connect(bind(object, &Derived::none));
  // Connected twice, yet heard once: a signal keeps equal callbacks a single time.
  signal.connect(bind(object, &Derived::none));
  signal.emit();
  // "none" was disconnected during this very emit and is still called, as the copy was taken
  // before; "other" has to wait for the next emit.
  EXPECT_THAT(heard, ElementsAre("broken", "none"));
  heard.clear();
  signal.emit();
  EXPECT_THAT(heard, ElementsAre("broken", "other"));
  // This signal is shared by the whole program, so the callback would go on writing into `heard`
  // during later tests.
  onUncaughtError().disconnect(reported);
}
