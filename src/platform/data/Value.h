#pragma once
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

// The open record type of JSON, saved records, remote configuration and event parameters.
// Lists and objects are shared: a copy is the same object. Objects keep the order of their keys.
class Value {
 public:
  enum class Kind { missing, null, boolean, number, text, date, list, object };
  struct Date {
    double milliseconds = 0;  // since 1970
    bool operator==(const Date&) const = default;
  };
  struct Field;

  Value();  // missing
  Value(const Value&);
  Value(Value&&) noexcept;
  Value& operator=(const Value&);
  Value& operator=(Value&&) noexcept;
  ~Value();
  Value(std::nullptr_t);
  Value(bool flag);
  Value(int number);
  Value(std::int64_t number);
  Value(double number);
  Value(const char* text);
  Value(std::string text);
  Value(std::string_view text);
  Value(Date date);
  static Value list(std::vector<Value> items = {});
  static Value object();
  static Value object(std::vector<Field> fields);

  Kind kind() const;
  bool isMissing() const { return kind() == Kind::missing; }
  Value clone() const;  // deep

  // Objects. A key that is absent, or any key of another kind, reads as missing. A field given
  // without a value (missing) is stored as null.
  bool has(std::string_view key) const;
  Value operator[](std::string_view key) const;
  void set(std::string_view key, Value value);
  void remove(std::string_view key);
  const std::vector<Field>& fields() const;  // empty for every other kind

  // Lists. An index outside reads as missing.
  const std::vector<Value>& items() const;  // empty for every other kind
  std::size_t size() const;                 // of a list or an object
  Value at(std::size_t index) const;
  void push(Value value);
  void setAt(std::size_t index, Value value);  // lengthens the list with nulls

  // Loose reading, never an error.
  int toInt() const;        // cut toward zero, wrapped to 32 bits
  double toNumber() const;  // not-a-number for what is none
  bool toFlag() const;
  std::optional<std::string> toText() const;

  // Strict reading of a field: none for a missing key or a value of another kind.
  std::optional<std::string> text(std::string_view key) const;
  std::optional<double> number(std::string_view key) const;
  std::optional<bool> flag(std::string_view key) const;
  std::optional<Value> list(std::string_view key) const;
  std::optional<Value> object(std::string_view key) const;
  std::optional<Date> date(std::string_view key) const;

 private:
  struct List;
  struct Fields;
  template <class T>
  std::optional<T> strict(std::string_view key) const;

  std::variant<std::monostate, std::nullptr_t, bool, double, std::string, Date, std::shared_ptr<List>,
               std::shared_ptr<Fields>>
      content_;
};

struct Value::Field {
  std::string key;
  Value value;
};
