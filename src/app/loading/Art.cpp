/*
 * Makes fonts and animation libraries out of loaded asset sets, for both loaders. A missing
 * description or atlas is thrown as an error, and takeOrEnd(), around the loaders' work, turns
 * that into a failure of the program.
 */
#include "app/loading/Art.h"

#include "animation/LibraryLoaderSeparetly.h"
#include "framework/Controller.h"
#include "platform/data/Storage.h"
#include "platform/device/AssetSet.h"
#include "platform/device/Program.h"
#include "platform/display/Font.h"

// With scale factor 4, "/common/" becomes "assets/4x/common/".
std::string Art::scaledPath(const std::string& rest) {
  return "assets/" + std::to_string(DeviceAdapt::scaleFactor()) + "x" + rest;
}

void Art::registerFont(const std::string& name, const Atlas& atlas, const std::string& texture,
                       const std::string& description) {
  const std::string path = "assets/program/" + description + ".xml";
  const auto bytes = installed::read(path);
  if (!bytes) throw Error("No description of the font " + name + ": " + path);
  auto document = XmlDocument::parse(asText(*bytes), path);
  Font::registerFont(name, make<Font>(atlas.texture(texture), Controller::adaptFontXML(document).root()));
}

Ref<LibraryBrisel> Art::buildLibrary(const AssetSet& set, const std::string& description,
                                     const Ref<Atlas>& atlas) {
  const auto json = set.json(description);
  if (!json || !atlas) throw Error("No art for the animation library " + description);
  Ref<LibraryBrisel> built;
  // The library comes back through a callback that writes to the local variable, so this relies on
  // loadLibrary() calling it before it returns.
  LibraryLoaderSeparetly::loadLibrary(
      *json, atlas, DeviceAdapt::multiply(),
      [&built](Object*, const Ref<LibraryBrisel>& library) { built = library; });
  return built;
}

bool Art::takeOrEnd(const AssetSet& set, const std::function<void()>& take) {
  bool isTaken = false;
  if (set.isComplete())
    guarded([&] {
      take();
      // Reached only when take() returns normally; an error inside it leaves the flag false, and
      // the program fails below.
      isTaken = true;
    });
  if (!isTaken) program().fail();
  return isTaken;
}
