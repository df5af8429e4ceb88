#pragma once
#include <string>

#include "services/KVMobileUtils.h"
#include "services/ServicesRecord.h"

class Banner;
class Downloads;
class FullScreenAds;
class Promotion;
class Reminders;
class RemoteConfig;
class RewardedAd;
class StoreLinks;

// What stands behind KVMobileUtils for one run of the program; its parts find each other here.
class Services : public Object {
 public:
  explicit Services(const Value& config);
  // Once services() gives this object.
  void start(KVMobileUtils::UpdateHandler updateHandler);

  bool isPaid() const { return config["paid"].toFlag(); }
  std::optional<std::string> configured(std::string_view key) const { return config[key].toText(); }
  // Of a file on the web server; empty when there is none.
  std::string staticsAddress(const std::string& fileName) const;

  const Value config;  // the caller's own record
  ServicesRecord record;
  Ref<RemoteConfig> remote;
  Ref<Downloads> downloads;
  Ref<Reminders> reminders;
  Ref<FullScreenAds> fullScreenAds;
  Ref<RewardedAd> rewardedAd;
  Ref<Banner> banner;
  Ref<Promotion> promotion;
  Ref<StoreLinks> store;

 private:
  void startMeasuring();
  void onDeactivated();
  void onActivated();

  double deactivatedAt_ = 0;  // ms since 1970
};

// An error before KVMobileUtils::init.
Services& services();
// Until the program ends.
void setServices(Ref<Services> running);
