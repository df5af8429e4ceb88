/*
 * Finds textures by exact name and lists the names sorted, as the map keeps no order.
 */
#include "platform/display/Atlas.h"

#include <algorithm>
#include <set>

#include "platform/data/Log.h"
#include "platform/display/Graphics.h"

Ref<Texture> Atlas::texture(const std::string& name) const {
  const auto found = textures_.find(name);
  if (found != textures_.end()) return found->second;
  // Shared by all atlases, so a name missing from two of them counts once; never freed, so it
  // stays usable until exit.
  static std::set<std::string>& missing = *new std::set<std::string>;
  if (missing.insert(name).second) {
    ++graphics().missingTextures;
    logLine("No texture '" + name + "'");
  }
  return nullptr;
}

std::vector<std::string> Atlas::names() const {
  std::vector<std::string> names;
  for (const auto& [name, texture] : textures_) names.push_back(name);
  std::ranges::sort(names);
  return names;
}
