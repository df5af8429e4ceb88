/*
 * Returns the tags given to setLanguages, or asks SDL anew on each call while there are none.
 */
#include "platform/data/Languages.h"

#include <SDL_locale.h>
#include <SDL_stdinc.h>

#include <memory>

namespace {
std::vector<std::string>& chosen() {
  static std::vector<std::string> tags;
  return tags;
}
}  // namespace

std::vector<std::string> languages() {
  if (!chosen().empty()) return chosen();
  const std::unique_ptr<SDL_Locale, decltype(&SDL_free)> locales(SDL_GetPreferredLocales(), &SDL_free);
  std::vector<std::string> tags;
  // SDL ends its array with an entry without language, and gives null when it knows no locale.
  for (const SDL_Locale* locale = locales.get(); locale && locale->language; ++locale) {
    std::string tag = locale->language;
    // These name the system's neutral setting, not a language.
    if (tag == "C" || tag == "POSIX") continue;
    if (locale->country) tag += std::string("-") + locale->country;
    tags.push_back(std::move(tag));
  }
  return tags;
}

void setLanguages(std::vector<std::string> tags) { chosen() = std::move(tags); }
