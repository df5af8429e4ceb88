/*
 * Drives the whole program: run() repeats pass() at a steady pace, and each pass collects input,
 * polls network and sounds, runs the queued turns and due timers, then advances the clocks and
 * draws. Other threads hand in their work through queueTurn(), so the rest runs on one thread.
 * Whether the program is active, its frames run or it has ended decides which steps of a pass take
 * place. The destructor takes things down in a fixed order.
 */
#include "platform/device/Program.h"

#include <algorithm>
#include <array>
#include <chrono>
#include <filesystem>
#include <thread>

#include "platform/base/Clock.h"
#include "platform/data/Record.h"
#include "platform/device/Http.h"
#include "platform/device/Input.h"
#include "platform/device/Phone.h"
#include "platform/device/SoundDevice.h"
#include "platform/device/Timers.h"
#include "platform/device/Window.h"
#include "platform/device/Workers.h"
#include "platform/display/Font.h"
#include "platform/display/Renderer.h"
#include "platform/display/Stage.h"

namespace {
constexpr double FRAME = 1000.0 / 60, REST = 1000.0 / 30;  // ms between passes with and without frames
constexpr double LONGEST_FRAME = 1000.0 / 15;              // ms; a stall is not made up for
constexpr double EARLY = 4;  // ms a frame may come early, so that it meets the refresh of the screen
constexpr Colour BACKGROUND = 0x000000;

// The newest program. Each remembers the one before it and puts that back when it ends.
Program* current = nullptr;

double systemTicks() {
  return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now().time_since_epoch())
      .count();
}
}  // namespace

Program& program() {
  if (!current) new Program();  // for parts that are tried on their own; it never ends
  return *current;
}

Program::Program() : Program(nullptr) {}

Program::Program(std::unique_ptr<Window> window)
    : window_(std::move(window)),
      stage_(make<Stage>()),
      overlay_(make<Stage>()),
      input_(std::make_unique<Input>(*this, *stage_, *overlay_)),
      timers_(std::make_unique<Timers>()),
      phone_(std::make_unique<Phone>()),
      previous_(std::exchange(current, this)),
      started_(systemTicks()),
      workers_(std::make_unique<Workers>()) {
  // Without a window the screen's width and height read 0.
  if (!window_) return;
  window_->attach(*this);
  resized(window_->width(), window_->height());
}

Program::~Program() {
  // The workers go first, since their jobs use the program, for instance to queue turns.
  workers_ = nullptr;
  while (!atEnd_.empty()) {
    // Taken off the list before it runs, in reverse order of adding; one that adds another is
    // still served by the loop.
    const auto release = std::move(atEnd_.back());
    atEnd_.pop_back();
    guarded(release);
  }
  root_ = nullptr;
  stage_->dispose();
  overlay_->dispose();
  mainClock().purge();
  freeClock().purge();
  // The old timers go, but timers_ stays usable for what is released below.
  timers_ = std::make_unique<Timers>();
  turns_.clear();
  waitingForActivation_.clear();
  sounds_ = nullptr;
  setHttp(nullptr);
  Font::forgetAll();
  if (window_) renderer().shutDown();
  // Comes last because the steps above may still call program().
  current = previous_;
}

void Program::createRoot(std::function<Ref<Container>()> factory) {
  // As a turn, so listeners added right after this call still hear onRootCreated.
  queueTurn([this, factory = std::move(factory)] {
    root_ = factory();
    stage_->addChild(root_);
    onRootCreated.emit();
  });
}

int Program::screenWidth() const { return window_ ? window_->width() : 0; }
int Program::screenHeight() const { return window_ ? window_->height() : 0; }
std::optional<double> Program::dotsPerInch() const { return window_ ? window_->dotsPerInch() : std::nullopt; }

void Program::resized(int width, int height) {
  input_->setScreenWidth(width);
  // The viewport is the whole window again and the stage as large, so the scale is 1. A listener
  // of onResize can then choose otherwise.
  viewport_ = {0, 0, 1.0 * width, 1.0 * height};
  setStageSize(width, height);
  onResize.emit(width, height);
  exposed();
}

void Program::setStageSize(double width, double height) {
  stageWidth_ = width;
  stageHeight_ = height;
  layOutStage();
}

void Program::setViewport(Rect area) {
  viewport_ = area;
  layOutStage();
}

// Stretches each axis by itself: a stage 540 wide in a viewport 1080 wide gets scale 2. A size of
// 0 leaves the scale alone instead of dividing by it.
void Program::layOutStage() {
  stage_->setPosition(viewport_.left, viewport_.top);
  if (stageWidth_ > 0) stage_->setScaleX(viewport_.width / stageWidth_);
  if (stageHeight_ > 0) stage_->setScaleY(viewport_.height / stageHeight_);
}

void Program::start() {
  // Only a real start marks a first frame; calling this while frames run changes nothing.
  if (frames_ != Frames::running) firstFrame_ = true;
  frames_ = Frames::running;
}

void Program::stop() { frames_ = Frames::stopped; }

void Program::queueTurn(std::function<void()> turn) {
  const std::lock_guard lock(turnsMutex_);
  turns_.push_back(std::move(turn));
}

double Program::ticks() const { return steppedTicks_ ? *steppedTicks_ : systemTicks() - started_; }

void Program::setActive(bool active) {
  if (active == active_) return;
  // Touches end while the program still counts as active, before listeners hear of the change.
  if (!active) input_->endTouches();
  active_ = active;
  (active ? onActivated : onDeactivated).emit();
  if (!active) return;
  firstFrame_ = true;
  // The list is taken out first, so a callback that lands in whenActive() can't disturb the loop.
  for (const Callback& callback : std::exchange(waitingForActivation_, {})) guarded([&] { callback(); });
}

void Program::setFocus(bool has) {
  hasFocus_ = has;
  setActive(has || !needsFocus_);
}

void Program::goOnWithoutFocus(bool on) {
  // needsFocus_ is the opposite of on, so an old value equal to on means a change. Only without
  // the focus does that alter whether the program is active.
  if (std::exchange(needsFocus_, !on) == on && !hasFocus_) queueTurn([this] { setFocus(hasFocus_); });
}

void Program::whenActive(Callback callback) {
  if (active_)
    callback();
  else
    waitingForActivation_.push_back(callback.held());
}

void Program::setSoundDevice(std::unique_ptr<SoundDevice> device) { sounds_ = std::move(device); }

void Program::endTouches() { input_->endTouches(); }

void Program::setTyping(bool on) {
  if (window_) window_->setTyping(on);
}

void Program::showHand(bool hand) {
  if (window_) window_->showHand(hand);
}

void Program::keepAwake(bool awake) {
  if (window_) window_->keepAwake(awake);
}

double Program::programModified() const {
  namespace fs = std::filesystem;
  // A link that can't be read gives an empty path, on which last_write_time fails too, so one
  // check covers both. The result is in milliseconds since 1970.
  std::error_code error;
  const auto time = fs::last_write_time(fs::read_symlink("/proc/self/exe", error), error);
  if (error) return 0;
  const auto system = std::chrono::file_clock::to_sys(time).time_since_epoch();
  return std::chrono::duration<double, std::milli>(system).count();
}

void Program::pass(double seconds) {
  if (window_) window_->collect();
  guarded([] { http().poll(); });
  if (sounds_) sounds_->poll();
  // Before timers and frame, so that what was just collected and polled already shows in this
  // pass's picture.
  runTurns();
  if (active_ && !ended_) timers_->tick(ticks());
  if (ended_) return;

  if (active_ && frames_ == Frames::running) {
    onFrame.emit();
    // The first frame after a start or an activation counts as 1/60 s, however long the pause was.
    mainClock().advanceTime(std::exchange(firstFrame_, false) ? FRAME / 1000 : seconds);
  }
  // Goes on while the program is inactive or its frames are stopped.
  freeClock().advanceTime(seconds);
  if (active_ && drawing_ && frames_ != Frames::stopped) draw();
}

void Program::runTurns() {
  {
    const std::lock_guard lock(turnsMutex_);
    // Swapped under the lock but run without it, so a turn can queue others; those wait for the
    // next pass. Once the program has ended, the remaining turns are dropped.
    running_.swap(turns_);
  }
  for (auto& turn : running_)
    if (!ended_) guarded(turn);
  running_.clear();
}

bool Program::hasTurns() {
  const std::lock_guard lock(turnsMutex_);
  return !turns_.empty();
}

void Program::draw() {
  if (!window_) return;
  statistics_.countFrame(ticks(), screenWidth(), screenHeight());
  const std::array<Node*, 3> layers{stage_.get(), overlay_.get(), &statistics_.layer()};
  renderer().frame(layers, screenWidth(), screenHeight(), BACKGROUND);
}

void Program::run() {
  double last = ticks(), due = last;
  while (!ended_) {
    const double now = ticks();
    // A stall of 500 ms counts as 66.7 ms.
    pass(std::clamp(now - last, 0.0, LONGEST_FRAME) / 1000);
    last = now;
    const bool drawn = active_ && frames_ != Frames::stopped;
    // While no frames are drawn, a window that was uncovered still gets its picture once.
    const bool isShownAgain = std::exchange(isExposed_, false) && !drawn && !ended_;
    if (isShownAgain) draw();
    if ((drawn || isShownAgain) && window_) window_->showPicture();
    // Counting from the last due time avoids drift: 100 is followed by 116.7. If it is already 130
    // by then, due becomes 130 and the lost frame is not made up for.
    due = std::max(due + (drawn ? FRAME : REST), ticks());
    // A negative rest returns at once.
    std::this_thread::sleep_for(std::chrono::duration<double, std::milli>(due - EARLY - ticks()));
  }
  setActive(false);
  Record::retryFailedFlushes();  // a window without the focus gets no further deactivation to do it in
}
