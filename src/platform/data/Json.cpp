/*
 * Translates between JSON text and Value by means of nlohmann's library. For reading, the parser
 * reports each piece to a Builder, which keeps a stack of the containers still open. For writing,
 * toJson builds an ordered tree that is then dumped as text. Both directions refuse more than
 * DEPTH nested containers, which also bounds the recursion of toJson.
 */
#include "platform/data/Json.h"

#include <cmath>
#include <nlohmann/json.hpp>

#include "platform/base/Errors.h"

namespace {

constexpr std::size_t DEPTH = 64;

// Builds a Value from the parser's reports.
class Builder : public nlohmann::json_sax<nlohmann::json> {
 public:
  Value result;

  bool null() override { return add(nullptr); }
  bool boolean(bool flag) override { return add(flag); }
  // Numbers are doubles from here on, so whole ones beyond 2^53 may lose their last digits.
  bool number_integer(number_integer_t number) override { return add(static_cast<double>(number)); }
  bool number_unsigned(number_unsigned_t number) override { return add(static_cast<double>(number)); }
  bool number_float(number_float_t number, const string_t&) override { return add(number); }
  bool string(string_t& text) override { return add(std::move(text)); }
  bool binary(binary_t&) override { return false; }
  bool start_object(std::size_t) override { return open(Value::object()); }
  bool start_array(std::size_t) override { return open(Value::list()); }
  bool end_object() override { return close(); }
  bool end_array() override { return close(); }
  bool key(string_t& key) override {
    // Kept until add receives the value that belongs to it.
    open_.back().key = std::move(key);
    return true;
  }
  bool parse_error(std::size_t position, const std::string&,
                   const nlohmann::json::exception& error) override {
    // Throwing here leaves too deep nesting as the one reason for sax_parse to return false on a
    // text, and parseJson words its error accordingly.
    throw JsonError(error.what(), position);
  }

 private:
  struct Level {
    Value value;
    std::string key;  // of the field that comes next
  };

  // Goes into the innermost open container, or becomes the result when none is open.
  bool add(Value value) {
    if (open_.empty())
      result = std::move(value);
    else if (Level& level = open_.back(); level.value.kind() == Value::Kind::object)
      level.value.set(level.key, std::move(value));
    else
      level.value.push(std::move(value));
    return true;
  }
  bool open(Value value) {
    // The container enters its parent while still empty and is filled through the stack
    // afterwards. close only pops, so this relies on copies of a list or object sharing their
    // content.
    add(value);
    open_.push_back({std::move(value), {}});
    // The 64th level still passes; the 65th returns false, which stops the parser.
    return open_.size() <= DEPTH;
  }
  bool close() {
    open_.pop_back();
    return true;
  }

  std::vector<Level> open_;
};

// Lets the reader say where it stands when it stops for a reason of its own.
struct Reading {
  using iterator_category = std::input_iterator_tag;
  using value_type = char;
  using difference_type = std::ptrdiff_t;
  using pointer = const char*;
  using reference = const char&;

  const char* at;
  // Points to one variable outside, because the parser works on copies of the iterator and
  // parseJson must still learn how far they came.
  const char** reached;
  reference operator*() const { return *at; }
  Reading& operator++() {
    *reached = ++at;
    return *this;
  }
  bool operator==(const Reading& other) const { return at == other.at; }
};

using Json = nlohmann::ordered_json;

Json toJson(const Value& value, std::size_t depth) {
  using Kind = Value::Kind;
  // A date counts as nested because it is written as an object with the single field "$date".
  const bool isNested =
      value.kind() == Kind::list || value.kind() == Kind::object || value.kind() == Kind::date;
  // The outermost container has depth 0, so 64 levels can be written, just as many as can be read.
  if (isNested && depth == DEPTH)
    throw Error("A value nested deeper than " + std::to_string(DEPTH) + " can't be written");
  switch (value.kind()) {
    case Kind::boolean:
      return value.toFlag();
    case Kind::text:
      return *value.toText();
    case Kind::date:
      return {{"$date", toJson(value.toNumber(), depth)}};
    case Kind::number: {
      const double number = value.toNumber();
      // 3.0 is written as 3. Not-a-number differs from itself and infinity fails the limit, so
      // both stay doubles, which the library writes as null; the limit also keeps the cast within
      // 64 bits.
      const bool isWhole = number == std::trunc(number) && std::abs(number) < 0x1p63;
      return isWhole ? Json(static_cast<std::int64_t>(number)) : Json(number);
    }
    case Kind::list: {
      Json::array_t items;
      items.reserve(value.size());
      for (const Value& item : value.items()) items.push_back(toJson(item, depth + 1));
      return items;
    }
    case Kind::object: {
      Json::object_t fields;
      fields.reserve(value.size());
      // The plain vector's operation: the keys are known to differ.
      for (const Value::Field& field : value.fields())
        fields.Json::object_t::Container::emplace_back(field.key, toJson(field.value, depth + 1));
      return fields;
    }
    default:
      return nullptr;
  }
}

}  // namespace

Value parseJson(std::string_view text) {
  Builder builder;
  const char* reached = text.data();
  const Reading begin{text.data(), &reached}, end{text.data() + text.size(), &reached};
  if (!nlohmann::json::sax_parse(begin, end, &builder))
    throw JsonError("nested deeper than " + std::to_string(DEPTH),
                    static_cast<std::size_t>(reached - text.data()));
  return builder.result;
}

std::string writeJson(const Value& value) {
  // Bytes that aren't UTF-8 come out as U+FFFD; the library would otherwise throw. The -1 asks for
  // a single line.
  return toJson(value, 0).dump(-1, ' ', false, Json::error_handler_t::replace);
}
