#pragma once
#include "platform/device/Program.h"
#include "rules/player/Language.h"
#include "support/RunningGame.h"

// The tests of one suite share a game at scale factor 2; each begins on an empty screen.
class GameTest : public testing::Test {
 protected:
  static void SetUpTestSuite() { running_ = std::make_unique<RunningGame>(); }
  static void TearDownTestSuite() { running_ = nullptr; }
  void SetUp() override {
    Language::current = Language::eng_lang;
    game.clear();
    driver.step(60);  // old sounds and movies have ended
    errors_ = driver.errors().size();
    sounds_ = driver.playedSounds().size();
  }
  void TearDown() override { EXPECT_EQ(driver.errors().size(), errors_); }

  void down(const Node& node) {
    const Rect area = node.getBounds(&program().stage());
    driver.down(area.left + area.width / 2, area.top + area.height / 2);
  }
  // Since the test began.
  std::vector<std::string> sounds() const {
    return {driver.playedSounds().begin() + static_cast<long>(sounds_), driver.playedSounds().end()};
  }
  template <class Button>
  Ref<Button> put(const Ref<Button>& button) {
    game.screen()->content->addChild(button);
    return button;
  }

  RunningGame& game = *running_;
  Driver& driver = game.driver;

 private:
  static inline std::unique_ptr<RunningGame> running_;
  std::size_t errors_ = 0, sounds_ = 0;
};
