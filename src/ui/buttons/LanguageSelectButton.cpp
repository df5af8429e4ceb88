/*
 * Builds a flag with a label under it, and puts a frame around the flag or removes it on request.
 * The flag follows the language number given at construction, while the label's text is asked for
 * when the button is built. A tap only calls back with the number; the frame changes through
 * setStateEnabled() alone.
 */
#include "ui/buttons/LanguageSelectButton.h"

#include <array>

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "rules/player/Language.h"

namespace {
constexpr double FLAG_SCALE = 1.45;
// Design units.
constexpr int LABEL_WIDTH = 160;
constexpr Point LABEL{10, 10};  // from the middle of the flag's lower edge
constexpr Point FRAME{-4, -6};
}  // namespace

LanguageSelectButton::LanguageSelectButton(int language, std::optional<Point> position,
                                           Callback touchFunction)
    : TouchButton("", "", position, std::move(touchFunction)), language_(language) {}

const char* LanguageSelectButton::getPraporName(int language) {
  constexpr std::array flags = {"FlagUS", "FlagUA", "FlagGR", "FlagFR",
                                "FlagSP", "FlagBR", "FlagIT", "FlagNR"};
  // A language added without a flag stops the build here, since the lookup below needs one entry
  // for each number.
  static_assert(flags.size() == LANGUAGE_COUNT);
  // Numbers out of range get the first flag: both -1 and 8 give "FlagUS".
  return language >= 0 && language < LANGUAGE_COUNT ? flags[language] : flags[0];
}

void LanguageSelectButton::createButtonBack() {
  const auto flag = ImageUtil::createImage(Application::instance()->menuAtlas, getPraporName(language_),
                                           std::nullopt, FLAG_SCALE, FLAG_SCALE, 0, true);
  darken(flag);
  addChild(flag);
  const auto label =
      TextUtil::createVornTxt(0, 0, Language::getText(Language::TXT_Language), TextUtil::VIVAVIZER_COMMON,
                              TextUtil::TXT_42, Node::Horizontal::center, LABEL_WIDTH);
  label->setPosition(flag->width() / 2 + adaptSize(LABEL.x), flag->height() + adaptSize(LABEL.y));
  addChild(label);
}

void LanguageSelectButton::setStateEnabled(bool selected) {
  // The old frame goes first, so selecting twice leaves one frame.
  if (frame_) std::exchange(frame_, nullptr)->dispose();
  if (!selected) return;
  frame_ = ImageUtil::createStaticMovie("choiceLanguageFrame", Application::instance()->menuAnimLib, FRAME);
  addChild(frame_);
}
