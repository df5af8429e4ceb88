#pragma once
#include <functional>
#include <optional>
#include <string>

#include "platform/base/Callback.h"
#include "platform/base/Geometry.h"
#include "platform/data/Value.h"
#include "platform/data/Xml.h"

class Container;

// The one place where the game meets the phone's services.
class KVMobileUtils {
 public:
  using UpdateHandler = std::function<void(int version, bool forced)>;
  // Keeps the given record itself and fills in what is missing.
  static void init(const Container* stage, Value config, UpdateHandler updateHandler);
  static void log(const std::string& text);

  // None: the game goes on without remote values.
  static void setRemoteConfig(const Value& remote);
  static std::optional<XmlDocument> getLevelsXML();  // the downloaded level list

  static constexpr const char* ADLOCATION_ACTIVATE = "activate";
  // The callback gets whether one was shown.
  static void showFullscreenAd(const std::string& placement, const Callback& callback = {});
  static void showNativeBannerAd(const Rect& area);
  static void disableBannerAds() {}
  static void disableFSAds() {}
  static void setPayingUser();
  static inline int BANNERAD_HEIGHT = 0;  // device pixels
  static inline Rect BANNERAD_BOTTOM_RECT;

  static std::optional<std::string> getDeviceID();  // for advertising
  static std::optional<std::string> getDeviceModel();

 private:
  static inline Value sConfig;
  static inline UpdateHandler sUpdateHandler;
};
