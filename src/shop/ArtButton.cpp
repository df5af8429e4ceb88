/*
 * Builds a text button over a static movie taken from the application's menu library.
 */
#include "shop/ArtButton.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TwoDisplaysButton.h"

Ref<TouchButton> ArtButton::create(const std::string& label, Point place, double scale,
                                   Callback onPressed) const {
  const auto back =
      ImageUtil::createStaticMovie(art, Application::instance()->menuAnimLib, std::nullopt, true);
  // The label is laid out at the origin; place() then moves and scales the whole button, so both
  // belong together.
  const auto button = ButtonUtil::createDisplayTextButton(back, label, Point{0, 0}, std::move(onPressed),
                                                          labelSize, labelWidth);
  ButtonUtil::place(*button, place, scale);
  return button;
}
