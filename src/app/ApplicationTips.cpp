// The application's three small duties: the next tutorial tip, the daily bonus, the warning that
// progress could not be saved.
#include "app/Application.h"
#include "app/screens/Screen.h"
#include "app/screens/ScreenManager.h"
#include "basics/TimeUtils.h"
#include "cloud/VornCloud.h"
#include "hud/tutorial/TipFactory.h"
#include "hud/tutorial/TipManager.h"
#include "platform/data/Calendar.h"
#include "play/GameLocation.h"
#include "play/LevelBase.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/AppData.h"
#include "ui/dialogs/CantSavePopup.h"

namespace {
// The bonus index runs from 1 to this value and then starts again at 1.
constexpr int LAST_BONUS_DAY = 7;
}

void Application::resetTips() {
  // The member is already null when destroy() runs, so code called from there finds no current
  // tip.
  if (const auto shown = std::exchange(tipManager, nullptr)) shown->destroy();
  _tipNum = 1;
  skipTips = false;
}

// Shows tip _tipNum of the level if its moment has come; -1 stands for the level in
// data->levelNum. Inside a level the move count must match exactly: a tip with moveNum 2 appears
// only if this is called while _moveCount is 2.
void Application::checkOnTip(int levelNum) {
  if (skipTips || (tipManager && tipManager->isTip)) return;
  const auto tip = getTipDataByLevel(levelNum == -1 ? data->levelNum : levelNum);
  if (!tip) return;
  const auto level = GameLocation::instance();
  if (level && level->_level && level->_level->_moveCount != tip->moveNum) return;
  createTip(tip);
}

void Application::createTip(const Ref<TipData>& tip) {
  tipManager = make<TipManager>();
  tipManager->showTip(tip);
  const auto level = GameLocation::instance();
  // Restarts the hint animation so that it runs along with the new tip, unless the tip forbids
  // hints or no level is open.
  if (tipManager->disabledHint() || !level) return;
  level->stopHintAnimation();
  level->showHint();
}

Ref<TipData> Application::getTipDataByLevel(int levelNum) const {
  return TipFactory::getTipDataByLevelNumAndTipNum(levelNum, _tipNum);
}

void Application::destroyCurrentTip() {
  if (tipManager) tipManager->destroyTip();
  // Closing tip 1 makes tip 2 the candidate. If its move has not come yet, checkOnTip() shows
  // nothing, and a later call picks it up.
  ++_tipNum;
  checkOnTip();
}

// Moves on to the next number without opening that tip, unlike destroyCurrentTip().
void Application::simplyDeleteTip() {
  if (!tipManager) return;
  tipManager->destroyTip();
  ++_tipNum;
}

void Application::checkOnDeleteTip() {
  if (tipManager && tipManager->isTip) destroyCurrentTip();
}

void Application::getParseDateForSmDaBo() { parseDateSmDaBo = now(); }

// Compares the day of the last bonus with the time noted in parseDateSmDaBo. The same day gives
// nothing, the next day continues the series, and a longer gap restarts it.
bool Application::checkOnSmartDailyBonus() {
  if (data->maxDoneLevel() < GamePlayConfig::SMART_DAILY_BONUS_FROM_LEVEL || !parseDateSmDaBo) return false;
  const auto cloud = VornCloud::instance();
  cloud->saveLockalData();
  const int days = TimeUtils::getDaysBetween(cloud->lastSmartDailyBonusDate, *parseDateSmDaBo);
  if (days == 0) return false;
  const bool goesOn = days == 1 && data->smartDailyBonusIndex < LAST_BONUS_DAY;
  // With index 3, a gap of one day gives 4 and a gap of three days gives 1; with index 7, the next
  // day gives 1 as well.
  data->smartDailyBonusIndex = goesOn ? data->smartDailyBonusIndex + 1 : 1;
  // Makes the bonus count as taken: another call with the same parseDateSmDaBo finds 0 days.
  cloud->lastSmartDailyBonusDate = *parseDateSmDaBo;
  cloud->saveLockalData();
  data->write();
  return true;
}

bool Application::showCantSaveDialog() {
  // warningNoSave is reset by initialize(), so the player is warned at most once per run.
  if (warningNoSave || !(data->notFlushed || VornCloud::instance()->hasSaveFailed())) return false;
  warningNoSave = true;
  screenManager->currentScreen->addDialog(make<CantSavePopup>());
  return true;
}
