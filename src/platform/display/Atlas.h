#pragma once
#include <string>
#include <unordered_map>
#include <vector>

#include "platform/display/Texture.h"

// Named textures of one picture.
class Atlas : public Object {
 public:
  // Exact name, odd spellings included. An unknown name gives none, is logged once and counted.
  Ref<Texture> texture(const std::string& name) const;
  bool has(const std::string& name) const { return textures_.contains(name); }
  std::vector<std::string> names() const;
  void add(const std::string& name, Ref<Texture> texture) { textures_[name] = std::move(texture); }

 private:
  std::unordered_map<std::string, Ref<Texture>> textures_;
};
