/*
 * Puts SDL events into the system's queue and checks which touches, keys and activation changes
 * reach the game. Small makers fill one event each; the local after() pushes a group, makes one
 * step and hands back the words that the listeners noted. One finger stays down from the second
 * group into the third, so the order of the groups matters.
 */
#include <SDL.h>
#include <gmock/gmock.h>

#include "platform/device/Driver.h"
#include "platform/display/Shapes.h"
#include "platform/display/Touch.h"

using testing::ElementsAre;

namespace {

SDL_Event mouse(Uint32 type, int x, int y, Uint8 button = SDL_BUTTON_LEFT) {
  SDL_Event event{};
  event.type = type;
  // SDL_Event is a union, so only the member that belongs to the type may be filled. A motion
  // carries a mask of the held buttons, a click the number of one button.
  if (type == SDL_MOUSEMOTION)
    event.motion = {.type = type, .state = Uint32(SDL_BUTTON(button)), .x = x, .y = y};
  else
    event.button = {.type = type, .button = button, .x = x, .y = y};
  return event;
}

// x and y are shares of the window: 0.25 and 0.5 in 400 x 600 make 100,300.
SDL_Event finger(Uint32 type, SDL_FingerID id, float x, float y) {
  SDL_Event event{};
  event.tfinger = {.type = type, .fingerId = id, .x = x, .y = y};
  return event;
}

SDL_Event key(SDL_Keycode code, bool isHeld = false) {
  SDL_Event event{};
  event.key = {.type = SDL_KEYDOWN, .repeat = isHeld, .keysym = {.sym = code}};
  return event;
}

SDL_Event window(SDL_WindowEventID what) {
  SDL_Event event{};
  event.window = {.type = SDL_WINDOWEVENT, .event = static_cast<Uint8>(what)};
  return event;
}

}  // namespace

// From what the system reports to what the game hears.
TEST(WindowTest, TellsTheGameWhatHappens) {
  Driver driver({.width = 400, .height = 600});
  std::vector<std::string> heard;
  const auto ground = make<Shapes>();
  ground->rect(0, 0, 400, 600, 0);
  ground->onTouch.connect([&, node = ground.get()](const TouchEvent& event) {
    const Touch& touch = *event.touch(node);
    // Indexed by the number of the phase, so the order here must be that of the enum.
    constexpr const char* phases[] = {"hover", "began", "moved", "ended"};
    heard.push_back(std::string(phases[static_cast<int>(touch.phase)]) + " " + std::to_string(touch.id) +
                    " " + std::to_string(std::lround(touch.place.x)) + "," +
                    std::to_string(std::lround(touch.place.y)));
  });
  program().stage().addChild(ground);
  program().onKeyDown.connect([&](KeyPress& press) {
    heard.push_back(press.key == Key::back ? "back" : "key");
    press.suppress();
  });
  program().onDeactivated.connect([&] { heard.push_back("off"); });
  program().onActivated.connect([&] { heard.push_back("on"); });
  const auto after = [&](std::initializer_list<SDL_Event> events) {
    // The whole group is queued before the one step, so moves of a pointer within it merge: 30,40
    // is not heard, 50,60 is.
    for (SDL_Event event : events) SDL_PushEvent(&event);
    driver.step();
    return std::exchange(heard, {});
  };

  EXPECT_THAT(after({mouse(SDL_MOUSEBUTTONDOWN, 10, 20), mouse(SDL_MOUSEMOTION, 30, 40),
                     mouse(SDL_MOUSEMOTION, 50, 60), mouse(SDL_MOUSEBUTTONUP, 50, 60),
                     mouse(SDL_MOUSEBUTTONDOWN, 10, 20, SDL_BUTTON_RIGHT)}),
              ElementsAre("began 0 10,20", "moved 0 50,60", "ended 0 50,60"));
  // Fingers come in parts of the window, with numbers of the system's own.
  EXPECT_THAT(after({finger(SDL_FINGERDOWN, 700, 0.5, 0.5), finger(SDL_FINGERDOWN, 900, 0.25, 0.5),
                     finger(SDL_FINGERUP, 700, 0.5, 0.5), finger(SDL_FINGERMOTION, 900, 0.25, 0.1)}),
              ElementsAre("began 1 200,300", "began 2 100,300", "ended 1 200,300", "moved 2 100,60"));
  // Losing the focus and being minimized make one "off". The finger still down is ended before it,
  // at its last place 100,60, and its own lifting afterwards is ignored.
  EXPECT_THAT(after({window(SDL_WINDOWEVENT_FOCUS_LOST), window(SDL_WINDOWEVENT_MINIMIZED),
                     finger(SDL_FINGERUP, 900, 0, 0), window(SDL_WINDOWEVENT_FOCUS_GAINED)}),
              ElementsAre("ended 2 100,60", "off", "on"));
  // A held escape is not told again, a held letter is: one "back", two "key".
  EXPECT_THAT(after({key(SDLK_ESCAPE), key(SDLK_ESCAPE, true), key(SDLK_a), key(SDLK_a, true)}),
              ElementsAre("back", "key", "key"));
  SDL_Event close{};
  close.type = SDL_QUIT;
  EXPECT_THAT(after({close}), ElementsAre("off"));
  EXPECT_TRUE(driver.hasEnded());
}
