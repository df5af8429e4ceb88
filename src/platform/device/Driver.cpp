#include "platform/device/Driver.h"

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <thread>

#include "platform/base/Clock.h"
#include "platform/data/Calendar.h"
#include "platform/data/Languages.h"
#include "platform/data/Numbers.h"
#include "platform/data/Settings.h"
#include "platform/data/Storage.h"
#include "platform/device/Allocations.h"
#include "platform/device/AssetPictures.h"
#include "platform/device/Input.h"
#include "platform/device/SilentSounds.h"
#include "platform/device/Window.h"
#include "platform/device/Workers.h"

namespace {

constexpr double FRAME = 1.0 / 60, REST = 1.0 / 30;  // seconds between passes with and without frames
constexpr double START = 1719835200000;              // 1 July 2024, noon in Greenwich
constexpr int LONGEST_LOAD = 36000;                  // frames

std::string freshFolder() {
  std::string name = (std::filesystem::temp_directory_path() / "game-XXXXXX").string();
  // mkdtemp writes the final name over the X's in place and creates the folder, so each Driver has
  // one of its own.
  if (!mkdtemp(name.data())) throw Error("No folder for the records of this run");
  return name;
}

}  // namespace

Driver::Driver(Options options) : options_(options), folder_(freshFolder()), launchedAt_(START) {
  collectErrors_ = [this](const UncaughtError& error) { errors_.push_back(error); };
  // Looks program_ up at each call, so the time is also defined while there is no program, as
  // between two launches.
  setNow([this] { return launchedAt_ + (program_ ? program_->ticks() : 0); });
  replaceSettings("");
  setLanguages({options.language});
  seedRandom(options.seed);
  keepPreparedPictures();
  launch();
}

void Driver::launch() {
  // Connected before the program is built, so that errors during its start are collected too.
  onUncaughtError().connect(collectErrors_);
  storage().open(folder_ + "/saved");
  auto http = std::make_unique<HttpStandIn>();
  http_ = http.get();
  setHttp(std::move(http));

  program_ = std::make_unique<Program>(
      std::make_unique<Window>(Window::Options{.width = options_.width,
                                               .height = options_.height,
                                               .hidden = true,
                                               .dotsPerInch = options_.dotsPerInch}));
  program_->steppedTicks_ = 0;
  program_->drawing_ = options_.drawing;
  auto sounds = std::make_unique<SilentSounds>();
  sounds_ = sounds.get();
  program_->setSoundDevice(std::move(sounds));
}

void Driver::restart() {
  // The stand-in is gone when the test has put the real network in its place.
  const auto* standIn = dynamic_cast<HttpStandIn*>(&::http());
  const auto reply = standIn ? standIn->reply : nullptr;
  const auto ownReply = standIn ? standIn->ownReply : nullptr;
  const auto requests = standIn ? standIn->requests : std::vector<HttpRequest>();
  // Read while the old program still exists. After 5000 ticks the next one starts 5000
  // milliseconds later, so time never jumps back between launches.
  const double endedAt = launchedAt_ + program_->ticks();
  program_ = nullptr;
  // launch connects collectErrors_ again; without this each error would be collected twice.
  onUncaughtError().clear();
  launchedAt_ = endedAt;
  stepsAfterEnd_ = 0;
  launch();
  http_->reply = reply;
  http_->ownReply = ownReply;
  http_->requests = requests;
}

Driver::~Driver() {
  program_ = nullptr;
  // The function for the time refers to this Driver, so it must not outlive it.
  setNow(nullptr);
  setLanguages({});
  restoreSettings();
  storage().open("");
  std::error_code ignored;
  std::filesystem::remove_all(folder_, ignored);
  onUncaughtError().clear();
}

// Waiting for the workers first makes their results arrive in the same pass however fast the
// machine is.
void Driver::pass(double seconds) {
  while (!program_->workers().isIdle()) std::this_thread::sleep_for(std::chrono::microseconds(200));
  *program_->steppedTicks_ += seconds * 1000;
  program_->pass(seconds);
}

void Driver::step(int frames) {
  while (frames-- > 0 && !hasEnded()) pass(FRAME);
  // A test that waits for something in a loop of its own must not wait for ever.
  if (hasEnded() && ++stepsAfterEnd_ > LONGEST_LOAD)
    throw Error("The program has ended: nothing comes any more");
}

// The condition is asked before each step and once more at the end, so it must not change
// anything. With 0 frames it is only asked.
bool Driver::until(const std::function<bool()>& condition, int maxFrames) {
  for (int i = 0; i < maxFrames && !condition(); ++i) step();
  return condition();
}

// Work may go back and forth between workers and turns, so both must be empty.
bool Driver::isLoading() const { return !program_->workers().isIdle() || program_->hasTurns(); }

void Driver::finishLoading() {
  if (!until([this] { return !isLoading(); }, LONGEST_LOAD)) throw Error("Loading does not come to an end");
}

void Driver::drawing(bool on) { program_->drawing_ = on; }
bool Driver::hasEnded() const { return program_->hasEnded(); }
void Driver::deliver() { program_->runTurns(); }

void Driver::down(double x, double y, int finger) {
  // The place is remembered because up gives none and lifts the finger where it was last.
  program_->input().down(finger, fingers_[finger] = {x, y});
  deliver();
}

// Runs no turns itself: swipe follows it with a step.
void Driver::move(double x, double y, int finger) {
  program_->input().moved(finger, fingers_[finger] = {x, y});
}

void Driver::up(int finger) {
  program_->input().up(finger, fingers_[finger]);
  deliver();
}

void Driver::tap(double x, double y) {
  down(x, y);
  step();
  up();
  step();
}

void Driver::tap(const Node& node) {
  const Rect area = node.getBounds(nullptr);
  tap(area.left + area.width / 2, area.top + area.height / 2);
}

// With 4 frames from 0 to 100 the moves go to 25, 50, 75 and 100, one a frame. With 0 frames the
// finger lifts where it went down.
void Driver::swipe(Point from, Point to, int frames) {
  down(from.x, from.y);
  for (int i = 1; i <= frames; ++i) {
    const double way = static_cast<double>(i) / frames;
    move(from.x + (to.x - from.x) * way, from.y + (to.y - from.y) * way);
    step();
  }
  up();
  step();
}

void Driver::type(const std::string& text) {
  program_->input().typed(text);
  deliver();
}

void Driver::back() {
  program_->input().pressed(Key::back, 0);
  deliver();
}

void Driver::resize(int width, int height) {
  program_->window_->resize(width, height);
  program_->window_->collect();
  deliver();
}

void Driver::deactivate() {
  // Queued like an event from outside, so that the change happens inside a turn.
  program_->queueTurn([this] { program_->setActive(false); });
  deliver();
}

void Driver::activate() {
  program_->queueTurn([this] { program_->setActive(true); });
  deliver();
}

void Driver::wait(double seconds) {
  // Without frames the time passes in longer steps: 0.05 seconds take one pass of 1/30 and one of
  // 1/60.
  const auto frames = std::exchange(program_->frames_, Program::Frames::stopped);
  for (double left = seconds; left > 0 && !hasEnded(); left -= REST) pass(std::min(left, REST));
  // Something may have changed frames_ during the wait; that newer state is kept.
  if (program_->frames_ == Program::Frames::stopped) program_->frames_ = frames;
}

// Moves the clock without a pass, so the program notices it at the next one.
void Driver::advanceNow(double milliseconds) { *program_->steppedTicks_ += milliseconds; }

const std::vector<std::string>& Driver::playedSounds() const { return sounds_->played; }
void Driver::forgetPlayedSounds() { sounds_->played.clear(); }

Picture Driver::picture() {
  program_->draw();
  return renderer().readFrame();
}

void Driver::picture(const std::string& path) {
  if (!writePng(picture(), path)) throw Error("Can't write the picture '" + path + "'");
}

// Tells whether two pictures look alike. A pixel differs when one of its four parts is off by more
// than the tolerance, and up to one pixel in a thousand may differ.
bool Driver::compare(const Picture& a, const Picture& b, int tolerance) {
  if (a.width != b.width || a.height != b.height) return false;
  long different = 0;
  for (std::size_t i = 0; i < a.pixels.size(); i += 4) {
    bool same = true;
    for (std::size_t part = i; part < i + 4; ++part)
      same &= std::abs(a.pixels[part] - b.pixels[part]) <= tolerance;
    different += !same;
  }
  // For 100 by 100 pixels, 10 different ones pass (10000 <= 10000) and 11 don't. Multiplying
  // avoids a rounded division.
  return different * 1000 <= static_cast<long>(a.width) * a.height;
}

DrawCounters Driver::counters() const { return renderer().counters(); }
// Counts for the calling thread only, so allocations of workers are not in it. It stays 0 in a
// program that doesn't count them.
long Driver::allocations() { return countedAllocations; }

long Driver::livingObjects() {
  long living = 0;
  // The counts form a linked list, added up here.
  for (const LiveCount* count = LiveCount::first; count; count = count->next) living += count->living;
  return living;
}

std::string Driver::livingByClass() { return LiveCount::list(); }
