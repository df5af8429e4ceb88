#include "platform/device/phone/AddressOpener.h"

#include <SDL.h>

#include <algorithm>
#include <array>

#include "platform/data/Log.h"

void AddressOpener::open(const std::string& address) {
  static constexpr std::array<std::string_view, 3> KINDS{"http://", "https://", "mailto:"};
  const bool known = std::ranges::any_of(KINDS, [&](auto kind) { return address.starts_with(kind); });
  // The address goes to the system as one argument, never through a shell.
  if (!known || SDL_OpenURL(address.c_str()) != 0) logLine("Can't open this kind of address here");
}
