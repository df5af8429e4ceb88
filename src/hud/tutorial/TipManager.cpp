#include "hud/tutorial/TipManager.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "app/Main.h"
#include "app/screens/Screen.h"
#include "cloud/VornCloud.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "hud/tutorial/TipHandView.h"
#include "hud/tutorial/TipShadow.h"
#include "hud/tutorial/TipView.h"
#include "platform/display/Tween.h"
#include "play/GameLocation.h"
#include "rules/player/AppData.h"
#include "rules/player/Language.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TwoDisplaysButton.h"

namespace {

constexpr double DEFAULT_DELAY = 0.5;
constexpr double BLINK_DELAY = 1.5, BLINK_TIME = 0.5, BLINK_ALPHA = 0.3;
// The skip button: its distance from the sides, the top and the bottom; how it slides in.
constexpr double SKIP_SIDE = 40, SKIP_TOP = 190, SKIP_BOTTOM = 400, SKIP_SLIDE = 100, SKIP_TIME = 0.3;
constexpr int SKIP_TEXT_WIDTH = 244;

void release(Ref<Node>& part) {
  if (!part) return;
  mainClock().removeTweens(part);
  std::exchange(part, nullptr)->dispose();
}

template <class Part>
void release(Ref<Part>& part) {
  if (part) std::exchange(part, nullptr)->destroy();
}

}  // namespace

void TipManager::build() { _target = TipPart::layer(); }

void TipManager::showTip(const Ref<TipData>& tip) {
  _tipData = tip;
  if (tip->shouldShadow) {
    _tipShadow = make<TipShadow>(tip);
    _tipShadow->create();
    _tipShadow->hide();
  }
  if (tip->isBigButton) createBigButton();
  if (tip->disabledHints && loc()) loc()->stopHintAnimation();
  if (tip->isCanSkip) createSkipButton();
  _bigImage = _target->addChild(ImageUtil::createSquare("brownSquare", 0, 0, Main::stageWidth,
                                                        Main::stageHeight, false, nullptr, true));
  _bigImage->setAlpha(0);

  _isCanPlayNow = false;
  if (tip->delay <= 0) tip->delay = DEFAULT_DELAY;
  addDelayedCall(mainClock(), tip->delay, bind(this, &TipManager::onDelayEnded));
  isTip = true;
}

void TipManager::onDelayEnded() {
  if (_tipShadow) _tipShadow->show();
  _tipView = make<TipView>(_tipData);
  _tipView->create();
  _tipHandView = make<TipHandView>(_tipData);
  _tipHandView->create();
  release(_bigImage);
  _isCanPlayNow = true;
}

bool TipManager::isShaded(Cell cell) const {
  if (!_tipShadow || _tipData->enableTapping) return false;
  return !_tipData->ablePoints.empty() && std::ranges::count(_tipData->ablePoints, cell) == 0;
}

void TipManager::createBigButton() {
  _bigButton = _target->addChild(ButtonUtil::createStageButton(bind(this, &TipManager::onBigButton)));
  _tapTxt = _target->addChild(TextUtil::createTxtCentred({}, Language::getText(Language::TXT_Tap),
                                                         TextUtil::VIVAVIZER_COMMON, TextUtil::TXT_52));
  _tapTxt->setPosition(Main::stageWidth / 2,
                       Main::stageHeight - adaptSize(_tipData->tapOffset) - _tapTxt->height());
  _tapTxt->setVisible(false);
  addDelayedCall(mainClock(), BLINK_DELAY, bind(this, &TipManager::blink));
}

void TipManager::blink() {
  _tapTxt->setVisible(true);
  const auto back =
      make<Tween>(_tapTxt, BLINK_TIME)->to(Prop::alpha, 1)->onEnd(bind(this, &TipManager::blink));
  mainClock().add(make<Tween>(_tapTxt, BLINK_TIME)->to(Prop::alpha, BLINK_ALPHA)->then(back));
}

void TipManager::createSkipButton() {
  const auto face = ImageUtil::createStaticMovie("BuyGBtnBig", app()->menuAnimLib, {}, true);
  _skipButton = _target->addChild(ButtonUtil::createDisplayTextButton(
      face, Language::getText(Language::SKIP_TIPS), {}, bind(this, &TipManager::onSkip), TextUtil::TXT_40,
      SKIP_TEXT_WIDTH));
  _skipButton->alignPivot(Align::left, Node::Vertical::top);
  const std::string& corner = _tipData->SkipPos;
  const double x = corner.ends_with('L') ? adaptSize(SKIP_SIDE)
                                         : Main::stageWidth - _skipButton->width() - adaptSize(SKIP_SIDE);
  const double y = corner.starts_with('T') ? adaptSize(SKIP_TOP) : Main::stageHeight - adaptSize(SKIP_BOTTOM);
  _skipButton->setPosition(x, y - adaptSize(SKIP_SLIDE));
  _skipButton->setAlpha(0);
  mainClock().add(make<Tween>(_skipButton, SKIP_TIME)->to(Prop::y, y)->to(Prop::alpha, 1));
}

void TipManager::onSkip() {
  if (!isTip) return;
  app()->skipTips = true;
  if (appData()->maxDoneLevel() == 0)
    VornCloud::logEvent(Value::object({{"name", "onTipSkipped"},
                                       {"screen", currentScreen() ? currentScreen()->name : "init"},
                                       {"levelNum", appData()->levelNum},
                                       {"doneMoveCount", loc() ? loc()->doneMoveCount() : 0}}));
  if (_tipShadow) TipShadow::onTipsSkipped();
  app()->destroyCurrentTip();
}

void TipManager::onBigButton() {
  if (isTip && _isCanPlayNow) app()->destroyCurrentTip();
}

void TipManager::destroyTip() {
  const bool hadNoHints = disabledHint();
  takeDown();
  if (hadNoHints && loc()) loc()->startHintTimer();
}

void TipManager::destroy() {
  takeDown();
  Controller::destroy();
}

// Also during the delay: the choices of a booster lie above the blocker.
void TipManager::takeDown() {
  removeAllDelayedCalls();
  release(_tipShadow);
  release(_tipView);
  release(_tipHandView);
  for (auto* part : {&_skipButton, &_bigButton, &_tapTxt, &_bigImage}) release(*part);
  _tipData = nullptr;
  isTip = false;
  _isCanPlayNow = true;
}
