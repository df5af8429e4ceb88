#pragma once
#include "platform/data/Storage.h"
#include "platform/data/Value.h"

// The bytes of a saved record: a header of 16 bytes, which all versions share, and JSON.
struct RecordFile {
  enum class State { sound, damaged, newer };
  State state = State::damaged;
  Value values;

  static RecordFile decode(const Bytes& bytes);
  // Throws when the values can't be written.
  static Bytes encode(const Value& values);
};
