/*
 * Decides when the player may be asked about reminders, and asks. isDue() wants a device that has
 * them, a player not yet registered, a high enough level and a date that has passed. Building the
 * dialog moves that date on, so the question rests for a while whatever the answer.
 */
#include "shop/settings/PushNotificationsDialog.h"

#include "platform/data/Calendar.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/AppData.h"
#include "rules/player/Language.h"
#include "services/KVMobileUtils.h"

bool PushNotificationsDialog::isDue() {
  return KVMobileUtils::hasReminders() && !KVMobileUtils::isRegisteredForNotifications() &&
         appData()->maxDoneLevel() >= GamePlayConfig::PUSH_NOTIF_FROM_LEVEL &&
         appData()->nextPushNotShown() < now();
}

void PushNotificationsDialog::postpone() {
  appData()->setNextPushNotShown(now() + GamePlayConfig::PUSH_NOTIF_FREQUENCY * KVMobileUtils::DAY);
}

PushNotificationsDialog::PushNotificationsDialog()
    : NoticeDialog({.back = "Notification_DialogMc",
                    .title = Language::TITLE_NOTIFICATIONS,
                    .headline = Language::NOTIFICATIONS_TITLE_DESC_01,
                    .body = Language::NOTIFICATIONS_DESC_01,
                    .bodyBand = HIGH_BODY}) {}

void PushNotificationsDialog::build() {
  // Done on showing, not on answering, so closing the dialog without a yes postpones the next one
  // too.
  postpone();
  NoticeDialog::build();
}

void PushNotificationsDialog::createButtons() {
  addCloseButton(bind(this, &PushNotificationsDialog::onClose));
  addMainButton(Language::RECEIVE_NOTIFICATIONS, bind(this, &PushNotificationsDialog::onYes));
}

void PushNotificationsDialog::onYes() {
  if (!takePress()) return;
  startDestroy();
  KVMobileUtils::registerForNotifications();
}
