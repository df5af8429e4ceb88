#pragma once
#include <algorithm>
#include <map>

#include "platform/data/Settings.h"
#include "platform/device/Phone.h"
#include "support/ScriptedAds.h"

// Services that do what a phone's would, and keep what they were told for the test to look at.

struct ScriptedAnalytics : Analytics {
  std::vector<std::string> events, errors;  // names, in order
  std::map<std::string, Value> parameters;  // the latest of each event
  std::string key;
  // 0 for a name that was never sent.
  long count(const std::string& name) const { return std::ranges::count(events, name); }

  bool available() const override { return true; }
  void start(const std::string& given) override { key = given; }
  void event(const std::string& name, const Value& values) override {
    events.push_back(name);
    parameters[name] = values;
  }
  // Only the name is kept; the second text is dropped.
  void error(const std::string& name, const std::string&) override { errors.push_back(name); }
};

struct ScriptedAttribution : Attribution {
  // One list for every kind of call, so a test can check their order, say that "start attribution"
  // comes before "launch".
  std::vector<std::string> calls;

  bool available() const override { return true; }
  void trackUninstalls(const std::string& sender) override { calls.push_back("uninstalls " + sender); }
  void start(const std::string& key) override { calls.push_back("start " + key); }
  void trackLaunch() override { calls.push_back("launch"); }
  void requestDeepLink() override { calls.push_back("deep link"); }
  // Joined without a space: the name "level" with the value "5" is kept as "level5".
  void event(const std::string& name, const std::string& value) override { calls.push_back(name + value); }
};

struct ScriptedNotifications : LocalNotifications {
  struct Reminder {
    double moment;
    std::string title, text;
    Value data;
  };
  std::map<int, Reminder> scheduled;  // by id
  int badge = 0;
  // refuses makes schedule() throw; cancelling and the badge go on working.
  bool registered = false, refuses = false;

  bool available() const override { return true; }
  bool isRegistered() const override { return registered; }
  void registerApp() override { registered = true; }
  void schedule(int id, double moment, const std::string& title, const std::string& text,
                const Value& data) override {
    // Thrown before the map is touched, so an older reminder with the same id stays.
    if (refuses) throw Error("Notifications are refused");
    // An id holds one reminder: scheduling 3 twice leaves only the second.
    scheduled[id] = {moment, title, text, data};
  }
  void cancel(int id) override { scheduled.erase(id); }
  // The badge keeps its number.
  void cancelAll() override { scheduled.clear(); }
  void setBadge(int number) override { badge = number; }
};

struct ScriptedPush : Push {
  int registrations = 0;

  bool available() const override { return true; }
  void registerApp() override { ++registrations; }
};

struct ScriptedRating : Rating {
  // Only the test changes this. Neither a prompt nor an opened page counts as a rating.
  bool rated = false;
  int prompts = 0, pagesOpened = 0;

  bool available() const override { return true; }
  bool alreadyRated() const override { return rated; }
  void prompt() override { ++prompts; }
  void openRatingPage() override { ++pagesOpened; }
};

struct ScriptedOpener : AddressOpener {
  std::vector<std::string> opened;

  bool canOpen(const std::string& address) const override {
    // Addresses of the store app count as openable on whatever machine the test runs; the base
    // class decides about the rest.
    return address.starts_with("market:") || AddressOpener::canOpen(address);
  }
  // Noted only, nothing is opened, and canOpen() is not asked.
  void open(const std::string& address) override { opened.push_back(address); }
};

struct ScriptedMail : Mail {
  struct Letter {
    std::string to, subject, text;
  };
  std::vector<Letter> composed;
  bool hasAccount = true;
  // Needs a compose() before it, and ends a letter once. The callback is taken out before it runs,
  // so a letter composed inside it keeps its own callback.
  void end(Outcome outcome) { std::exchange(onOutcome_, {})(outcome); }  // of the latest

  bool available() const override { return true; }
  bool canSend() const override { return hasAccount; }
  void compose(const std::string& to, const std::string& subject, const std::string& text,
               Callback onOutcome) override {
    composed.push_back({to, subject, text});
    // A second letter replaces the callback of the first, which can then no longer be ended.
    onOutcome_ = onOutcome;
  }

 private:
  Callback onOutcome_;
};

struct ScriptedAlerts : Alerts {
  struct Alert {
    std::string title, message, affirmative, negative;
  };
  std::vector<Alert> shown;
  std::vector<std::string> items;  // of the latest list
  // The player's answer to the latest alert, or list.
  void press(const std::string& label) {
    // Needs an alert made by show(), since both its labels go into the Choice beside the pressed
    // one; a list from pick() is answered with choose(). The callback leaves its place before it
    // runs, so an alert shown from inside it can be answered next.
    std::exchange(onAnswer_, {})(Choice{label, shown.back().affirmative, shown.back().negative});
  }
  // The position goes to the callback as it is, without a look at items.
  void choose(int position) { std::exchange(onAnswer_, {})(position); }

  bool available() const override { return true; }
  void show(const std::string& title, const std::string& message, const std::string& affirmative,
            const std::string& negative, Callback onChosen) override {
    shown.push_back({title, message, affirmative, negative});
    onAnswer_ = onChosen;
  }
  void pick(const std::string&, const std::vector<std::string>& offered, int, Callback onPicked) override {
    items = offered;
    onAnswer_ = onPicked;
  }

 private:
  // Shared by alerts and lists: whichever was asked for last gets the answer, and an earlier
  // question left open loses its callback.
  Callback onAnswer_;
};

struct ScriptedWebView : WebView {
  std::optional<std::string> page;  // while it is open
  Rect place;

  bool available() const override { return true; }
  // place outlives close(), so a test can still read where the page was.
  void open(const std::string& address, Rect area) override { page = address, place = area; }
  void close() override { page.reset(); }
};

// Fixed answers, the same on every machine that runs the tests.
struct ScriptedDetails : DeviceDetails {
  bool available() const override { return true; }
  std::optional<std::string> maker() const override { return "Maker"; }
  std::optional<std::string> model() const override { return "Model 7"; }
  std::optional<std::string> name() const override { return "My phone"; }
  std::optional<std::string> systemName() const override { return "Android"; }
  std::optional<std::string> systemVersion() const override { return "12"; }
  Platform platform() const override { return Platform::android; }
};

// A phone with every service but the social network, and a build that has a key for each.
// AllServices gives it to a played game.
struct ScriptedPhone {
  static constexpr const char* SETTINGS = R"(
      staticsAddress = https://files.example
      configAddress = https://publisher.example
      adPublisherId = publisher
      adInterstitialId = interstitial
      adBannerId = banner
      analyticsKey = ANALYTICS
      attributionKey = attribution
      pushKey = PUSH
      pushSenderId = 123
      storeAppId = example.quenzel
      androidStoreHost = store.example
      iosStoreHost = apps.example
      supportEmail = support@game.example
      privacyAddress = https://game.example/privacy
      paymentsAddress = https://store.example/payments
  )";

  // Into the running program, before the game starts. Of two lines for one setting the later counts.
  void install(const std::string& moreSettings = "") const {
    // SETTINGS ends with a line break, so the addition begins on a line of its own: with
    // "adBannerId = other" the banner id is "other" and no longer "banner".
    replaceSettings(SETTINGS + moreSettings);
    // The services are matched by position, so this order has to follow that of the phone's
    // members. The social network is carried over from the present phone, as there is none here to
    // put in its place.
    phone() = {phone().social, advertising, mediation, analytics, attribution, notifications, push,
               rating,         addresses,   mail,      alerts,    webView,     details};
  }

  // Made once with the ScriptedPhone and not by install(). Installing again for a later run hands
  // over the same objects, so lists and counters go on from the earlier run.
  Ref<ScriptedAdvertising> advertising = make<ScriptedAdvertising>();
  Ref<ScriptedMediation> mediation = make<ScriptedMediation>();
  Ref<ScriptedAnalytics> analytics = make<ScriptedAnalytics>();
  Ref<ScriptedAttribution> attribution = make<ScriptedAttribution>();
  Ref<ScriptedNotifications> notifications = make<ScriptedNotifications>();
  Ref<ScriptedPush> push = make<ScriptedPush>();
  Ref<ScriptedRating> rating = make<ScriptedRating>();
  Ref<ScriptedOpener> addresses = make<ScriptedOpener>();
  Ref<ScriptedMail> mail = make<ScriptedMail>();
  Ref<ScriptedAlerts> alerts = make<ScriptedAlerts>();
  Ref<ScriptedWebView> webView = make<ScriptedWebView>();
  Ref<ScriptedDetails> details = make<ScriptedDetails>();
};
