#pragma once
#include <functional>
#include <optional>
#include <string>

#include "platform/base/Callback.h"
#include "platform/base/Geometry.h"
#include "platform/data/Storage.h"
#include "platform/data/Value.h"
#include "platform/data/Xml.h"

class Container;
class Texture;

// The one place where the game meets the phone's services. A service that the device lacks is skipped.
// The first three sections work at any time, the others after init().
class KVMobileUtils {
 public:
  // --- what exists here; the screens leave out what would lead nowhere
  static bool hasAds();  // without any advertising service ads are off for good
  static bool hasReminders();
  static bool hasSupport();  // an address; without a mail account the support popup says so
  static bool hasMail();     // a composer, and an address to write to
  static bool hasPrivacyPolicy();
  static bool hasStore();   // showAppInStore and showPromoGame lead somewhere
  static bool hasRating();  // openStoreForRating does
  static bool hasInternetConnection() { return true; }
  static std::string PRIVACY_URL();  // empty: not configured
  static std::string SUPPORT_EMAIL();

  // --- the device
  static std::optional<std::string> getDeviceID();  // for advertising
  static std::optional<std::string> getDeviceModel();
  static std::optional<std::string> getDeviceOS();
  // One button when `cancel` is empty. onDismissed gets an Alerts::Choice.
  static void showAlert(const std::string& message, const std::string& title, const std::string& ok = "OK",
                        const std::string& cancel = "", const Callback& onDismissed = {});

  // --- trace, analytics, attribution; there is no game centre
  static void log(const std::string& text);
  static void logEvent(const std::string& name, const Value& parameters = {});
  static void logError(const std::string& name, const std::string& text);
  static void registerTutorialComplete();
  static void registerLevelAchieved(int level);
  static constexpr bool gameCenterEnabled = false;
  static void submitGCScore(int /*score*/, int /*board*/ = 0, bool /*flag*/ = false) {}
  static void showGCLeaderboard(int /*board*/ = 0) {}
  static void reportAchievement(const std::string& /*name*/, double /*percent*/ = 100) {}
  static void showGCAchievements() {}

  // --- the start, and the record of the services
  using UpdateHandler = std::function<void(int version, bool forced)>;
  // Keeps the given record itself and fills in what is missing: its "paid" counts as soon as it is set.
  static void init(const Container* stage, Value config = {}, UpdateHandler updateHandler = {});
  static void clearSavedData();
  static bool isPayingUser();
  static void setPayingUser();
  static constexpr double MINUTE = 60'000, DAY = 86'400'000;  // ms

  // --- the screen, in device pixels
  static constexpr int PORTRAIT = 0, LANDSCAPE = 1;
  static constexpr bool RETINA = false;
  static inline int WIDTH = 0, HEIGHT = 0, ORIENTATION = PORTRAIT;
  static inline bool TABLET = false;
  static inline int BANNERAD_WIDTH = 0, BANNERAD_HEIGHT = 0;
  static inline Rect BANNERAD_TOP_RECT, BANNERAD_BOTTOM_RECT;

  // --- the remote configuration
  static void setRemoteConfig(const Value& remote);  // null: the game goes on without remote values
  static Value getGameData();
  static bool showHiddenIAPs();

  // --- sales: the saved entry with "timepassed" and "timeremaining" in minutes, or none
  static std::optional<Value> getIAPSaleData();  // the push sale, else the deal
  static std::optional<Value> getIAPDealData();
  static std::optional<Value> getPushSaleData();
  // `grant` gets the product id when the player wants it.
  static bool tryToShowIAPSaleDialog(const Callback& grant);

  // --- downloads
  static void cacheURL(const std::string& address, const std::string& fileName, double refreshDays = 1);
  static std::optional<Bytes> getCachedFile(const std::string& fileName);
  static bool updatedLevelsAvailable();
  static std::optional<XmlDocument> getLevelsXML();  // the downloaded level list

  // --- reminders and push
  static constexpr int NOT_INVITATION = 900, NOT_CUSTOM = 100;
  static bool isRegisteredForNotifications();
  static void registerForNotifications();
  // `moment` is ms since 1970.
  static void scheduleCustomNotification(double moment, const std::string& title, const std::string& text,
                                         const Value& extra = {}, int id = NOT_CUSTOM);
  static void cancelCustomNotification(int id = NOT_CUSTOM);
  static void cancelAllNotifications();

  // --- full-screen ads
  static constexpr int NO_ADS = 0, SHOW_ADS = 1;
  static constexpr const char* ADLOCATION_ACTIVATE = "activate";
  static constexpr const char* ADLOCATION_INTERLEVEL = "interlevel";
  static constexpr const char* ADLOCATION_GAMEOVER = "gameover";
  static constexpr const char* ADLOCATION_DAILYBONUS = "dailybonus";
  // The callback gets whether one was shown: at most once, perhaps before this returns, perhaps when its
  // dialog is long closed, and never once a later request has taken its place.
  static void showFullscreenAd(const std::string& placement = ADLOCATION_ACTIVATE,
                               const Callback& callback = {}, double timeOutSeconds = 10);
  static bool isRewardedAdAvailable();
  static void showRewardedAd(const Callback& completed, const Callback& incomplete, const Callback& failed);
  static void disableFSAds();

  // --- the banner; an area that begins at y = 0 puts it at the top, any other at the bottom
  static void showNativeBannerAd(const Rect& area);
  static void hideNativeBannerAd();
  static void disableBannerAds();
  static void enableAds();  // banner and full-screen ads, as far as the remote configuration allows
  static void setBannerTappedCallback(const Callback&) {}  // no service tells of such taps

  // --- other games of the publisher
  static void initPromotion(const Callback&) {}  // the remote configuration starts it
  static Ref<Texture> getPromoImage();           // or none; one unit a pixel
  static void showPromoGame();                   // the one whose image was given last

  // --- ways out of the game
  static void openStoreForRating();
  static bool tryToShowRatingDialog();
  static void showAppInStore(const std::string& storeId);
  static void openPrivacyPolicy();
  static void showWebView(const std::string& address, std::optional<Rect> area = {},
                          const Callback& onClose = {});
  // Every field of `data` becomes a line of the mail. A desktop never learns what became of one.
  static void sendSupportEmailNew(const Value& data, const std::string& title, const std::string& reason,
                                  const std::string& description, const std::string& notice,
                                  const Callback& onNoMail = {}, const Callback& onSent = {},
                                  const Callback& onCancelled = {}, const Callback& onFailed = {});
  static void sendSupportEmail(const Value& data, bool showPicker = true);  // in English
};
