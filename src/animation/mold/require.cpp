/*
 * Looks up a key and throws with the whole record as JSON if it is absent.
 */
#include "animation/mold/require.h"

#include "platform/base/Errors.h"
#include "platform/data/Json.h"

Value require(const Value& record, std::string_view key) {
  if (!record.has(key))
    throw Error("Required field '" + std::string(key) + "' not present in " + writeJson(record));
  return record[key];
}
