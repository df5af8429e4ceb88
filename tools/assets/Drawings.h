#pragma once
#include <map>
#include <optional>
#include <set>
#include <string>

#include "Names.h"

// An SVG with all its parts in place.
struct Drawing {
  Place place;
  std::string svg;
  Size size;
  std::vector<Place> lines;  // where each line of the SVG was written
};

// The drawings below assets/art: one folder an atlas, `shared` for what several atlases hold.
// A drawing may include parts (parts/NAME.svg-part), and one template may serve many (.variants).
class Drawings {
 public:
  Drawings(fs::path folder, Report& report);
  // From the atlas's own folder, else from `shared`.
  const Drawing* find(const std::string& atlas, const std::string& name) const;
  // Drawings of an atlas's own folder that nobody asked for.
  std::vector<const Drawing*> unused(const std::string& atlas) const;

 private:
  using Values = std::map<std::string, std::string>;
  void readFolder(const std::string& atlas);
  void readVariants(const std::string& atlas, const fs::path& file);
  void add(const std::string& atlas, const std::string& name, const Place& place, const fs::path& source,
           const Values& values);
  struct Filled {
    std::string text;
    std::vector<Place> lines;
  };
  Filled filled(const fs::path& source, const Values& values, int depth = 0) const;

  fs::path folder_;
  Report& report_;
  std::map<std::string, std::map<std::string, Drawing>> drawings_;
  mutable std::set<const Drawing*> used_;
};

// key=value, key="two words"
std::map<std::string, std::string> readValues(const std::string& text, const Place& place);
