/*
 * Launches a burst of diamonds from the point stored in the application and reports to the current
 * counter once the last one has landed. A burst starts a one-shot flash movie and several flying
 * coins, which share one in-the-air count. The flash and the coins end independently of each
 * other, and only the coins decide when the amount is shown.
 */
#include "ui/currency/CoinFly.h"

#include "animation/Movie.h"
#include "app/AppLayers.h"
#include "app/Application.h"
#include "basics/MMath.h"
#include "framework/ImageUtil.h"
#include "ui/currency/CurrencyAddMenu.h"
#include "ui/currency/EffectFlyingCoin.h"

namespace {
// Design units.
constexpr Point DIAMOND{61, 68};  // in a counter
constexpr double SPREAD = 30;
constexpr int MANY = 5, MOST_COINS = 10;
}  // namespace

void CoinFly::build() {
  createContent(appLayers()->superDialog, Point{0, 0});
  // The target is the diamond inside a counter at its usual place: 1034 + 61 = 1095 and 40 + 68 =
  // 108 design units, then adapted to the stage.
  destPoint_ = {adaptSize(CurrencyAddMenu::PLACE.x + DIAMOND.x),
                adaptSize(CurrencyAddMenu::PLACE.y + DIAMOND.y)};
  movie_ = ImageUtil::createOnePlayMovie("addCoinsAnimEff", app()->menuAnimLib, std::nullopt, false,
                                         bind(this, &CoinFly::onFlashEnded));
}

// The application's pointStartCoins must be set, as it is dereferenced without a test; the counter
// checks it before calling.
void CoinFly::startAnimate(int coin) {
  difCoins_ = coin;
  const Point start = content->stageToLocal(*app()->pointStartCoins);
  // Small amounts fly one coin more than they are worth, larger ones a fixed number: 1 gives 2
  // coins, 4 gives 5, and 5 or 500 gives 10.
  const int coins = coin < MANY ? coin + 1 : MOST_COINS;
  for (int i = 0; i < coins; ++i)
    startCoin({start.x + adaptSize(MMath::randomInt(-SPREAD, SPREAD)),
               start.y + adaptSize(MMath::randomInt(-SPREAD, SPREAD))});
  movie_->setPosition(start.x, start.y);
  movie_->setVisible(true);
  movie_->goTo(0).playOnce();
  mainClock().add(movie_);
  content->addChild(movie_);
}

void CoinFly::startCoin(Point from) {
  const auto coin = make<EffectFlyingCoin>(from, destPoint_, content);
  coin->removeEvent.addListener(bind(this, &CoinFly::onCoinArrived));
  coin->init();
  effContain_.push_back(coin);
  ++particleCounter_;
}

void CoinFly::onCoinArrived() {
  if (--particleCounter_ > 0) return;
  app()->pointStartCoins.reset();
  effContain_.clear();
  if (const auto counter = app()->currencyCount) counter->effAfterCoinFly(difCoins_);
}

// The movie is rewound and taken off the clock and the stage but not freed, since the next burst
// plays it again.
void CoinFly::onFlashEnded() {
  movie_->leaveClock();
  movie_->goTo(0);
  movie_->setVisible(false);
  movie_->removeFromParent();
}

void CoinFly::destroy() {
  for (const auto& coin : std::exchange(effContain_, {})) coin->destroy();
  freeMovieOC(std::exchange(movie_, nullptr));
  View::destroy();
}
