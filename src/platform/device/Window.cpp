/*
 * Owns the SDL window with its OpenGL ES context and turns SDL events into calls on the program. A
 * Window must be attached before it collects, since report goes through program_. Touches, mouse
 * and keys go straight to Input, while changes of size, focus and activation are queued as turns.
 * Hidden windows pass one System on to each other through spare, so that a later one skips the
 * slow setup.
 */
#include "platform/device/Window.h"

#include <SDL.h>

#include <algorithm>

#include "platform/base/Errors.h"
#include "platform/data/Picture.h"
#include "platform/data/Storage.h"
#include "platform/device/Input.h"
#include "platform/device/Program.h"

namespace {
// Can't clash with a touch, as fingerOf numbers those from 1.
constexpr int MOUSE = 0;
constexpr long long FREE = -1;
constexpr double SHARE_OF_SCREEN = 0.85, SHAPE = 9.0 / 16;  // of a window that nobody gave a size
constexpr int TITLE_BAR = 64;                               // pixels left for the frame of a window
constexpr int HIDDEN_WIDTH = 1600, HIDDEN_HEIGHT = 2960;    // a hidden surface can't grow later

// The reason is copied before SDL_Quit, which may overwrite it. SDL is shut down here because a
// System whose constructor throws never gets to its destructor.
[[noreturn]] void fail(const char* what) {
  const std::string reason = SDL_GetError();
  SDL_Quit();
  throw Error(std::string(what) + ": " + reason, 0, "WindowError");
}

// What was asked for, or the usual shape, made to fit the screen.
SDL_Point sizeOnScreen(const Window::Options& options) {
  // Stands in when SDL can't tell the bounds of the display.
  SDL_Rect screen{0, 0, 1080, 1920};
  SDL_GetDisplayUsableBounds(0, &screen);
  const bool isGiven = options.width > 0 && options.height > 0;
  const double height = isGiven ? options.height : screen.h * SHARE_OF_SCREEN;
  const double width = isGiven ? options.width : height * SHAPE;
  // Only ever shrinks, by the same factor both ways. 1080 x 1920 on a usable area of 1920 x 1024
  // leaves 960 pixels of height, so the factor is 0.5 and the window 540 x 960. SMALLEST wins over
  // the shape.
  const double fit = std::min({1.0, screen.w / width, (screen.h - TITLE_BAR) / height});
  return {std::max(static_cast<int>(width * fit), Window::SMALLEST),
          std::max(static_cast<int>(height * fit), Window::SMALLEST)};
}

void showIcon(SDL_Window* window) {
  auto icon = decodePicture(installed::read("assets/program/Icon.png").value_or(Bytes{}));
  if (!icon) return;
  // The surface borrows the pixels, so icon has to outlive it; SDL_SetWindowIcon makes its own
  // copy. The pitch is in bytes, 4 for each pixel.
  SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(icon->pixels.data(), icon->width, icon->height,
                                                            32, 4 * icon->width, SDL_PIXELFORMAT_RGBA32);
  SDL_SetWindowIcon(window, surface);
  SDL_FreeSurface(surface);
}

// Escape and the back button of a phone count as the same key.
Key keyOf(SDL_Keycode code) {
  switch (code) {
    case SDLK_ESCAPE:
    case SDLK_AC_BACK:
      return Key::back;
    case SDLK_RETURN:
    case SDLK_KP_ENTER:
      return Key::enter;
    case SDLK_BACKSPACE:
      return Key::backspace;
    default:
      return Key::other;
  }
}
}  // namespace

struct Window::System {
  SDL_Window* window = nullptr;
  SDL_GLContext context = nullptr;
  SDL_Cursor* hand = nullptr;
  bool isHidden = false;

  explicit System(const Options& options);
  ~System();
  // Bringing up the graphics takes long, so one hidden window serves all runs of a test program.
  static std::unique_ptr<System>& spare() {
    // Never deleted, so no destructor calls into SDL while the process ends.
    static auto* const kept = new std::unique_ptr<System>;
    return *kept;
  }
};

// The order matters: the video driver hint has to be set before SDL_Init, and the GL attributes
// before the window is created.
Window::System::System(const Options& options) : isHidden(options.hidden) {
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");  // a finger is no second mouse
  SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
  SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");  // until the game asks to stay awake
  // The override priority beats a driver set in the environment.
  if (options.hidden) SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
  if (SDL_Init(SDL_INIT_VIDEO) != 0) fail("No screen");
  // Without a screen SDL falls back to a driver that shows nothing, and the player would wait for ever.
  if (!SDL_GetHint(SDL_HINT_VIDEODRIVER) && SDL_GetCurrentVideoDriver() == std::string_view("offscreen")) {
    // Gives fail a reason to quote, since SDL itself saw no error here.
    SDL_SetError("neither X11 nor Wayland answers");
    fail("No screen");
  }
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);

  // A hidden window asked for at 1080 x 1920 is made at 1600 x 2960; the Window constructor then
  // sets the size that was wanted.
  const auto [width, height] =
      isHidden ? SDL_Point{std::max(options.width, HIDDEN_WIDTH), std::max(options.height, HIDDEN_HEIGHT)}
               : sizeOnScreen(options);
  const Uint32 flags = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE |
                       (options.hidden ? SDL_WINDOW_HIDDEN : SDL_WINDOW_ALLOW_HIGHDPI);
  window = SDL_CreateWindow("Quenzel", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height, flags);
  if (!window) fail("No window");
  if (!isHidden) {
    SDL_SetWindowMinimumSize(window, SMALLEST, SMALLEST);
    showIcon(window);
  }
  context = SDL_GL_CreateContext(window);
  if (!context) fail("No OpenGL ES 3");
  // With 1 each swap waits for the display, which paces the frames; a hidden window doesn't wait.
  SDL_GL_SetSwapInterval(options.hidden ? 0 : 1);
  // SDL may begin with text input switched on; here it stays off until setTyping.
  SDL_StopTextInput();
}

// Takes things down in the reverse order of their making: the context needs its window, and both
// need the video subsystem.
Window::System::~System() {
  SDL_FreeCursor(hand);
  SDL_GL_DeleteContext(context);
  SDL_DestroyWindow(window);
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

Window::Window(const Options& options) : dotsPerInch_(options.dotsPerInch) {
  // Moving empties the spare, so a second hidden window alive at the same time sets up a System of
  // its own.
  if (options.hidden) system_ = std::move(System::spare());
  if (!system_) system_ = std::make_unique<System>(options);
  if (options.hidden) resize(options.width, options.height);
}

Window::~Window() {
  // SDL finds a watch by its function and its pointer together, so both must match those given in
  // attach. Left in place, the watch would call into a program that may be gone.
  SDL_DelEventWatch(&Window::hearSystem, program_);
  if (system_->isHidden) System::spare() = std::move(system_);
}

// Counts pixels of the drawable, which can be more than the window's own units on a dense display.
int Window::width() const {
  int width = 0;
  SDL_GL_GetDrawableSize(system_->window, &width, nullptr);
  return width;
}

int Window::height() const {
  int height = 0;
  SDL_GL_GetDrawableSize(system_->window, nullptr, &height);
  return height;
}

std::optional<double> Window::dotsPerInch() const {
  float dots = 0;
  // A value from the options wins. Otherwise the display is asked, and the result is empty if it
  // can't tell. The index is negative on failure, hence the first display then.
  if (dotsPerInch_ || SDL_GetDisplayDPI(std::max(0, SDL_GetWindowDisplayIndex(system_->window)), &dots,
                                        nullptr, nullptr) != 0)
    return dotsPerInch_;
  return dots;
}

void Window::resize(int width, int height) { SDL_SetWindowSize(system_->window, width, height); }

// A phone may end the program as soon as this call returns, so the deactivation can't wait for its turn.
int Window::hearSystem(void* program, SDL_Event* event) {
  if (event->type == SDL_APP_WILLENTERBACKGROUND) static_cast<Program*>(program)->setActive(false);
  // SDL ignores what an event watch returns.
  return 0;
}

void Window::attach(Program& program) {
  program_ = &program;
  SDL_AddEventWatch(&Window::hearSystem, program_);
}

void Window::collect() {
  for (SDL_Event event; SDL_PollEvent(&event);) report(event);
}

void Window::report(const SDL_Event& event) {
  Program& program = *program_;
  Input& input = program.input();
  switch (event.type) {
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP: {
      // SDL gives touch places as shares of the window: 0.5 across 1080 pixels is 540.
      const Point place{event.tfinger.x * width(), event.tfinger.y * height()};
      // On the way up this frees the slot but still gives the number the finger had.
      const int finger = fingerOf(event.tfinger.fingerId, event.type != SDL_FINGERUP);
      if (event.type == SDL_FINGERDOWN) input.down(finger, place);
      if (event.type == SDL_FINGERMOTION) input.moved(finger, place);
      if (event.type == SDL_FINGERUP) input.up(finger, place);
      break;
    }
    case SDL_MOUSEBUTTONDOWN:
      if (event.button.button == SDL_BUTTON_LEFT) input.down(MOUSE, pixels(event.button.x, event.button.y));
      break;
    case SDL_MOUSEBUTTONUP:
      if (event.button.button == SDL_BUTTON_LEFT) input.up(MOUSE, pixels(event.button.x, event.button.y));
      break;
    case SDL_MOUSEMOTION: {
      const Point place = pixels(event.motion.x, event.motion.y);
      // Without the left button held, the motion is only hovering.
      if (event.motion.state & SDL_BUTTON_LMASK)
        input.moved(MOUSE, place);
      else
        input.hovered(place);
      break;
    }
    case SDL_MOUSEWHEEL:
      input.wheel(pixels(event.wheel.mouseX, event.wheel.mouseY), event.wheel.preciseY);
      break;
    case SDL_KEYDOWN: {
      const Key key = keyOf(event.key.keysym.sym);
      // A held back key would open a dialog and answer it.
      if (key != Key::back || !event.key.repeat) input.pressed(key, event.key.keysym.sym);
      break;
    }
    case SDL_TEXTINPUT:
      input.typed(event.text.text);
      break;
    case SDL_WINDOWEVENT:
      switch (event.window.event) {
        case SDL_WINDOWEVENT_SIZE_CHANGED:
          // The size is read now and copied into the turn, which runs later.
          program.queueTurn([&program, w = width(), h = height()] { program.resized(w, h); });
          break;
        case SDL_WINDOWEVENT_FOCUS_LOST:
        case SDL_WINDOWEVENT_MINIMIZED:
          program.queueTurn([&program] { program.setFocus(false); });
          break;
        case SDL_WINDOWEVENT_FOCUS_GAINED:
          program.queueTurn([&program] { program.setFocus(true); });
          break;
        // Only sets a flag and runs no game code, so it needs no turn.
        case SDL_WINDOWEVENT_EXPOSED:
          program.exposed();
          break;
        case SDL_WINDOWEVENT_LEAVE:
          // No pixel has this place; it tells the input that the pointer is gone.
          input.hovered({-1, -1});
          break;
        default:
          break;
      }
      break;
    case SDL_APP_DIDENTERFOREGROUND:
      program.queueTurn([&program] { program.setActive(true); });
      break;
    case SDL_QUIT:
      // Deactivation comes first, so its listeners run before the program counts as ended.
      program.queueTurn([&program] {
        program.setActive(false);
        program.quit();
      });
      break;
    default:
      break;
  }
}

void Window::showPicture() { SDL_GL_SwapWindow(system_->window); }

void Window::setTyping(bool on) { on ? SDL_StartTextInput() : SDL_StopTextInput(); }

void Window::showHand(bool hand) {
  // Made at the first use and kept in the System, so a hidden window that takes over the spare has
  // it too.
  if (hand && !system_->hand) system_->hand = SDL_CreateSystemCursor(SDL_SYSTEM_CURSOR_HAND);
  SDL_SetCursor(hand ? system_->hand : SDL_GetDefaultCursor());
}

void Window::keepAwake(bool awake) { awake ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver(); }

// Mouse events come in window units: with 540 units across 1080 pixels, an x of 100 becomes 200.
Point Window::pixels(double x, double y) const {
  int across = 1, down = 1;
  SDL_GetWindowSize(system_->window, &across, &down);
  return {x * width() / across, y * height() / down};
}

// Gives each finger that is down the lowest free number and keeps it until the finger is lifted.
// Ids 7 and 9 become 1 and 2; once 7 is up, a new id 12 becomes 1 while 9 stays 2. The list grows
// only when no slot is free.
int Window::fingerOf(long long system, bool down) {
  auto place = std::ranges::find(fingers_, system);
  if (place == fingers_.end()) place = std::ranges::find(fingers_, FREE);
  if (place == fingers_.end()) place = fingers_.insert(place, system);
  *place = down ? system : FREE;
  return static_cast<int>(place - fingers_.begin()) + 1;
}
