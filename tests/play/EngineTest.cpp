/*
 * Checks the order in which an engine steps and destroys its elements. Each element writes its
 * name to a shared log when stepped, and the name with a tilde when destroyed, so a test ends by
 * comparing one list. A callback run inside a step changes the engine while it is busy.
 */
#include "play/Engine.h"

#include <gmock/gmock.h>

#include <functional>

namespace {

using testing::ElementsAre;

class EngineTest : public testing::Test {
 protected:
  struct Element : Controller {
    Element(std::vector<std::string>& log, std::string name) : log(log), name(std::move(name)) {}
    void step() override {
      log.push_back(name);
      // Emptied before it is called, so the callback acts in one step only.
      if (onStep) std::exchange(onStep, nullptr)();
    }
    void destroy() override {
      log.push_back("~" + name);
      Controller::destroy();
    }
    std::vector<std::string>& log;
    std::string name;
    std::function<void()> onStep;
  };
  Ref<Element> add(const std::string& name) {
    const auto element = make<Element>(log, name);
    engine->addElement(element);
    return element;
  }

  // Declared before the engine and so destroyed after it, because the elements hold a reference to
  // it.
  std::vector<std::string> log;
  const Ref<Engine> engine = make<Engine>();
};

TEST_F(EngineTest, DestroysAfterAllStepsAndStepsNewcomersNextFrame) {
  const auto a = add("a");
  add("b");
  a->onStep = [&] {
    a->setShouldDestroy(true);
    add("late");
    add("stillborn")->setShouldDestroy(true);
  };
  engine->step();
  engine->step();
  // The stillborn element is destroyed without ever having been stepped.
  EXPECT_THAT(log, ElementsAre("a", "b", "~stillborn", "~a", "b", "late"));
}

TEST_F(EngineTest, DoesNothingWhileStoppedAndDestroysNothingTwice) {
  add("a")->setShouldDestroy(true);
  const auto b = add("b");
  add("c");
  engine->stop();
  engine->step();
  b->destroy();
  engine->destroy();
  EXPECT_THAT(log, ElementsAre("~b", "~a", "~c"));
}

TEST_F(EngineTest, AnElementMayEndTheLevel) {
  add("a")->onStep = [&] { engine->destroy(); };
  add("b");
  engine->step();
  EXPECT_THAT(log, ElementsAre("a", "~a", "~b"));
}

}  // namespace
