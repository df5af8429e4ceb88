#include <gtest/gtest.h>

#include <fstream>
#include <sstream>

#include "animation/LibraryLoaderSeparetly.h"
#include "animation/Movie.h"
#include "platform/data/Json.h"
#include "platform/data/Xml.h"

namespace {

const std::string content = "build/content/assets/";

std::string read(const std::string& file) {
  std::ostringstream text;
  text << std::ifstream(content + file).rdbuf();
  return text.str();
}

// The names of an atlas, each with the same dot.
Ref<Atlas> namesOf(const std::string& description) {
  const auto atlas = make<Atlas>();
  const auto dot = Texture::fromPicture({1, 1, {255, 255, 255, 255}});
  for (const XmlElement& texture : XmlDocument::parse(read(description)).root().children())
    atlas->add(*texture.attribute("name"), dot);
  return atlas;
}

}  // namespace

TEST(Content, EveryLibraryIsBuiltAtBothScaleFactors) {
  const std::pair<std::string, std::string> libraries[] = {
      {"library", "common/common"},
      {"menu_ui/menu_ui_lib", "menu_ui/menu_ui"},
      {"main_menu/library", "main_menu/main_menu"},
      {"levelMapLibs/map_01/map_01", "levelMap/levelMap"},
      {"levelMapLibs/map_02/map_02", "levelMap_01/levelMap_01"},
      {"levelMapLibs/map_03/map_03", "levelMap_02/levelMap_02"}};
  for (const auto& [library, atlas] : libraries)
    for (const int factor : {2, 4}) {
      SCOPED_TRACE(library + " at " + std::to_string(factor));
      Ref<LibraryBrisel> built;
      LibraryLoaderSeparetly::loadLibrary(
          parseJson(read(library + ".json")), namesOf(std::to_string(factor) + "x/" + atlas + ".xml"),
          factor / 4.0,
          [&](const Ref<LibraryLoaderSeparetly>&, const Ref<LibraryBrisel>& result) { built = result; });
      ASSERT_TRUE(built);
      for (const std::string& movie : built->movieSymbols()) EXPECT_TRUE(built->createMovie(movie)) << movie;
    }
}
