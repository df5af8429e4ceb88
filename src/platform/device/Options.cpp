#include "platform/device/Options.h"

#include <charconv>
#include <cstring>

#include "platform/base/Errors.h"

const char* const Options::HELP = R"(The game opens a window. Options:
  --size 1080x1920   size of the window in pixels
  --dpi 480          dots per inch that the game is told
  --seed 7           the same luck every time
  --stats            show frames per second and draw calls
Without a window (any of these):
  --steps 600        play so many frames, 60 a second of the game's time
  --touches FILE     play touches: lines of "step phase finger x y"; phases are began, moved, ended
  --picture FILE     write the last frame as a PNG
  --check-content    load everything that is installed and report what is missing or broken
)";

namespace {

template <class T>
T number(const std::string& option, std::string_view text) {
  T value{};
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  if (error != std::errc() || end != text.data() + text.size() || value <= 0)
    throw Error(option + " can't be '" + std::string(text) + "'");
  return value;
}

}  // namespace

Options Options::read(std::span<char* const> arguments) {
  Options options;
  for (std::size_t i = 0; i < arguments.size(); ++i) {
    const std::string option = arguments[i];
    const auto next = [&]() -> std::string {
      if (i + 1 == arguments.size()) throw Error(option + " needs a value");
      return arguments[++i];
    };
    if (option == "--size") {
      const std::string size = next();
      const auto cross = std::min(size.find('x'), size.size());
      options.width = number<int>(option, size.substr(0, cross));
      options.height = number<int>(option, size.substr(std::min(cross + 1, size.size())));
    } else if (option == "--dpi") {
      options.dotsPerInch = number<double>(option, next());
    } else if (option == "--seed") {
      options.seed = number<unsigned long long>(option, next());
    } else if (option == "--steps") {
      options.steps = number<int>(option, next());
    } else if (option == "--touches") {
      options.touches = next();
    } else if (option == "--picture") {
      options.picture = next();
    } else if (option == "--stats") {
      options.stats = true;
    } else if (option == "--check-content") {
      options.checkContent = true;
    } else if (option == "--help") {
      options.help = true;
    } else {
      throw Error("Unknown option '" + option + "'");
    }
  }
  return options;
}
