#pragma once
#include <functional>
#include <string>

#include "platform/base/Object.h"

class AssetSet;
class Atlas;
class LibraryBrisel;

// What both loaders make of a loaded set.
namespace Art {
// "assets/{0}x" + rest, for the running scale factor.
std::string scaledPath(const std::string& rest);
// The description is a picture of the program's own, written for scale factor 4.
void registerFont(const std::string& name, const Atlas& atlas, const std::string& texture,
                  const std::string& description);
Ref<LibraryBrisel> buildLibrary(const AssetSet& set, const std::string& description, const Ref<Atlas>& atlas);
// Lets `take` make its things of a loaded set. The game can't go on without its art: where the set is
// incomplete or `take` fails, the program ends with a failure and the answer is false.
bool takeOrEnd(const AssetSet& set, const std::function<void()>& take);
}  // namespace Art
