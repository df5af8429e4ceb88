/*
 * Turns design units into device units and passes the other arguments to the constructor of the
 * wanted button. Picture, movie and text buttons get just their position scaled; shape buttons get
 * a whole scaled rectangle. The stage and display-text makers build on other makers here, and
 * place adjusts a button that already exists.
 */
#include "ui/buttons/ButtonUtil.h"

#include "app/Application.h"
#include "app/Main.h"
#include "framework/text/TextUtil.h"
#include "rules/levels/GamePlayConfig.h"
#include "ui/buttons/AnimTouchButton.h"
#include "ui/buttons/BonusButton.h"
#include "ui/buttons/DisplObjTouchButton.h"
#include "ui/buttons/LanguageSelectButton.h"
#include "ui/buttons/MediaButton.h"
#include "ui/buttons/TextMeshButton.h"
#include "ui/buttons/TextShapeButton.h"
#include "ui/buttons/TwoDisplaysButton.h"

namespace {

// Design units.
constexpr double EDITOR_HEIGHT = 60, SQUARE = 50;
// Handed on unscaled, like EDITOR_HEIGHT, while SQUARE is scaled in this file.
constexpr int EDITOR_TEXT = 44;

// An absent position stays absent; otherwise both coordinates are scaled. A plain Point also lands
// here, by converting to Place.
ButtonUtil::Place scaled(const ButtonUtil::Place& design) {
  if (!design) return design;
  return Point{DeviceAdapt::adaptSize(design->x), DeviceAdapt::adaptSize(design->y)};
}

// For shape buttons, which take position and size as one rectangle already in device units.
Rect scaled(Point corner, double width, double height) {
  return {DeviceAdapt::adaptSize(corner.x), DeviceAdapt::adaptSize(corner.y), DeviceAdapt::adaptSize(width),
          DeviceAdapt::adaptSize(height)};
}

}  // namespace

void ButtonUtil::place(Node& button, Point corner, double scale) {
  button.setScale(scale);
  // Expects a button made at (0, 0), whose x() is then the distance from its left edge to its
  // pivot. With x() at 50, a scale of 0.5 and an adapted corner of 200, the new x is 225; the
  // scaled left edge lies 25 before it, at 200. A second call would take the moved position for
  // that distance.
  button.setPosition(DeviceAdapt::adaptSize(corner.x) + button.x() * scale,
                     DeviceAdapt::adaptSize(corner.y) + button.y() * scale);
}

Ref<TouchButton> ButtonUtil::createButton(const std::string& back, const std::string& icon, Place position,
                                          Callback callback, const Ref<Atlas>& atlas) {
  return make<TouchButton>(back, icon, scaled(position), std::move(callback), atlas);
}

Ref<TouchButton> ButtonUtil::createStageButton(Callback callback) {
  const auto button = createButton("blackBack", "", {}, std::move(callback));
  // The size is read from the stage once, here; the button does not follow a later change.
  button->setWidth(Main::stageWidth);
  button->setHeight(Main::stageHeight);
  // The picture is hidden by alpha alone; the visible flag is left untouched.
  button->setAlpha(0);
  return button;
}

Ref<TwoPathTouchButton> ButtonUtil::createButtonTwoSide(const std::string& back, const std::string& icon,
                                                        Place position, Callback callback, Colour plate,
                                                        bool mirroredIcon, double scale, bool withPlate,
                                                        const Ref<Atlas>& atlas) {
  // The scale is a factor and not a length, so it is not adapted to the device.
  return make<TwoPathTouchButton>(back, icon, scaled(position), std::move(callback), plate, mirroredIcon,
                                  scale, withPlate, atlas);
}

Ref<MediaButton> ButtonUtil::createMediaButton(const std::string& back, const std::string& icon,
                                               Place position, Callback callback, Colour plate,
                                               bool mirroredIcon, double scale, bool withPlate) {
  return make<MediaButton>(back, icon, scaled(position), std::move(callback), plate, mirroredIcon, scale,
                           withPlate);
}

Ref<BonusButton> ButtonUtil::createBonusButton(const std::string& icon, Place position, bool available,
                                               Callback callback) {
  // With available false the button does not keep the callback passed here.
  return make<BonusButton>(icon, scaled(position), available, std::move(callback));
}

Ref<LanguageSelectButton> ButtonUtil::createLanguageBtn(int language, Place position, Callback callback) {
  return make<LanguageSelectButton>(language, scaled(position), std::move(callback));
}

Ref<AnimTouchButton> ButtonUtil::createAnimatedbutton(const std::string& appearMovie,
                                                      const std::string& hideMovie, Place position,
                                                      Callback callback, const Ref<Clock>& clock,
                                                      const Ref<LibraryBrisel>& library) {
  // The clock has to be given, since the button adds its movies to it; the library may be null.
  return make<AnimTouchButton>(appearMovie, hideMovie, scaled(position), std::move(callback), clock, library);
}

Ref<DisplObjTouchButton> ButtonUtil::createDisplObjButton(const Ref<Node>& back, const std::string& icon,
                                                          Place position, Callback callback,
                                                          const Ref<Atlas>& atlas, bool tint, int btnId) {
  return make<DisplObjTouchButton>(back, icon, scaled(position), std::move(callback), atlas, tint, btnId);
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
  // The position goes on unscaled in both calls, since createDisplayObjectsButton scales it;
  // scaling here as well would apply it twice.
  if (tint) return createDisplayObjectsButton(back, label, position, std::move(callback));
  // Being squashed ends at scale 1: the label keeps its own, which may be narrower.
  const auto front = make<Container>();
  // If the label has a scale of 0.8, a reset to 1 reaches only the container and the label stays
  // at 0.8.
  front->addChild(label);
  return createDisplayObjectsButton(back, front, position, std::move(callback), false);
}

Ref<TextButton> ButtonUtil::createTextButton(const std::string& back, const std::string& text, Point position,
                                             Callback callback, double width, double height, int textSize,
                                             const Ref<Atlas>& atlas, bool squeeze) {
  // Only the position is scaled here. Width, height and text size go on in design units, so a -1
  // for none arrives unchanged.
  return make<TextButton>(back, scaled(position), text, std::move(callback), width, height, textSize, atlas,
                          GamePlayConfig::WHITE_TEXT_COLOR, squeeze);
}

Ref<TextMeshButton> ButtonUtil::createTextMeshButton(const Ref<Node>& back, const std::string& text,
                                                     Place position, Callback callback, int textSize,
                                                     bool squeeze, int maxTextWidth) {
  return make<TextMeshButton>(back, scaled(position), text, std::move(callback), textSize,
                              GamePlayConfig::WHITE_TEXT_COLOR, squeeze, maxTextWidth);
}

Ref<TextButton> ButtonUtil::createForEditorButton(const std::string& text, Point position, Callback callback,
                                                  bool black, double width, Colour labelColour) {
  // Colour 0 stands for none given: it becomes white on the black back and goes on as 0 otherwise.
  // Another colour is kept on both backs.
  if (black && labelColour == 0) labelColour = GamePlayConfig::WHITE_TEXT_COLOR;
  return make<TextButton>(black ? "match1Back" : "marshmallow", scaled(position), text, std::move(callback),
                          width, EDITOR_HEIGHT, EDITOR_TEXT, Application::instance()->commonAtlas,
                          labelColour);
}

Ref<TextShapeButton> ButtonUtil::createSquareTxtButton(Point position, const std::string& text,
                                                       Callback callback, int textSize) {
  // A corner at (10, 20) gives a rectangle of 50 by 50 from there, with all four numbers adapted.
  return make<TextShapeButton>(scaled(position, SQUARE, SQUARE), text, std::move(callback), textSize,
                               ShapeButton::BTN_DARK);
}

Ref<ShapeButton> ButtonUtil::createShapeButton(Point position, double width, double height,
                                               Callback callback) {
  // The same dark style as the square text button, but without a text and with a free size.
  return make<ShapeButton>(scaled(position, width, height), std::move(callback), ShapeButton::BTN_DARK);
}
