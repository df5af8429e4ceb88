#pragma once
#include <string>
#include <vector>

#include "platform/base/Callback.h"
#include "platform/base/Errors.h"
#include "platform/data/Value.h"
#include "platform/display/Container.h"
#include "platform/display/Texture.h"

class Shapes;
struct HttpFailure;

// The program's entry: measures the screen, shows a splash picture at once, starts the phone's
// services, asks for the remote configuration, creates the root, and reports what nobody caught.
class Main : public Object {
 public:
  void build() override;

  // --- the build; the services keep this very record and read its "paid" flag
  static inline Value CONFIG;
  static std::string PARSE_URL();      // the backend's base address
  static std::string PARSE_API_KEY();  // its application id
  static constexpr const char* PARCE_PathURL = "/parse/";
  static constexpr bool isIOS = false, isAndroid = true;

  // --- the remote configuration
  static inline Value REMOTE_CONFIG = nullptr;
  static inline int newVersionNum = 0;  // of the newest version that was announced
  static inline bool isUpdateForced = false;
  // The platform's part of an answer, handed on to the services; none without parameters.
  static bool applyRemoteConfig(const Value& answer);

  // --- the screen
  static inline double scaleX = 1, scaleY = 1;           // of the root
  static inline double stageWidth = 0, stageHeight = 0;  // stage units
  static inline double devWidth = 0, devHeight = 0;      // device pixels
  static inline bool isiPhone = false;                   // narrow: width / height below 0.7
  static constexpr double NARROW = 0.7;

  // Picks the scale factor and loads the splash picture for this screen.
  static void startUpJPGSetup();
  static const char* splashPicture(double width, double height);
  static inline Ref<Texture> startUpJPG;  // while start-up runs
  static void gameStart();

 private:
  void loadRemoteConfig();
  void onRemoteConfig(const Value& answer);
  void onRemoteConfigFailed(const HttpFailure* failure);
  void onRootCreated();
  void resizeStage(int width, int height);
  void fitIntoWindow();
  void uncaughtErrorHandler(const UncaughtError& error);
  static void updateHandler(int version, bool forced);
  static void initScale();

  int loadConfigTries_ = 0;
  std::vector<std::string> lastLoggedStacktraces_;  // oldest first
  Ref<Node> nativeSplash_;
  Ref<Shapes> sides_;  // cover what the game does not use of its window
};
