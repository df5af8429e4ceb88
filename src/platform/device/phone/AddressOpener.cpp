#include "platform/device/phone/AddressOpener.h"

#include <SDL.h>

#include <algorithm>
#include <array>

#include "platform/data/Log.h"

bool AddressOpener::canOpen(const std::string& address) const {
  static constexpr std::array<std::string_view, 3> KINDS{"http://", "https://", "mailto:"};
  return std::ranges::any_of(KINDS, [&](auto kind) { return address.starts_with(kind); });
}

void AddressOpener::open(const std::string& address) {
  // The address goes to the system as one argument, never through a shell.
  if (!canOpen(address) || SDL_OpenURL(address.c_str()) != 0) logLine("Can't open this kind of address here");
}
