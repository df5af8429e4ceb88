/*
 * Checks the reminders handed to the device: none before the player consents, then a fixed series
 * counted from the latest configuration. Consent survives a restart, after which the series is
 * planned anew and push registration is repeated. A custom reminder has its own id and leaves the
 * series alone.
 */
#include "ServicesTest.h"

namespace {

class RemindersTest : public ServicesTest {
 protected:
  std::vector<double> daysAfter(double moment) const {
    std::vector<double> days;
    // The map is ordered by id, so the days come out in the order of the ids.
    for (const auto& [id, reminder] : scheduled) days.push_back((reminder.moment - moment) / KV::DAY);
    return days;
  }
  std::map<int, ScriptedNotifications::Reminder>& scheduled = all.notifications->scheduled;
};

TEST_F(RemindersTest, WithConsentElevenCountFromTheLastConfiguration) {
  const auto plan = ElementsAre(1, 2, 3, 5, 7, 10, 13, 16, 20, 24, 28);
  start();
  configure("{}");
  // Without consent a custom reminder is dropped as well.
  KV::scheduleCustomNotification(now() + 1000, "title", "text");
  EXPECT_THAT(scheduled, IsEmpty());

  KV::registerForNotifications();
  EXPECT_THAT(daysAfter(now()), plan);
  // The series has the ids 900 to 910, one for each of the eleven days, and its data repeats the
  // id as notid.
  EXPECT_THAT(scheduled.at(900),
              FieldsAre(_, "Come back!", "DAILY BONUS available! Play now to claim it!", _));
  EXPECT_EQ(scheduled.at(910).data.number("notid"), 910);
  EXPECT_TRUE(all.notifications->registered);
  EXPECT_EQ(all.push->registrations, 1);

  driver.advanceNow(60 * KV::MINUTE);
  startAgain();
  KV::setRemoteConfig(nullptr);
  // Counted from the new start an hour later; a series left from the first run would be off by
  // 1/24 day.
  EXPECT_THAT(daysAfter(now()), plan);
  EXPECT_EQ(all.push->registrations, 2);

  all.notifications->badge = 3;
  all.notifications->onOpened.emit();
  EXPECT_EQ(all.notifications->badge, 0);
}

TEST_F(RemindersTest, ACustomOneStandsBesideTheOthers) {
  start();
  KV::registerForNotifications();
  KV::scheduleCustomNotification(5000, "title", "text", "more");
  // The id 100 lies outside the series, so cancelling this one leaves all eleven.
  EXPECT_EQ(writeJson(scheduled.at(100).data), R"({"extra":"more","notid":100})");
  KV::cancelCustomNotification();
  EXPECT_THAT(scheduled, SizeIs(11));
}

// The refused registration must stop neither the push service nor the banner.
TEST_F(RemindersTest, ARefusalOfTheDeviceStopsNothingElse) {
  start();
  all.notifications->refuses = true;
  KV::registerForNotifications();
  KV::showNativeBannerAd({});
  configure("{}");
  EXPECT_EQ(all.push->registrations, 1);
  EXPECT_TRUE(all.advertising->banner);
}

}  // namespace
