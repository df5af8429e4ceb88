/*
 * Builds an offer with a picture, a count, a price button and a refusal, then reports the choice
 * through EVENT_Yes or EVENT_No. Both buttons run through answer, which sends one event and then
 * closes the dialog. No diamonds or stocks are touched here.
 */
#include "flow/BuyPreLevelBoosterDialog.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "board/ObjectsCreator.h"
#include "flow/PreLevelBoostersDialog.h"
#include "flow/parts/StartBooster.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/Language.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TwoDisplaysButton.h"
#include "ui/faces/BuyButton.h"

namespace {

// Design units.
constexpr int up_off = 34, titleToDown_off = 40;
constexpr int TEXT_X = 770, TEXT_WIDTH = 560;
constexpr Point PICTURE{210, 210}, COUNT{380, 250};
constexpr int PICTURE_SIZE = 240, COUNT_SIZE = 78;
constexpr int BUTTONS_Y = 444, YES_ABOVE = 32, NO_X = 56, YES_X = 464, NO_WIDTH = 300;

}  // namespace

// Neither argument is used; the picture and the price both follow from _currType.
void BuyPreLevelBoosterDialog::createDialog(const std::string&, bool) {
  panel_->addChild(ImageUtil::createStaticMovie("buyB_back_static", app()->menuAnimLib));
  const auto title = addText({TEXT_X, up_off}, Language::getText(Language::TXT_GetBoost), TextUtil::TXT_64,
                             TEXT_WIDTH, GamePlayConfig::TITLE_ORANGE_TEXT_COLOR);
  const auto text = addText({TEXT_X, 0}, Language::getText(Language::TXT_PrelBoostDescr), TextUtil::TXT_46);
  text->setWrapWidth(adaptSize(TEXT_WIDTH));
  // The text was made at y 0 because its place depends on the finished title: a title that wraps
  // to more lines pushes it down. The pivot goes to the top first, so that y means the upper edge.
  text->alignPivot(Align::center, Node::Vertical::top);
  text->setY(title->y() + title->height() + adaptSize(titleToDown_off));

  const auto picture = panel_->addChild(ObjectsCreator::create(_currType));
  ImageUtil::scaleImage(*picture, PICTURE_SIZE);
  picture->alignPivot();
  picture->setPosition(adaptSize(PICTURE.x), adaptSize(PICTURE.y));
  panel_->addChild(TextUtil::createTxtCentred(COUNT, "+" + std::to_string(StartBooster::PACK),
                                              TextUtil::VIVAVIZER_COMMON_DIGIT, COUNT_SIZE));
  createButtons(BUTTONS_Y);
}

void BuyPreLevelBoosterDialog::createButtons(int posY) {
  panel_->addChild(ButtonUtil::createDisplayTextButton(
      ImageUtil::createStaticMovie("Play3BtnStatic", app()->menuAnimLib, std::nullopt, true),
      Language::getText(Language::Later_TXT), Point(NO_X, posY), bind(this, &BuyPreLevelBoosterDialog::onNo),
      TextUtil::TXT_52, NO_WIDTH));
  // The price button starts at 444 - 32 = 412, a little above the refusal button at 444.
  panel_->addChild(
      make<BuyButton>(PreLevelBoostersDialog::getBoosterCostByType(_currType))
          ->createButton(Point(YES_X, posY - YES_ABOVE), bind(this, &BuyPreLevelBoosterDialog::onYes)));
}

void BuyPreLevelBoosterDialog::answer(const EventSender& event) {
  // A press that takePress turns down sends nothing. The event goes out before startDestroy, so
  // listeners are called before the dialog starts to close.
  if (!takePress()) return;
  event.dispatch();
  startDestroy();
}
