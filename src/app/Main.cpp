/*
 * Brings the program from an empty window to a running game and holds the screen sizes and
 * configuration that other code reads. build() connects the handlers, starts the services and the
 * remote request, then measures the window, loads the splash and queues creation of the root for a
 * later turn. onRootCreated() goes on from there, launches the game and lets the splash go. The
 * measuring has a fixed order: devWidth and devHeight feed startUpJPGSetup(), which sets
 * MainScaleFactor before initScale() asks for the scale factor, and fitIntoWindow() needs both
 * sizes and sides_.
 */
#include "app/Main.h"

#include <algorithm>
#include <cmath>

#include "app/Application.h"
#include "app/BuildConfig.h"
#include "app/Game.h"
#include "app/errors/ErrorSender.h"
#include "basics/Build.h"
#include "basics/DeviceAdapt.h"
#include "cloud/VornCloud.h"
#include "cloud/backend/Parse.h"
#include "platform/data/Json.h"
#include "platform/data/Settings.h"
#include "platform/data/Storage.h"
#include "platform/device/Program.h"
#include "platform/display/Image.h"
#include "platform/display/Shapes.h"
#include "services/KVMobileUtils.h"

namespace {

constexpr int STAGE_WIDTH = 384;  // stage units at scale factor 1
constexpr int LOW_SCREEN = 1136;  // pixels; higher ones get the large pictures
constexpr double WIDEST = 0.8;    // width / height that the game is made for
// Counts the first request too: after the third failure nothing more is asked for.
constexpr int MAX_CONFIG_TRIES = 3;
constexpr std::size_t REMEMBERED_ERRORS = 10;
constexpr Colour SIDES = 0x2B1440;

}  // namespace

void Main::build() {
  REMOTE_CONFIG = nullptr;
  newVersionNum = 0;
  isUpdateForced = false;
  onUncaughtError().connect(bind(this, &Main::uncaughtErrorHandler));
  program().onResize.connect(bind(this, &Main::resizeStage));
  // The back key alone never ends the game, not even before there is one.
  program().onKeyDown.connect([](KeyPress& key) { key.suppress(); });
  program().goOnWithoutFocus(true);  // until the first screen stands
  CONFIG = buildConfig();
  KVMobileUtils::init(&program().stage(), CONFIG, &Main::updateHandler);
  loadRemoteConfig();
  KVMobileUtils::log("Services started");

  devHeight = program().screenHeight();
  // A wide window is used only in part. At 1600 x 1200 the limit is 960, so the splash starts at x
  // = 320; at 1080 x 1920 the limit is 1536 and the full 1080 is used.
  devWidth = std::min<double>(program().screenWidth(), std::floor(devHeight * WIDEST));
  startUpJPGSetup();
  nativeSplash_ = make<Image>(startUpJPG);
  nativeSplash_->setWidth(devWidth);
  nativeSplash_->setHeight(devHeight);
  nativeSplash_->setX((program().screenWidth() - devWidth) / 2);
  program().overlay().addChild(nativeSplash_);

  initScale();
  sides_ = make<Shapes>();
  program().overlay().addChild(sides_);
  fitIntoWindow();
  program().onRootCreated.connect(bind(this, &Main::onRootCreated));
  // In the next pass: the first one shows the splash picture at once.
  program().queueTurn([] { program().createRoot([]() -> Ref<Container> { return make<Game>(); }); });
}

// With a scale factor of 4 the stage is 1536 units wide. A screen of 1080 x 1920 then gives a
// scale of 0.703125 and a stage height of about 2730.7; its ratio of 0.5625 counts as narrow.
void Main::initScale() {
  stageWidth = STAGE_WIDTH * DeviceAdapt::scaleFactor();
  scaleX = scaleY = devWidth / stageWidth;
  stageHeight = devHeight / scaleY;
  isiPhone = devWidth / devHeight < NARROW;
}

void Main::onRootCreated() {
  // Disconnected first, so that the launch below answers one creation of the root only.
  program().onRootCreated.disconnect(bind(this, &Main::onRootCreated));
  KVMobileUtils::log("Root created");
  program().start();
  KVMobileUtils::log("Frames started");
  gameStart();
  nativeSplash_->dispose();  // the game shows its own copy from here on
  nativeSplash_ = nullptr;
  // CommonLoad makes its image from this texture, so it may be cleared only after gameStart().
  startUpJPG = nullptr;
  KVMobileUtils::log("Game started");
}

void Main::gameStart() { Game::instance()->launchApp(); }

void Main::resizeStage(int, int) { fitIntoWindow(); }

// What is on the stage was laid out for the shape of the first window and keeps it.
void Main::fitIntoWindow() {
  const double width = program().screenWidth(), height = program().screenHeight();
  // The smaller ratio keeps the whole stage in view and its shape intact. A 960 x 1200 stage in a
  // 1600 x 900 window gets scale 0.75, a viewport of 720 x 900, left = 440 and top = 0.
  const double scale = std::min(width / devWidth, height / devHeight);
  const double left = (width - devWidth * scale) / 2, top = (height - devHeight * scale) / 2;
  program().setStageSize(devWidth, devHeight);
  program().setViewport({left, top, devWidth * scale, devHeight * scale});
  // Strips drawn for an earlier window size have to go before the new ones are drawn.
  sides_->clear();
  for (const double x : {0.0, width - left}) sides_->rect(x, 0, left, height, SIDES);
  for (const double y : {0.0, height - top}) sides_->rect(0, y, width, top, SIDES);
}

// Chooses by shape first, then by width: 1536 x 2048 has aspect 1.33 and gets the large 3:4
// picture, 1080 x 1920 has 1.78 and gets the large 9:16 one. The test for 1.5 is exact, so 640 x
// 960 matches and 641 x 960 goes on to the 9:16 pictures.
const char* Main::splashPicture(double width, double height) {
  const double aspect = height / width;
  if (aspect <= 1.35) return width >= 1500 ? "StartUp_3_4_HD" : "StartUp_3_4";
  if (aspect == 1.5) return "StartUp_2_3_HD";
  return width >= 800 ? "StartUp_9_16_HD" : "StartUp_9_16";
}

void Main::startUpJPGSetup() {
  DeviceAdapt::MainScaleFactor = devHeight > LOW_SCREEN ? 4 : 2;
  // A picture that is missing or can't be decoded leaves startUpJPG null.
  const auto bytes =
      installed::read(std::string("assets/program/") + splashPicture(devWidth, devHeight) + ".png");
  const auto picture = bytes ? decodePicture(*bytes) : std::nullopt;
  startUpJPG = picture ? Texture::fromPicture(*picture) : nullptr;
}

// Address and application id belong together, so both methods choose by the same build flag.
std::string Main::PARSE_URL() {
  return setting(Build::isDeveloper ? "cloudAddressDeveloper" : "cloudAddress");
}

std::string Main::PARSE_API_KEY() {
  return setting(Build::isDeveloper ? "cloudAppIdDeveloper" : "cloudAppId");
}

// Only records what the services announce; nothing is started from here.
void Main::updateHandler(int version, bool forced) {
  newVersionNum = version;
  isUpdateForced = forced;
}

void Main::loadRemoteConfig() {
  Parse::SilentConfig(PARSE_URL(), PARSE_API_KEY(), bind(this, &Main::onRemoteConfig),
                      bind(this, &Main::onRemoteConfigFailed));
}

// False means only that "params" is missing. Without "config_android", the services get null and
// the answer still counts as applied. A developer build leaves REMOTE_CONFIG as it was and hands
// that on.
bool Main::applyRemoteConfig(const Value& answer) {
  const auto params = answer.object("params");
  if (!params) return false;
  if (!Build::isDeveloper) REMOTE_CONFIG = params->object("config_android").value_or(Value(nullptr));
  KVMobileUtils::setRemoteConfig(REMOTE_CONFIG);
  return true;
}

void Main::onRemoteConfig(const Value& answer) {
  if (!applyRemoteConfig(answer)) KVMobileUtils::logError("parseConfigInvalid", writeJson(answer));
}

void Main::onRemoteConfigFailed(const HttpFailure* failure) {
  // The services hear of each failure before the next try; a later success calls setRemoteConfig()
  // again with the real values.
  KVMobileUtils::setRemoteConfig(nullptr);
  KVMobileUtils::logError("parseConfigFailed", failure ? failure->text : "null");
  if (++loadConfigTries_ < MAX_CONFIG_TRIES) loadRemoteConfig();
}

void Main::uncaughtErrorHandler(const UncaughtError& error) {
  if (error.kind == UncaughtError::Kind::error) {
    // A foreign error has no trace: its name and message stand in.
    const std::string trace = error.stackTrace.value_or(error.name + ": " + error.message);
    // A trace that is still remembered ends the handling here, so a fault repeated in every frame
    // is reported once. The list drops its oldest entry beyond ten, after which that trace would
    // be reported again. Other kinds of error skip this check.
    if (std::ranges::find(lastLoggedStacktraces_, trace) != lastLoggedStacktraces_.end()) return;
    lastLoggedStacktraces_.push_back(trace);
    if (lastLoggedStacktraces_.size() > REMEMBERED_ERRORS)
      lastLoggedStacktraces_.erase(lastLoggedStacktraces_.begin());
  }
  ErrorRecord record{.version = CONFIG["version"].toInt(), .message = error.message};
  // For the kind `other` only the message is filled in.
  if (error.kind != UncaughtError::Kind::other) {
    record.id = error.id;
    record.name = error.name;
    record.stacktrace = error.stackTrace;
  }
  record.description = Application::instance()->getErrorDescription();
  // Errors can arrive before the cloud object exists; ErrorSender is still told of them.
  if (VornCloud::exists()) VornCloud::instance()->saveErrorDATA(record);
  ErrorSender::saveErrorData(record);
}
