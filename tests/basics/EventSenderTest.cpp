/*
 * Checks how an event sender calls its listeners: which arguments reach each one, what changes to
 * the list do while a call is running, and what becomes of listeners and senders that are gone.
 * Every test dispatches on the owner's sender and then reads the shared list of heard words, which
 * also shows the order of the calls.
 */
#include "basics/EventSender.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace {

using testing::ElementsAre;

struct Owner : Object {
  EventSender onChange{this};
};

struct Listener : Object {
  explicit Listener(std::vector<std::string>& heard, std::string name = "")
      : heard(heard), name(std::move(name)) {}
  void plain() { heard.push_back(name + "plain"); }
  void withSender(Ref<Owner> sender) { heard.push_back(sender ? "sender" : "no sender"); }
  void withArgument(Ref<Owner>, int number) { heard.push_back(std::to_string(number)); }
  void withObject(Ref<Owner>, Object* object) { heard.push_back(object ? "object" : "none"); }
  std::vector<std::string>& heard;
  std::string name;
};

class EventSenderTest : public testing::Test {
 protected:
  // Declared before the listener, which keeps a reference to it, and therefore destroyed after it.
  std::vector<std::string> heard;
  Ref<Owner> owner = make<Owner>();
  Ref<Listener> listener = make<Listener>(heard);
};

TEST_F(EventSenderTest, GivesEachListenerWhatItDeclares) {
  owner->onChange.addListener(bind(listener, &Listener::plain));
  owner->onChange.addListener(bind(listener, &Listener::withSender));
  // The dispatch below gives no argument, yet this listener runs too and gets a null object, hence
  // "none".
  owner->onChange.addListener(bind(listener, &Listener::withObject));
  owner->onChange.dispatch();
  EXPECT_THAT(heard, ElementsAre("plain", "sender", "none"));
  owner->onChange.freeListeners();
  owner->onChange.addListener(bind(listener, &Listener::withArgument));
  owner->onChange.dispatch(7);
  EXPECT_EQ(heard.back(), "7");
}

TEST_F(EventSenderTest, AListenerOfThreeStopsTheCallAtItsTurn) {
  owner->onChange.addListener(bind(listener, &Listener::plain));
  // Wants two values after the sender, while dispatch(1) gives one. The call throws at this
  // listener's turn: the one before has been heard, the one after has not.
  owner->onChange.addListener([](Object*, int, int) {});
  owner->onChange.addListener(bind(listener, &Listener::withSender));
  EXPECT_THROW(owner->onChange.dispatch(1), Error);
  EXPECT_THAT(heard, ElementsAre("plain"));
}

TEST_F(EventSenderTest, TellsStrictAndLenientRegistrationApart) {
  const Callback plain = bind(listener, &Listener::plain);
  // Nothing has been added yet. The member function throws at that, the static one lets it pass;
  // adding twice goes the same way below.
  EXPECT_THROW(owner->onChange.removeListener(plain), Error);
  EventSender::remLis(owner->onChange, plain);
  owner->onChange.addListener(plain);
  EXPECT_THROW(owner->onChange.addListener(plain), Error);
  // This makes no second entry, so one dispatch gives a single "plain".
  EventSender::addLis(owner->onChange, plain);
  owner->onChange.dispatch();
  EXPECT_THAT(heard, ElementsAre("plain"));
}

TEST_F(EventSenderTest, ChangesMadeMeanwhileCountFromTheNextCallOn) {
  auto& signal = owner->onChange;
  const auto next = make<Listener>(heard, "next ");
  const Callback changes = [&] {
    heard.push_back("changes");
    // A fresh bind of the same object and method equals the one that was added, so no handle has
    // to be kept for the removal.
    EventSender::remLis(signal, bind(next, &Listener::plain));
    EventSender::addLis(signal, bind(listener, &Listener::plain));
  };
  signal.addListener(changes);
  signal.addListener(bind(next, &Listener::plain));
  signal.dispatch();
  EXPECT_THAT(heard, ElementsAre("changes", "next plain"));
  heard.clear();
  signal.dispatch();
  EXPECT_THAT(heard, ElementsAre("changes", "plain"));
}

TEST_F(EventSenderTest, ASignalThatEndsMeanwhileStillReachesTheOthers) {
  owner->onChange.addListener([&] {
    owner->onChange.freeListeners();
    owner->onChange.destroy();
    // Must come last, since the two lines above still reach the sender through owner. The next
    // listener then gets a null sender.
    owner = nullptr;
  });
  owner->onChange.addListener(bind(listener, &Listener::withSender));
  owner->onChange.dispatch();
  EXPECT_THAT(heard, ElementsAre("no sender"));
}

TEST_F(EventSenderTest, SkipsTheDead) {
  // The listener is a temporary that bind does not keep alive, so it is dead before the dispatch.
  owner->onChange.addListener(bind(make<Listener>(heard), &Listener::plain));
  owner->onChange.dispatch();
  EXPECT_TRUE(heard.empty());
}

}  // namespace
