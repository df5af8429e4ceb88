#include "app/loading/Art.h"

#include "animation/LibraryLoaderSeparetly.h"
#include "framework/Controller.h"
#include "platform/data/Storage.h"
#include "platform/device/AssetSet.h"
#include "platform/display/Font.h"

std::string Art::scaledPath(const std::string& rest) {
  return "assets/" + std::to_string(DeviceAdapt::scaleFactor()) + "x" + rest;
}

void Art::registerFont(const std::string& name, const Atlas& atlas, const std::string& texture,
                       const std::string& description) {
  const auto bytes = installed::read("assets/program/" + description + ".xml");
  if (!bytes) throw Error("No description of the font " + name);
  auto document = XmlDocument::parse(asText(*bytes));
  Font::registerFont(name, make<Font>(atlas.texture(texture), Controller::adaptFontXML(document).root()));
}

Ref<LibraryBrisel> Art::buildLibrary(const AssetSet& set, const std::string& description,
                                     const Ref<Atlas>& atlas) {
  const auto json = set.json(description);
  if (!json || !atlas) throw Error("No art for the animation library " + description);
  Ref<LibraryBrisel> built;
  LibraryLoaderSeparetly::loadLibrary(
      *json, atlas, DeviceAdapt::multiply(),
      [&built](Object*, const Ref<LibraryBrisel>& library) { built = library; });
  return built;
}
