/*
 * Assembles the configuration record from three sources: fixed values, the settings of the
 * platform and the table of reminders. Settings are copied under the key names that the record
 * uses, and the reminders are split into lists of days and texts.
 */
#include "app/BuildConfig.h"

#include <utility>

#include "basics/Build.h"
#include "platform/data/Settings.h"

namespace {

// Shown when the player has not come back for so many days.
constexpr struct {
  int days;
  const char* text;
} reminders[] = {
    {1, "DAILY BONUS available! Play now to claim it!"},
    {2, "Many unexpected challenges are waiting for you!"},
    {3, "There are lots of levels to be explored! Play again!"},
    {5, "Discover the surprises hiding in the many levels!"},
    {7, "Many unexpected challenges are waiting for you!"},
    {10, "There are lots of levels to be explored! Play again!"},
    {13, "Discover the surprises hiding in the many levels!"},
    {16, "Many unexpected challenges are waiting for you!"},
    {20, "There are lots of levels to be explored! Play again!"},
    {24, "Discover the surprises hiding in the many levels!"},
    {28, "Many unexpected challenges are waiting for you!"},
};

}  // namespace

Value buildConfig() {
  Value config = Value::object({{"gameid", "quenzel3"}, {"version", Build::version}});
  // Each pair holds the key in the record, then the name of the setting that fills it: "googleid"
  // comes from "storeAppId".
  constexpr std::pair<const char*, const char*> KEYS_OF_SETTINGS[] = {
      {"googleid", "storeAppId"},   {"interstitialUnit", "adInterstitialId"},
      {"bannerUnit", "adBannerId"}, {"analyticsKey", "analyticsKey"},
      {"pushKey", "pushKey"},       {"pushSenderId", "pushSenderId"},
  };
  // A setting without a value leaves its key out of the record altogether.
  for (const auto& [key, name] : KEYS_OF_SETTINGS)
    if (const std::string value = setting(name); !value.empty()) config.set(key, value);

  // Two parallel lists, joined by index: position 3 holds 5 in days and the text for day 5 in
  // texts. Filling both in one loop keeps them equally long.
  Value days = Value::list(), texts = Value::list();
  for (const auto& reminder : reminders) {
    days.push(reminder.days);
    texts.push(reminder.text);
  }
  config.set("notifications", Value::object({{"title", "Come back!"}, {"days", days}, {"texts", texts}}));
  return config;
}
