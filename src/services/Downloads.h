#pragma once
#include <optional>
#include <string>

#include "platform/base/Object.h"
#include "platform/data/Storage.h"
#include "platform/data/Xml.h"

// Copies of files from the web in the storage folder; above all the newer level list.
class Downloads : public Object {
 public:
  // Fetches the file when it is missing or older than that.
  void cache(const std::string& address, const std::string& fileName, double refreshDays = 1);
  // Replaces the file whole or not at all; a failure is traced.
  static bool store(const std::string& fileName, const Bytes& bytes);

  void announceLevels(int version);
  bool hasNewLevels() const { return hasNewLevels_; }
  std::optional<XmlDocument> takeLevels();

 private:
  void storeLevels(const Bytes& bytes, int version);

  std::optional<XmlDocument> levels_;
  bool hasNewLevels_ = false;
  int announcedVersion_ = 0;
};
