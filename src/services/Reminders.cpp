/*
 * Schedules notifications on the device and registers for push messages, both only with the
 * consent saved as "notificationsEnabled". allow() saves it and acts on it at once; startPush()
 * and schedule() pick up a consent given earlier.
 */
#include "services/Reminders.h"

#include "platform/data/Calendar.h"
#include "platform/device/Phone.h"
#include "services/KVMobileUtils.h"
#include "services/Services.h"

namespace {

bool hasPush() { return services().configured("pushKey") && phone().push->available(); }

// Cancels the id first, so scheduling again moves a notification instead of adding a second one.
void replace(int id, double moment, const std::string& title, const std::string& text,
             Value data = Value::object()) {
  data.set("notid", id);
  phone().notifications->cancel(id);
  phone().notifications->schedule(id, moment, title, text, data);
}

}  // namespace

void Reminders::startPush() {
  if (!hasPush()) return;
  phone().push->start(*services().configured("pushKey"), services().configured("pushSenderId").value_or(""));
  // The push service starts without consent, but the app registers only with it.
  if (isAllowed()) phone().push->registerApp();
}

bool Reminders::isAllowed() const { return services().record["notificationsEnabled"].toFlag(); }

void Reminders::allow() {
  // Saved first, because schedule() asks isAllowed() and would otherwise return at once.
  services().record.save("notificationsEnabled", true);
  schedule();
  if (hasPush()) phone().push->registerApp();
}

void Reminders::schedule() try {
  const Value plan = services().config["notifications"];
  if (!plan.toFlag() || !isAllowed() || !KVMobileUtils::hasReminders()) return;
  registerWithDevice();
  clearBadge();
  const Value days = plan["days"], texts = plan["texts"];
  // Each day gets its own id: days 1 and 3 become 900 and 901, due one and three days from now. An
  // exception ends the loop, and those already scheduled stay.
  for (std::size_t i = 0; i < days.size(); ++i)
    replace(KVMobileUtils::NOT_INVITATION + static_cast<int>(i),
            now() + days.at(i).toNumber() * KVMobileUtils::DAY, plan["title"].toText().value_or(""),
            texts.at(i).toText().value_or(""));
} catch (const std::exception&) {
  // The device refuses them: nothing that the player needs to know.
}

void Reminders::scheduleCustom(double moment, const std::string& title, const std::string& text,
                               const Value& extra, int id) try {
  if (!isAllowed() || !KVMobileUtils::hasReminders()) return;
  registerWithDevice();
  replace(id, moment, title, text, Value::object({{"extra", extra}}));
} catch (const std::exception&) {
  // As above.
}

void Reminders::registerWithDevice() {
  LocalNotifications& device = *phone().notifications;
  if (!device.isRegistered()) device.registerApp();
  device.onArrived.connect(bind(this, &Reminders::clearBadge));
  device.onOpened.connect(bind(this, &Reminders::clearBadge));
}

void Reminders::clearBadge() { phone().notifications->setBadge(0); }
