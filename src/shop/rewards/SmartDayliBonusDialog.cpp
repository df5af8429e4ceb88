/*
 * Draws today's prize once, shows it among the seven days and pays it when its cell is unwrapped.
 * build() fixes the day and the prize, createDays() hands that same prize to today's cell, and the
 * cell's callback leads through onRevealed() and the OwedPrize to addBonuses(). Leaving the window
 * or destroying the dialog takes the same last step earlier, without the sound and the flight.
 */
#include "shop/rewards/SmartDayliBonusDialog.h"

#include <algorithm>

#include "app/Application.h"
#include "cloud/VornCloud.h"
#include "framework/sound/SoundManager.h"
#include "rules/player/Language.h"
#include "shop/DialogCounter.h"
#include "shop/rewards/OneDayElementView.h"
#include "shop/rewards/OwedPrize.h"
#include "ui/buttons/ButtonUtil.h"

namespace {

constexpr int DAYS = SmartDailyBonusConfig::DAYS;
constexpr const char* LOG_TYPE = "SmDaBo";
constexpr double OK_WAIT = 1;  // seconds

// Design units. The back movie draws the way between the days.
constexpr int WIDTH = 1535, HEIGHT = 1228, TITLE_Y = -45, TITLE_WIDTH = 664;
constexpr std::array<Point, DAYS> PLACES = {
    {{190, 490}, {240, 870}, {530, 870}, {680, 490}, {860, 870}, {1020, 490}, {1290, 804}}};
constexpr double DAY_SCALE = 1.1;
constexpr Point DESCRIPTION{768, 1036}, OK{676, 1130};
constexpr int DESCRIPTION_SIZE = 56, DESCRIPTION_WIDTH = 1380;

}  // namespace

void SmartDayliBonusDialog::build() {
  BaseDialog::build();
  // Keeps draw() and PLACES in range: an index of 0 counts as day 1, one of 9 as day 7.
  today_ = std::clamp(appData()->smartDailyBonusIndex, 1, DAYS);
  prize_ = SmartDailyBonusConfig::draw(today_);
  owed_ = make<OwedPrize>(bind(this, &SmartDayliBonusDialog::addBonuses));
  counter_ = DialogCounter::borrow();
  dropIn("smartD_B", WIDTH, HEIGHT);
}

void SmartDayliBonusDialog::dialogAppearanceEnd() {
  BaseDialog::dialogAppearanceEnd();
  addText(DESCRIPTION, Language::getText(Language::SMART_DAYLI_DESCRIPT), DESCRIPTION_SIZE,
          DESCRIPTION_WIDTH);
  addRoundButton(ButtonUtil::BTN_TONE_GREEN, ButtonUtil::ICON_TONE_OK, OK,
                 bind(this, &SmartDayliBonusDialog::onClose));
  // The buttons do not wait for the unwrapping; destroy() pays if the player closes first.
  addDelayedCall(mainClock(), OK_WAIT, bind(this, &SmartDayliBonusDialog::initButtonsShow));
  setIsAllEnabled(true);
  createDays();
  openMarkizAnimation("ui_markiz_d_b_options_anim");
  createTitle(Language::SMART_DAYLI_TITLE, "", TITLE_Y, TITLE_WIDTH);  // its ribbon hangs on the awning
}

void SmartDayliBonusDialog::createDays() {
  for (int day = 1; day <= DAYS; ++day) {
    // Days 1 to 6 have one prize each, so drawing a past day again gives the same one. Day 7 has
    // several but is never past, since today_ is at most 7. Today's cell must get prize_, because
    // a new draw could show something other than what is paid.
    const auto cell =
        day < today_    ? make<OneDayElementView>(day, SmartDailyBonusConfig::draw(day))
        : day == today_ ? make<OneDayElementView>(day, prize_, bind(this, &SmartDayliBonusDialog::onRevealed))
                        : make<OneDayElementView>(day, std::nullopt);
    setStartTarnsform(*cell->content, PLACES[day - 1].x, PLACES[day - 1].y, DAY_SCALE, DAY_SCALE);
    panel_->addChild(cell->content);
    days_.push_back(cell);
  }
}

void SmartDayliBonusDialog::onRevealed() {
  if (owed_->isPaid()) return;
  app()->snd->playSound(SoundManager::SND_BuyS);
  // The flight has to be prepared before pay(), which counts the counter up through addBonuses().
  if (prize_.kind == Goods::diamonds) DialogCounter::prepareFlight(*panel_, PLACES[today_ - 1]);
  owed_->pay();
}

void SmartDayliBonusDialog::addBonuses() {
  if (prize_.kind == Goods::diamonds) {
    // Only the log entry depends on the cloud being created; the diamonds are added either way.
    if (cloud()->isCloudCreated()) Goods::logReward("diamond", prize_.count, LOG_TYPE);
    DialogCounter::countUp(prize_.count);
    cloud()->addDiamondsToUser(prize_.count);
  } else {
    Goods::logReward(Goods::KINDS[prize_.kind].item, prize_.count, LOG_TYPE);
    Goods::stockOf(prize_.kind) += prize_.count;
  }
  appData()->write();
}

void SmartDayliBonusDialog::destroy() {
  // Does nothing if the prize is already paid. It comes before the counter is destroyed, because
  // paying diamonds counts up.
  owed_->pay();
  counter_->destroy();
  for (const auto& day : std::exchange(days_, {})) day->destroy();
  BaseDialog::destroy();
}
