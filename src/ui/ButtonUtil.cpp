/*
 * Builds buttons from design-unit positions, which are scaled to the device on the way into each
 * constructor. The text variant makes its label first and then goes through the display-object
 * variant. Colours, flags and sizes are handed on as given.
 */
#include "ui/ButtonUtil.h"

#include "framework/DeviceAdapt.h"
#include "framework/TextUtil.h"
#include "ui/TwoDisplaysButton.h"
#include "ui/TwoPathTouchButton.h"

namespace {

// An absent position stays absent and is not turned into (0, 0).
ButtonUtil::Place scaled(const ButtonUtil::Place& design) {
  if (!design) return design;
  return Point{DeviceAdapt::adaptSize(design->x), DeviceAdapt::adaptSize(design->y)};
}

}  // namespace

Ref<TwoPathTouchButton> ButtonUtil::createButtonTwoSide(const std::string& back, const std::string& icon,
                                                        Place position, Callback callback, Colour plate,
                                                        bool mirroredIcon, double scale, bool withPlate,
                                                        const Ref<Atlas>& atlas) {
  return make<TwoPathTouchButton>(back, icon, scaled(position), std::move(callback), plate, mirroredIcon,
                                  scale, withPlate, atlas);
}

Ref<TwoDisplaysButton> ButtonUtil::createDisplayObjectsButton(const Ref<Node>& back, const Ref<Node>& front,
                                                              Place position, Callback callback, bool tint) {
  return make<TwoDisplaysButton>(back, front, scaled(position), std::move(callback), tint);
}

Ref<TwoDisplaysButton> ButtonUtil::createDisplayTextButton(const Ref<Node>& back, const std::string& text,
                                                           Place position, Callback callback, int textSize,
                                                           int maxWidth, Colour textColor, bool tint) {
  const auto label = TextUtil::createTxt(0, 0, text, TextUtil::VIVAVIZER_COMMON, textSize, Align::center,
                                         maxWidth, textColor);
  label->alignPivot();
  // The position goes on unscaled because the called method scales it; doing it here too would
  // scale it twice.
  return createDisplayObjectsButton(back, label, position, std::move(callback), tint);
}
