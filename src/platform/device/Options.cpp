/*
 * Reads the command line from left to right into Options. Values are checked as they are read, and
 * the first that does not fit, or an unknown option, ends the reading with an Error. When an
 * option is repeated, the last value counts.
 */
#include "platform/device/Options.h"

#include <charconv>
#include <limits>

#include "platform/base/Errors.h"
#include "platform/device/Window.h"

// help.inc becomes part of this statement, so it has to hold a string literal.
const char* const Options::HELP =
#include "help.inc"
    ;

namespace {

constexpr double MOST_DOTS = 2000;  // per inch

// The whole text must be the number: '12px' stops at the p and is refused, as is an empty text.
template <class T>
T number(const std::string& option, std::string_view text, T least = 1,
         T most = std::numeric_limits<T>::max()) {
  T value{};
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  // Written as a negation so that NaN, which fails both comparisons, is refused too.
  if (error != std::errc() || end != text.data() + text.size() || !(value >= least && value <= most))
    throw Error(option + " can't be '" + std::string(text) + "'");
  return value;
}

int side(const std::string& name, std::string_view text) {
  const std::string range = std::to_string(Window::SMALLEST) + " to " + std::to_string(Window::LARGEST);
  return number<int>("The " + name + " of --size (" + range + ")", text, Window::SMALLEST, Window::LARGEST);
}

}  // namespace

Options Options::read(std::span<char* const> arguments) {
  Options options;
  for (std::size_t i = 0; i < arguments.size(); ++i) {
    const std::string option = arguments[i];
    // Moves i on, so that the loop does not take the value for an option.
    const auto next = [&]() -> std::string {
      if (i + 1 == arguments.size() || !*arguments[i + 1]) throw Error(option + " needs a value");
      return arguments[++i];
    };
    if (option == "--size") {
      const std::string size = next();
      // '1080x1920' is cut at 4 into '1080' and '1920'. Without an x the height is left empty,
      // which side() refuses.
      const auto cross = std::min(size.find('x'), size.size());
      options.width = side("width", size.substr(0, cross));
      options.height = side("height", size.substr(std::min(cross + 1, size.size())));
    } else if (option == "--dpi") {
      options.dotsPerInch = number<double>(option, next(), 1, MOST_DOTS);
    } else if (option == "--seed") {
      // The default least value applies, so 0 is refused.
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
