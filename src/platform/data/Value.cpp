/*
 * Holds one JSON-like value in a variant, with loose and strict ways to read it. Lists and objects
 * sit behind shared pointers, so a change through one copy shows in the others, and clone makes a
 * separate tree. Values on their way into a list or object pass through a step that turns missing
 * into null, which leaves missing as the sign of an absent key or index. Objects keep their fields
 * in a vector for the order and add a hash index once they are long.
 */
#include "platform/data/Value.h"

#include <charconv>
#include <cmath>
#include <limits>
#include <unordered_map>

#include "platform/base/Errors.h"
#include "platform/data/Numbers.h"

struct Value::List {
  std::vector<Value> items;
};

// A long object finds its keys by an index, so that outside data with very many keys stays quick.
struct Value::Fields {
  static constexpr std::size_t LONG = 32;
  static constexpr std::size_t NONE = std::numeric_limits<std::size_t>::max();

  std::vector<Field> fields;
  std::unordered_map<std::string, std::size_t> index;  // empty, or complete

  // Scans while there are fewer than 32 fields. From then on it uses the index, which the first
  // search builds and which is built again after a removal has emptied it.
  std::size_t find(std::string_view key) {
    if (fields.size() < LONG) {
      for (std::size_t i = 0; i < fields.size(); ++i)
        if (fields[i].key == key) return i;
      return NONE;
    }
    if (index.empty())
      for (std::size_t i = 0; i < fields.size(); ++i) index.emplace(fields[i].key, i);
    const auto found = index.find(std::string(key));
    return found == index.end() ? NONE : found->second;
  }

  void set(std::string_view key, Value value) {
    // A known key keeps its place in the order and only its value changes, so the index stays
    // right.
    if (const std::size_t place = find(key); place != NONE) {
      fields[place].value = std::move(value);
      return;
    }
    // An empty index must stay empty here: with this key alone it would look complete and hide the
    // others. The size is taken before the push, so the 33rd field is entered as 32.
    if (!index.empty()) index.emplace(key, fields.size());
    fields.push_back({std::string(key), std::move(value)});
  }

  void remove(std::string_view key) {
    const std::size_t place = find(key);
    if (place == NONE) return;
    fields.erase(fields.begin() + static_cast<std::ptrdiff_t>(place));
    // The erase moved all later fields down by one, so their places in the index are wrong now.
    index.clear();
  }
};

namespace {

Value stored(Value value) { return value.isMissing() ? Value(nullptr) : value; }

// The whole text must be a number, apart from blanks around it: " 1.5 " gives 1.5, while "12px"
// and the too large "1e999" give not-a-number. Empty or blank text counts as 0.
double readNumber(std::string_view text) {
  constexpr std::string_view blanks = " \t\n\r\f\v";
  const std::size_t first = text.find_first_not_of(blanks);
  if (first == std::string_view::npos) return 0;
  text = text.substr(first, text.find_last_not_of(blanks) - first + 1);
  constexpr double none = std::numeric_limits<double>::quiet_NaN();
  // from_chars takes no leading plus, so one is dropped. "+-5" keeps its plus and fails, instead
  // of being read as -5.
  if (text.front() == '+' && !text.starts_with("+-")) text.remove_prefix(1);
  // from_chars would also take "inf" and "nan".
  if (text.find_first_not_of("0123456789.eE+-") != std::string_view::npos) return none;
  double number = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  return error == std::errc() && end == text.data() + text.size() ? number : none;
}

}  // namespace

// Not in the header: they are long, and wanted everywhere.
Value::Value() = default;
Value::Value(const Value&) = default;
// A list or object that was moved from keeps its kind but has a null pointer behind it, so it may
// only be assigned to or destroyed.
Value::Value(Value&&) noexcept = default;
Value& Value::operator=(const Value&) = default;
Value& Value::operator=(Value&&) noexcept = default;
Value::~Value() = default;

Value::Value(std::nullptr_t) : content_(nullptr) {}
Value::Value(bool flag) : content_(flag) {}
Value::Value(int number) : content_(static_cast<double>(number)) {}
// Numbers are kept as doubles: whole numbers beyond 2^53 may be rounded.
Value::Value(std::int64_t number) : content_(static_cast<double>(number)) {}
Value::Value(double number) : content_(number) {}
// Without this overload a string literal would turn into a bool, since that conversion from a
// pointer ranks before one to std::string. The text must not be null.
Value::Value(const char* text) : content_(std::string(text)) {}
Value::Value(std::string text) : content_(std::move(text)) {}
Value::Value(std::string_view text) : content_(std::string(text)) {}
Value::Value(Date date) : content_(date) {}

Value Value::list(std::vector<Value> items) {
  for (Value& item : items) item = stored(std::move(item));
  Value list;
  list.content_ = std::make_shared<List>(std::move(items));
  return list;
}

Value Value::object() { return object(std::vector<Field>()); }

// Fields go in one by one through set, so of two equal keys the later value wins, in the place of
// the first.
Value Value::object(std::vector<Field> fields) {
  Value object;
  const auto own = std::make_shared<Fields>();
  own->fields.reserve(fields.size());
  for (Field& field : fields) own->set(field.key, stored(std::move(field.value)));
  object.content_ = own;
  return object;
}

// The variant lists its types in the order of Kind, so its index is the kind: 3 is a double and
// Kind::number. A change to one order must be made in the other.
Value::Kind Value::kind() const { return static_cast<Kind>(content_.index()); }

// Recurses into lists and objects, so none may contain itself. The other kinds hold no shared
// content, and a plain copy will do.
Value Value::clone() const {
  if (kind() == Kind::list) {
    std::vector<Value> copies;
    copies.reserve(size());
    for (const Value& item : items()) copies.push_back(item.clone());
    return list(std::move(copies));
  }
  if (kind() == Kind::object) {
    std::vector<Field> copies;
    copies.reserve(size());
    for (const Field& field : fields()) copies.push_back({field.key, field.value.clone()});
    return object(std::move(copies));
  }
  return *this;
}

bool Value::has(std::string_view key) const {
  const auto* own = std::get_if<std::shared_ptr<Fields>>(&content_);
  return own && (*own)->find(key) != Fields::NONE;
}

// A nested list or object comes back shared, so changes made through the result reach the one
// stored here.
Value Value::operator[](std::string_view key) const {
  const auto* own = std::get_if<std::shared_ptr<Fields>>(&content_);
  if (!own) return {};
  const std::size_t place = (*own)->find(key);
  return place == Fields::NONE ? Value() : (*own)->fields[place].value;
}

// Throws for a value that is no object, while remove does nothing there.
void Value::set(std::string_view key, Value value) {
  if (const auto* own = std::get_if<std::shared_ptr<Fields>>(&content_))
    (*own)->set(key, stored(std::move(value)));
  else
    throw Error("Only an object takes the field '" + std::string(key) + "'");
}

void Value::remove(std::string_view key) {
  if (const auto* own = std::get_if<std::shared_ptr<Fields>>(&content_)) (*own)->remove(key);
}

// The reference leads into the shared object: adding or removing a field through any copy can
// invalidate it.
const std::vector<Value::Field>& Value::fields() const {
  static const std::vector<Field> none;
  const auto* own = std::get_if<std::shared_ptr<Fields>>(&content_);
  return own ? (*own)->fields : none;
}

const std::vector<Value>& Value::items() const {
  static const std::vector<Value> none;
  const auto* own = std::get_if<std::shared_ptr<List>>(&content_);
  return own ? (*own)->items : none;
}

std::size_t Value::size() const { return kind() == Kind::object ? fields().size() : items().size(); }

Value Value::at(std::size_t index) const { return index < items().size() ? items()[index] : Value(); }

// The index just past the end makes setAt lengthen the list by one. On another kind size 0 is
// passed on, and setAt throws.
void Value::push(Value value) { setAt(items().size(), std::move(value)); }

void Value::setAt(std::size_t index, Value value) {
  const auto* own = std::get_if<std::shared_ptr<List>>(&content_);
  if (!own) throw Error("Only a list takes items");
  auto& items = (*own)->items;
  // Setting index 4 in a list of two makes it five long, with nulls at 2 and 3.
  if (index >= items.size()) items.resize(index + 1, nullptr);
  items[index] = stored(std::move(value));
}

// The leading :: reaches the free function; without it the name would find this member.
int Value::toInt() const { return ::toInt(toNumber()); }

double Value::toNumber() const {
  switch (kind()) {
    case Kind::null:
      return 0;
    case Kind::boolean:
      return std::get<bool>(content_) ? 1 : 0;
    case Kind::number:
      return std::get<double>(content_);
    case Kind::text:
      return readNumber(std::get<std::string>(content_));
    case Kind::date:
      return std::get<Date>(content_).milliseconds;
    // Missing values, lists and objects end here, whereas null counts as 0.
    default:
      return std::numeric_limits<double>::quiet_NaN();
  }
}

// Text is true unless it is empty, so "0" and "false" are true. Dates, lists and objects are true
// even at zero or without content.
bool Value::toFlag() const {
  switch (kind()) {
    case Kind::missing:
    case Kind::null:
      return false;
    case Kind::boolean:
      return std::get<bool>(content_);
    case Kind::number:
      return std::get<double>(content_) != 0 && !std::isnan(std::get<double>(content_));
    case Kind::text:
      return !std::get<std::string>(content_).empty();
    default:
      return true;
  }
}

std::optional<std::string> Value::toText() const {
  switch (kind()) {
    case Kind::boolean:
      return std::get<bool>(content_) ? "true" : "false";
    case Kind::number:
      return shortest(std::get<double>(content_));
    case Kind::text:
      return std::get<std::string>(content_);
    default:
      return std::nullopt;
  }
}

// Converts nothing: a field with the text "5" gives none when read as a number. T must be one of
// the variant's types.
template <class T>
std::optional<T> Value::strict(std::string_view key) const {
  const Value field = (*this)[key];
  const T* value = std::get_if<T>(&field.content_);
  return value ? std::optional(*value) : std::nullopt;
}

std::optional<std::string> Value::text(std::string_view key) const { return strict<std::string>(key); }
std::optional<double> Value::number(std::string_view key) const { return strict<double>(key); }
std::optional<bool> Value::flag(std::string_view key) const { return strict<bool>(key); }
std::optional<Value::Date> Value::date(std::string_view key) const { return strict<Date>(key); }

std::optional<Value> Value::list(std::string_view key) const {
  const Value field = (*this)[key];
  return field.kind() == Kind::list ? std::optional(field) : std::nullopt;
}

std::optional<Value> Value::object(std::string_view key) const {
  const Value field = (*this)[key];
  return field.kind() == Kind::object ? std::optional(field) : std::nullopt;
}
