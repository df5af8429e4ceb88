/*
 * Puts typed create methods on top of createDisplayObject. The object is made first and its kind
 * checked afterwards, so a wrong kind costs a creation before the error, and the object goes when
 * its last reference does.
 */
#include "animation/LibraryBrisel.h"

#include "animation/LevelMapHelperMovie.h"
#include "animation/LevelMapIcon.h"
#include "animation/Movie.h"
#include "animation/SampleMovie.h"
#include "animation/StaticMovie.h"

namespace {

// A class derived from T passes too. If "tree" is an image, asking for it as a movie throws "Type
// mismatch: 'tree' is not a symbol of the kind Movie".
template <class T>
Ref<T> as(const char* kind, const std::string& id, const Ref<Node>& object) {
  if (auto wanted = std::dynamic_pointer_cast<T>(object)) return wanted;
  throw Error("Type mismatch: '" + id + "' is not a symbol of the kind " + kind, 0, "TypeError");
}

}  // namespace

Ref<Movie> LibraryBrisel::createMovie(const std::string& id) {
  return as<Movie>("Movie", id, createDisplayObject(id));
}
Ref<StaticMovie> LibraryBrisel::createStaticMovie(const std::string& id) {
  return as<StaticMovie>("StaticMovie", id, createDisplayObject(id));
}
Ref<SampleMovie> LibraryBrisel::createSampleMovie(const std::string& id) {
  return as<SampleMovie>("SampleMovie", id, createDisplayObject(id));
}
Ref<LevelMapHelperMovie> LibraryBrisel::createLevelMapHelperMovie(const std::string& id) {
  return as<LevelMapHelperMovie>("LevelMapHelperMovie", id, createDisplayObject(id));
}
Ref<LevelMapIcon> LibraryBrisel::createLevelMapIcon(const std::string& id) {
  return as<LevelMapIcon>("LevelMapIcon", id, createDisplayObject(id));
}
Ref<Image> LibraryBrisel::createImage(const std::string& id) {
  const auto object = createDisplayObject(id);
  // A plain movie gets this message; other objects that are not images fall through to the type
  // error below.
  if (std::dynamic_pointer_cast<Movie>(object)) throw Error(id + " is not an Image");
  return as<Image>("Image", id, object);
}
