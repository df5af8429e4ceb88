#pragma once
#include <gtest/gtest.h>

#include "support/All.h"
#include "support/ArtIn.h"
#include "support/PlayedGame.h"
#include "ui/buttons/TouchButton.h"
#include "ui/dialogs/Dialog.h"

// Works the dialogs of the current screen by touch, as a player does:
//
//   hand.await<PauseDialog>();
//   hand.press(ButtonUtil::ICON_TONE_HOME);  // an icon, the name of a movie, or a label
class DialogHand {
 public:
  explicit DialogHand(Driver& driver) : driver_(driver) {}

  template <class D>
  static Ref<D> open() {
    return PlayedGame::screen() ? PlayedGame::screen()->getDialog<D>() : nullptr;
  }
  // Until it is the topmost one, takes input and stands still. Throws when it never comes.
  template <class D>
  Ref<D> await() {
    const auto isThere = [] {
      return open<D>() && open<D>() == PlayedGame::screen()->lastDialog() && open<D>()->isAllEnabled();
    };
    if (!driver_.until(isThere)) throw Error(std::string("No dialog ") + typeid(D).name());
    driver_.step(SETTLING);
    return open<D>();
  }
  void awaitNone() {
    ASSERT_TRUE(driver_.until([] { return !PlayedGame::screen()->lastDialog(); }));
  }

  // Of the topmost dialog.
  static std::vector<std::string> art() { return artIn(PlayedGame::screen()->lastDialog()->content); }
  static Ref<TouchButton> button(const std::string& name) {
    return buttonIn(*PlayedGame::screen()->lastDialog()->content, name);
  }
  static Ref<TouchButton> buttonIn(const Container& place, const std::string& name) {
    for (const auto& button : all<TouchButton>(place))
      if (Icon::of(*button) == name || std::ranges::count(artIn(button), name)) return button;
    return nullptr;
  }
  void press(const std::string& name) {
    const auto found = button(name);
    if (!found) throw Error("No button " + name);
    driver_.tap(*found);
  }

 private:
  static constexpr int SETTLING = 70;  // frames until the last button has popped in
  struct Icon : TouchButton {
    static const std::string& of(const TouchButton& button) { return button.*&Icon::innerTextureName_; }
  };
  Driver& driver_;
};
