/*
 * Splits the button into three layers, from bottom to top the plate, the back and the icon. The
 * base's build() calls the steps here in its fixed order, with the layers first, so the later
 * steps find them ready. backScale_ applies to the plate and the back and leaves the icon at its
 * own size.
 */
#include "ui/buttons/TwoPathTouchButton.h"

#include "app/Application.h"
#include "framework/ImageUtil.h"

namespace {
// Design units.
constexpr double HALF_ICONS_END = 100;
constexpr Point PLATE{-8, -4};
constexpr double PLATE_SIZE = 200;
}  // namespace

TwoPathTouchButton::TwoPathTouchButton(std::string backTextureName, std::string innerTextureName,
                                       std::optional<Point> position, Callback touchFunction,
                                       Colour plateColour, bool mirroredIcon, double backScale,
                                       bool withPlate, Ref<Atlas> atlas)
    : TouchButton(std::move(backTextureName), std::move(innerTextureName), position, std::move(touchFunction),
                  std::move(atlas)),
      plateColour_(plateColour),
      mirroredIcon_(mirroredIcon),
      backScale_(backScale),
      withPlate_(withPlate) {}

void TwoPathTouchButton::build() {
  // The base would fill an empty atlas with the common one, so the menu atlas has to be chosen
  // before it runs.
  if (!atlas_) atlas_ = Application::instance()->menuAtlas;
  TouchButton::build();
}

void TwoPathTouchButton::onSetupLayers() {
  for (Ref<Container>* layer : {&buttonContBack_, &buttonContMiddle_, &buttonContIcon_}) {
    *layer = make<Container>();
    addChild(*layer);
  }
  buttonContBack_->setScale(backScale_);
  buttonContMiddle_->setScale(backScale_);
}

void TwoPathTouchButton::createButtonBack() {
  const auto back = ImageUtil::createTwoVertImages(atlas_, backTextureName_, std::nullopt, 1, 1, 0, true);
  darken(back);
  buttonContMiddle_->addChild(back);
}

void TwoPathTouchButton::createInButtonContent() {
  if (innerTextureName_.empty()) return;
  Ref<Node> icon;
  if (mirroredIcon_) {
    const auto both = ImageUtil::createMeshBatch();
    both->add(*ImageUtil::createImage(atlas_, innerTextureName_));
    // A scale of -1 draws this half leftwards from HALF_ICONS_END: with halves 50 wide, the first
    // covers 0 to 50 and this one 50 to 100.
    both->add(*ImageUtil::createImage(atlas_, innerTextureName_, Point{HALF_ICONS_END, 0}, -1));
    icon = both;
  } else {
    icon = ImageUtil::createImage(atlas_, innerTextureName_, std::nullopt, 1, 1, 0, true);
  }
  darken(icon);
  // The layer is measured and not the picture in it, so that backScale_ counts in the centring.
  icon->setPosition((buttonContMiddle_->width() - icon->width()) / 2,
                    (buttonContMiddle_->height() - icon->height()) / 2);
  buttonContIcon_->addChild(icon);
}

void TwoPathTouchButton::additionAct() {
  // The plate reaches out beyond the back's top-left corner; added before the placement, it would
  // enlarge the bounds and shift the button.
  if (!withPlate_) return;
  const auto plate =
      ImageUtil::createTwoVertImages(atlas_, "btn_bg_e", PLATE, 1, 1, 0, true,
                                     plateColour_ == 0xFFFFFF ? -1 : static_cast<int>(plateColour_));
  plate->setWidth(adaptSize(PLATE_SIZE));
  plate->setHeight(adaptSize(PLATE_SIZE));
  buttonContBack_->addChild(plate);
}
