/*
 * Lays out the rows of the settings from top to bottom and fills them with labels and buttons.
 * build() first finds out which optional rows apply, spreads the height that is left evenly
 * between the rows, and then creates them in order. Texts and the flag are read once during the
 * build, so a change of language or account needs a new object. Presses go straight to the
 * handlers given by the owner.
 */
#include "shop/settings/SettingsControls.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "cloud/VornCloud.h"
#include "framework/ImageUtil.h"
#include "services/KVMobileUtils.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/LanguageSelectButton.h"
#include "ui/buttons/SoundsIndicators.h"
#include "ui/buttons/TwoDisplaysButton.h"
#include "ui/buttons/TwoPathTouchButton.h"
#include "ui/faces/FB_ConnectButton.h"
#include "ui/faces/RemoveADSBtn.h"

namespace {

// Design units.
constexpr int BELOW_AWNING = 255, BOTTOM_MARGIN = 30, COLUMN_STEP = 290;
constexpr int BUTTON_WIDTH = 184, BUTTON_HEIGHT = 190;
constexpr int LABEL_SIZE = 48, LABEL_WIDTH = 270, ONE_LINE = 66, TWO_LINES = 122;
constexpr int TOP_ROW = ONE_LINE + BUTTON_HEIGHT, SOCIAL_ROW = 150, LOWER_ROW = TWO_LINES + BUTTON_HEIGHT,
              ADS_ROW = 170;
constexpr double CLEAR_SCALE = 0.8;
constexpr Colour PLATE = 0xF5CE91;

}  // namespace

// Turns false after a purchase, so the owner can ask again to learn whether the row has become
// outdated.
bool SettingsControls::offersRemoveAds() { return KVMobileUtils::hasAds() && !cloud()->wasAnyPurchase(); }

void SettingsControls::build() {
  createContent();
  const bool hasSocial = VornCloud::isSocialAvailable(), hasAds = offersRemoveAds();
  const int used = TOP_ROW + hasSocial * SOCIAL_ROW + LOWER_ROW + hasAds * ADS_ROW;
  // Two rows are fixed, and there is a gap above each row and one below the last, hence 3 plus the
  // optional rows. With a height of 1346 and both options, used is 888, which leaves 173 for 5
  // gaps of 34.
  const int gap = (height_ - BELOW_AWNING - BOTTOM_MARGIN - used) / (3 + hasSocial + hasAds);
  int y = BELOW_AWNING;
  // Returns the top of the next row and moves y to its end. In the example the first call gives
  // 289 and leaves y at 545. Each call moves y, so the rows must be asked for in the order in
  // which they appear.
  const auto nextRow = [&](int height) { return std::exchange(y, y + gap + height) + gap; };

  createTopRow(nextRow(TOP_ROW));
  if (hasSocial)
    addWideButton(FB_ConnectButton::back(), make<FB_ConnectButton>(), nextRow(SOCIAL_ROW), on_.social);
  createLowerRow(nextRow(LOWER_ROW));
  if (hasAds)
    removeAdsButton =
        addWideButton("RemoveAdsBtn_stat", make<RemoveADSBtn>(), nextRow(ADS_ROW), on_.removeAds);
}

void SettingsControls::createTopRow(double y) {
  // Puts a label in a column counted from the middle and returns the upper left corner of the
  // button under it. With a width of 1008, column -1 is centred at 214 and its button starts at
  // 122.
  const auto under = [&](int column, const char* label) {
    const double x = width_ / 2 + column * COLUMN_STEP;
    addLabel(x, y, label);
    return Point{x - BUTTON_WIDTH / 2, y + ONE_LINE};
  };
  content->addChild(ButtonUtil::createButtonTwoSide(ButtonUtil::BTN_TONE_BLUE,
                                                    LanguageSelectButton::getPraporName(Language::current),
                                                    under(-1, Language::TXT_Language), on_.language, PLATE));
  const Point sound = under(0, Language::TXT_SOUND), music = under(1, Language::TXT_MUSIC);
  sounds_ = make<SoundsIndicators>(content, sound, music);
}

void SettingsControls::createLowerRow(double y) {
  struct Control {
    const char *label, *tone, *icon;
    Callback onPressed;
    double scale = 1;
  };
  using B = ButtonUtil;
  std::vector<Control> row;
  if (KVMobileUtils::hasPrivacyPolicy())
    row.push_back({Language::TXT_Privacy, B::BTN_TONE_BLUE, B::ICON_TONE_PRIVACY, on_.privacy});
  row.push_back({Language::TXT_Clear, B::BTN_TONE_RED, B::ICON_TONE_CLEAR, on_.clear, CLEAR_SCALE});
  if (KVMobileUtils::hasSupport())
    row.push_back({Language::TXT_CONTACT, B::BTN_TONE_BLUE, B::ICON_TONE_MAIN, on_.support});

  // Centres the row whatever its length. With a width of 1008, three buttons start at 214 and a
  // single one stands at 504. The row has at least the clear button.
  double x = (width_ - (std::ssize(row) - 1) * COLUMN_STEP) / 2;
  for (const Control& control : row) {
    addLabel(x, y, control.label);
    const auto button = B::createButtonTwoSide(
        control.tone, control.icon, Point{x - BUTTON_WIDTH / 2, y + TWO_LINES}, control.onPressed, PLATE);
    button->setScale(control.scale);
    content->addChild(button);
    x += COLUMN_STEP;
  }
}

Ref<TouchButton> SettingsControls::addWideButton(const char* art, const Ref<View>& face, double y,
                                                 Callback onPressed) {
  const auto back = ImageUtil::createStaticMovie(art, app()->menuAnimLib, std::nullopt, true);
  const auto button =
      ButtonUtil::createDisplayObjectsButton(back, face->content, Point{0, y}, std::move(onPressed));
  // The x is set apart from the y, and has to be converted from design units here.
  button->setX(adaptSize(width_ / 2));
  content->addChild(button);
  // The button is given only the content of the face, so the view itself is kept for destroy().
  faces_.push_back(face);
  return button;
}

void SettingsControls::addLabel(double x, double y, const char* key) {
  content->addChild(TextUtil::createLabel({x, y}, Language::getText(key), LABEL_SIZE, LABEL_WIDTH));
}

void SettingsControls::destroy() {
  // The fields are emptied before their objects are destroyed, so a repeated call does not destroy
  // them twice.
  if (sounds_) std::exchange(sounds_, nullptr)->destroy();
  for (const auto& face : std::exchange(faces_, {})) face->destroy();
  View::destroy();
}
