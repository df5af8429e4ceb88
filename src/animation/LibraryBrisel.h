#pragma once
#include <string>
#include <vector>

#include "platform/display/Image.h"

class Movie;
class StaticMovie;
class SampleMovie;
class LevelMapHelperMovie;
class LevelMapIcon;

// A loaded animation library. Every create operation makes a new object of a symbol; an id that is not
// there, or a symbol of another kind, is an error.
class LibraryBrisel : public Object {
 public:
  virtual Ref<Node> createDisplayObject(const std::string& id) = 0;
  Ref<Movie> createMovie(const std::string& id);
  Ref<StaticMovie> createStaticMovie(const std::string& id);
  Ref<SampleMovie> createSampleMovie(const std::string& id);
  Ref<LevelMapHelperMovie> createLevelMapHelperMovie(const std::string& id);
  Ref<LevelMapIcon> createLevelMapIcon(const std::string& id);
  Ref<Image> createImage(const std::string& id);

  // None once its asset set is released and nothing shows it.
  virtual Ref<Texture> getImageTexture(const std::string& id) = 0;
  virtual std::vector<std::string> movieSymbols() const = 0;  // plain movies only
  virtual std::vector<std::string> imageSymbols() const = 0;
  virtual bool isNamespaced() const = 0;
};
