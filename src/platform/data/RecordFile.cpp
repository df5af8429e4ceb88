/*
 * Turns a record's values into bytes and back. Encoding lays the JSON text behind a 16-byte header
 * and computes the checksum last, because it covers the version and the length. Decoding tests the
 * header before it parses; a broken header or unusable text gives the default result, damaged with
 * missing values.
 */
#include "platform/data/RecordFile.h"

#include <zlib.h>

#include <algorithm>

#include "platform/data/Json.h"

namespace {

constexpr std::uint32_t MAGIC = 0x44524352;  // "RCRD"
constexpr std::uint32_t VERSION = 1;
constexpr std::size_t HEADER = 16;  // magic, checksum of all that follows, version, length of the text
constexpr std::string_view DATE = "$date";

// Lowest byte first on every machine: 1 becomes 01 00 00 00.
void put(Bytes& bytes, std::size_t at, std::uint32_t number) {
  for (int i = 0; i < 4; ++i) bytes[at + i] = static_cast<std::uint8_t>(number >> 8 * i);
}

std::uint32_t get(const Bytes& bytes, std::size_t at) {
  std::uint32_t number = 0;
  for (int i = 0; i < 4; ++i) number |= std::uint32_t{bytes[at + i]} << 8 * i;
  return number;
}

std::uint32_t checksum(const Bytes& bytes) {
  return static_cast<std::uint32_t>(crc32_z(0, bytes.data() + 8, bytes.size() - 8));
}

// Value(value) shares its list or object with the original, so setAt and set change that in place.
// An object becomes a date only when a numeric $date is its sole field.
Value withDates(const Value& value) {
  if (value.kind() == Value::Kind::list) {
    for (std::size_t i = 0; i < value.size(); ++i) Value(value).setAt(i, withDates(value.at(i)));
  } else if (value.kind() == Value::Kind::object) {
    if (const auto date = value.number(DATE); date && value.size() == 1) return Value::Date{*date};
    for (const Value::Field& field : value.fields()) Value(value).set(field.key, withDates(field.value));
  }
  return value;
}

}  // namespace

Bytes RecordFile::encode(const Value& values) {
  const std::string text = writeJson(values);
  Bytes bytes(HEADER + text.size());
  put(bytes, 0, MAGIC);
  put(bytes, 8, VERSION);
  put(bytes, 12, static_cast<std::uint32_t>(text.size()));
  std::ranges::copy(text, bytes.begin() + HEADER);
  put(bytes, 4, checksum(bytes));
  return bytes;
}

RecordFile RecordFile::decode(const Bytes& bytes) {
  if (bytes.size() < HEADER || get(bytes, 0) != MAGIC || get(bytes, 4) != checksum(bytes)) return {};
  // Comes after the checksum, so a flipped bit in the version can't pass for a newer one.
  if (get(bytes, 8) > VERSION) return {State::newer, {}};
  if (get(bytes, 12) != bytes.size() - HEADER) return {};
  try {
    const Value values = parseJson(asText(bytes).substr(HEADER));
    if (values.kind() == Value::Kind::object) return {State::sound, withDates(values)};
  } catch (const JsonError&) {
  }
  return {};
}
