#include "services/Downloads.h"

#include <algorithm>

#include "platform/data/Calendar.h"
#include "platform/data/Log.h"
#include "platform/device/Http.h"
#include "services/KVMobileUtils.h"
#include "services/Services.h"

namespace {

constexpr const char* LEVELS = "levels.xml";

std::optional<XmlDocument> parseLevels(const Bytes& bytes) {
  try {
    return XmlDocument::parse(asText(bytes));
  } catch (const XmlError&) {
    logLine("Could not parse XML for levels.xml");
    return std::nullopt;
  }
}

}  // namespace

void Downloads::cache(const std::string& address, const std::string& fileName, double refreshDays) {
  const double limit = now() - refreshDays * KVMobileUtils::DAY;
  if (storage().exists(fileName) && storage().modified(fileName).value_or(0) >= limit) return;
  if (address.empty()) return;
  // The version of this very request: another may be announced while it is on its way.
  const auto received = [self = shared(this), fileName,
                         version = announcedVersion_](const HttpAnswer& answer) {
    if (fileName == LEVELS)
      self->storeLevels(answer.bytes, version);
    else
      store(fileName, answer.bytes);
  };
  http().send({.address = address}, received, [fileName](const HttpFailure& failure) {
    logLine("Could not download " + fileName + ": " + failure.text);
  });
}

bool Downloads::store(const std::string& fileName, const Bytes& bytes) {
  if (storage().write(fileName, bytes)) return true;
  logLine("Could not write " + fileName + ": " + storage().files().lastError());
  return false;
}

void Downloads::announceLevels(int version) {
  const ServicesRecord& record = services().record;
  if (version <= std::max(record["levelsversion"].toInt(), record.shippedLevels())) return;
  announcedVersion_ = version;
  cache(services().staticsAddress(LEVELS), LEVELS);
}

void Downloads::storeLevels(const Bytes& bytes, int version) {
  const auto levels = parseLevels(bytes);
  // The file first: a version without its list would never be fetched again.
  if (!levels || !store(LEVELS, bytes)) return;
  levels_ = levels;
  hasNewLevels_ = true;
  services().record.save("levelsversion", version);
}

std::optional<XmlDocument> Downloads::takeLevels() {
  hasNewLevels_ = false;
  // One from before an update of the game must not replace the newer one that came with it.
  if (services().record["levelsversion"].toInt() <= services().record.shippedLevels()) return std::nullopt;
  if (!levels_)
    if (const auto bytes = storage().read(LEVELS)) levels_ = parseLevels(*bytes);
  return levels_;
}
