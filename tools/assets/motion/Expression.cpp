/*
 * Fills the {...} parts of a text with values and results. filled finds the braces, takes a plain
 * name straight from the values and gives anything else to evaluated, which runs a Reader over it.
 * The Reader calculates while it reads: sum calls product, product calls factor, and factor goes
 * back to sum for brackets and arguments, so the nesting of the calls gives * / % their precedence
 * over + and -.
 */
#include "motion/Expression.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <cstdio>
#include <numbers>
#include <stdexcept>
#include <vector>

namespace {

// The seed is rounded to thousandths and its bits are mixed as in SplitMix64. Nothing is
// remembered between calls, so a seed gives the same number in each run. The upper 53 bits, as
// many as a double holds exactly, give a result from 0 to just below 1; seed 0 gives 0.
double noise(double seed) {
  auto bits = std::uint64_t(std::int64_t(std::llround(seed * 1000))) * 0x9e3779b97f4a7c15u;
  bits = (bits ^ bits >> 30) * 0xbf58476d1ce4e5b9u;
  bits = (bits ^ bits >> 27) * 0x94d049bb133111ebu;
  return double((bits ^ bits >> 31) >> 11) * 0x1p-53;
}

class Reader {
 public:
  Reader(const std::string& text, const Values& values) : text_(text), values_(values) {}

  double all() {
    const double result = sum();
    // The whole text must be used up: "2 3" stops at the 3 and fails.
    if (next() != 0) fail();
    return result;
  }

 private:
  [[noreturn]] void fail() const { throw std::runtime_error("cannot work out {" + text_ + "}"); }

  // Skips blanks but does not take the character it returns; 0 stands for the end of the text.
  char next() {
    while (at_ < text_.size() && text_[at_] == ' ') ++at_;
    return at_ < text_.size() ? text_[at_] : char(0);
  }
  bool take(char wanted) {
    if (next() != wanted) return false;
    ++at_;
    return true;
  }

  // Works from left to right, so 10 - 4 - 3 is 3.
  double sum() {
    double result = product();
    for (;;) {
      if (take('+'))
        result += product();
      else if (take('-'))
        result -= product();
      else
        return result;
    }
  }

  // fmod keeps the sign of the left side: -7 % 3 is -1, not 2.
  double product() {
    double result = factor();
    for (;;) {
      if (take('*'))
        result *= factor();
      else if (take('/'))
        result /= factor();
      else if (take('%'))
        result = std::fmod(result, factor());
      else
        return result;
    }
  }

  double factor() {
    if (take('-')) return -factor();
    if (take('(')) {
      const double result = sum();
      if (!take(')')) fail();
      return result;
    }
    const char first = next();
    // Taken after next(), which has moved at_ past the blanks.
    const auto start = at_;
    if (std::isdigit(static_cast<unsigned char>(first)) || first == '.') {
      while (at_ < text_.size() &&
             (std::isdigit(static_cast<unsigned char>(text_[at_])) || text_[at_] == '.'))
        ++at_;
      return std::stod(text_.substr(start, at_ - start));
    }
    while (at_ < text_.size() && (std::isalnum(static_cast<unsigned char>(text_[at_])) || text_[at_] == '_'))
      ++at_;
    const std::string name = text_.substr(start, at_ - start);
    // Neither a number nor a name stands here, as in "2 +" or "min()".
    if (name.empty()) fail();
    return take('(') ? function(name) : value(name);
  }

  double value(const std::string& name) const {
    const auto found = values_.find(name);
    if (found == values_.end()) throw std::runtime_error("no value '" + name + "'");
    std::size_t read = 0;
    try {
      const double number = std::stod(found->second, &read);
      // The whole value must be a number: "12px" reads as 12 but leaves two letters, so it is
      // refused like a word.
      if (read == found->second.size()) return number;
    } catch (const std::logic_error&) {
    }
    throw std::runtime_error("'" + name + "' is '" + found->second + "', not a number");
  }

  // factor has already taken the opening bracket. Each argument is a full sum, so calls can be
  // nested.
  double function(const std::string& name) {
    std::vector<double> given{sum()};
    while (take(',')) given.push_back(sum());
    if (!take(')')) fail();
    constexpr double degree = std::numbers::pi / 180;
    const double a = given[0];
    if (given.size() == 1) {
      if (name == "sin") return std::sin(a * degree);
      if (name == "cos") return std::cos(a * degree);
      if (name == "sqrt") return std::sqrt(a);
      if (name == "abs") return std::abs(a);
      if (name == "floor") return std::floor(a);
      if (name == "noise") return noise(a);
    } else if (given.size() == 2) {
      if (name == "min") return std::min(a, given[1]);
      if (name == "max") return std::max(a, given[1]);
    }
    throw std::runtime_error("no function '" + name + "' with that many numbers");
  }

  const std::string& text_;
  const Values& values_;
  std::size_t at_ = 0;
};

}  // namespace

// Four decimals are printed first, so cutting zeros stops at the point at the latest: "10.0000"
// becomes "10." and then "10". A tiny negative number would end as "-0" and becomes "0".
std::string shortNumber(double number) {
  char text[64];
  std::snprintf(text, sizeof text, "%.4f", number);
  std::string result = text;
  result.erase(result.find_last_not_of('0') + 1);
  if (result.ends_with('.')) result.pop_back();
  return result == "-0" ? "0" : result;
}

double evaluated(const std::string& expression, const Values& values) {
  const double result = Reader(expression, values).all();
  // Catches what arithmetic lets through without an exception, such as 1/0 or the root of a
  // negative number.
  if (!std::isfinite(result)) throw std::runtime_error("{" + expression + "} has no result");
  return result;
}

std::string filled(const std::string& text, const Values& values) {
  std::string out;
  std::size_t from = 0;
  for (std::size_t start; (start = text.find('{', from)) != std::string::npos;) {
    const auto end = text.find('}', start);
    if (end == std::string::npos) throw std::runtime_error("{ without }");
    const std::string inside = text.substr(start + 1, end - start - 1);
    out += text.substr(from, start - from);
    // The name is looked up first, so a value here may be a word, such as a picture's name. With
    // x=2 and name=leaf, "{name} {x+1}" gives "leaf 3". What is put in is not searched for braces
    // again.
    const auto value = values.find(inside);
    out += value != values.end() ? value->second : shortNumber(evaluated(inside, values));
    from = end + 1;
  }
  return out + text.substr(from);
}
