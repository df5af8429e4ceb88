#pragma once
#include "services/KVMobileUtils.h"

struct HttpAnswer;

// Hands the remote configuration to those whom it concerns. It comes from outside: a value may be of any
// kind and is read loosely.
class RemoteConfig : public Object {
 public:
  void apply(const Value& remote);
  // Only a build without a backend asks for it here; the others are told by their entry.
  void fetch();
  // Ads wait until a configuration has come, or the news that there is none.
  bool isReady() const { return isReady_; }
  void enableAds() const;  // takes back that they were switched off

  KVMobileUtils::UpdateHandler updateHandler;
  Value gameData = Value::object();
  bool showsHiddenPacks = false;

 private:
  void applyAds(const Value& remote);
  void announceUpdate(int version, bool isForced);
  void onFetched(const HttpAnswer& answer);
  void onNotFetched();

  bool isReady_ = false;
  int fullScreenStrategy_ = KVMobileUtils::SHOW_ADS, bannerStrategy_ = KVMobileUtils::SHOW_ADS;
  double appliedAt_ = 0;  // ms since 1970
};
