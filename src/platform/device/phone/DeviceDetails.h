/*
 * Answers questions about the device. By default each text is missing and the platform is other,
 * so callers must be ready for an empty optional.
 */
#pragma once
#include <optional>
#include <string>

#include "platform/base/Object.h"

class DeviceDetails : public Object {
 public:
  enum class Platform { android, ios, other };

  virtual bool available() const { return false; }
  virtual std::optional<std::string> maker() const { return {}; }
  virtual std::optional<std::string> model() const { return {}; }
  virtual std::optional<std::string> name() const { return {}; }
  virtual std::optional<std::string> systemName() const { return {}; }
  virtual std::optional<std::string> systemVersion() const { return {}; }
  virtual Platform platform() const { return Platform::other; }
};
