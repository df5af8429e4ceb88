#pragma once
#include <optional>
#include <string>

#include "platform/data/Picture.h"
#include "platform/display/Atlas.h"
#include "platform/display/MeshBatch.h"

class Container;
class LevelMapHelperMovie;
class LibraryBrisel;
class Movie;
class SampleMovie;
class StaticMovie;

// Makes pictures and movies. Positions are design units, rotations degrees. Movies start at once but
// stand still until their owner puts them on a clock.
class ImageUtil {
 public:
  static Ref<Image> createImage(const Ref<Atlas>& atlas, const std::string& textureName,
                                std::optional<Point> position = {}, double scaleX = 1, double scaleY = 1,
                                double rotation = 0, bool touchable = false, Colour color = 0xFFFFFF);
  static Ref<Image> createSpecImage(const Ref<Texture>& texture, std::optional<Point> position = {},
                                    double scaleX = 1, double scaleY = 1, double rotation = 0,
                                    bool touchable = false, Colour color = 0xFFFFFF);
  // Stretched to a rectangle, in design units or, without `adapt`, in stage units. No atlas: the common one.
  static Ref<Image> createSquare(const std::string& textureName, int x, int y, double width, double height,
                                 bool adapt = true, Ref<Atlas> atlas = nullptr, bool touchable = false);
  // A symmetric picture of one half: the texture and, to its right, its mirror image. -1: not tinted.
  static Ref<MeshBatch> createTwoVertImages(const Ref<Atlas>& atlas, const std::string& textureName,
                                            std::optional<Point> position = {}, double scaleX = 1,
                                            double scaleY = 1, double rotation = 0, bool touchable = false,
                                            int colorImg = -1);
  static Ref<MeshBatch> createMeshBatch(bool isBatchable = true) { return make<MeshBatch>(isBatchable); }
  static Ref<Texture> getTexture(const Ref<Atlas>& atlas, const std::string& textureName);
  // On white where the picture is transparent; none for none.
  static Ref<Texture> createTextureFromBitmap(const Picture* picture);
  // Makes the longer side that long, in design units or, without `adapt`, in stage units.
  static void scaleImage(Node& object, double size, bool adapt = true);

  // Without onEnd the movies have no completeEvent.
  static Ref<Movie> createOnePlayMovie(const std::string& symbol, const Ref<LibraryBrisel>& library,
                                       std::optional<Point> position = {}, bool touchable = false,
                                       Callback onEnd = {});
  static Ref<Movie> createLoopPlayMovie(const std::string& symbol, const Ref<LibraryBrisel>& library,
                                        std::optional<Point> position = {}, bool touchable = false,
                                        Callback onEnd = {});
  static Ref<StaticMovie> createStaticMovie(const std::string& symbol, const Ref<LibraryBrisel>& library,
                                            std::optional<Point> position = {}, bool touchable = false);
  static Ref<LevelMapHelperMovie> createLevelHelperMovie(const std::string& symbol,
                                                         const Ref<LibraryBrisel>& library, int atlas = -1);

  // These three move an object of the game. With a container, which must hold the object, the movie
  // takes the object's place there. It plays once, then gives the object back and leaves the container;
  static Ref<SampleMovie> createOPSampleMovieContRemove(const std::string& symbol,
                                                        const Ref<LibraryBrisel>& library,
                                                        const Ref<Node>& object,
                                                        const Ref<Container>& container = nullptr,
                                                        Callback onEnd = {});
  // it loops until removeLoopMovie() does the same;
  static Ref<SampleMovie> createLPSampleMovieContRemove(const std::string& symbol,
                                                        const Ref<LibraryBrisel>& library,
                                                        const Ref<Node>& object,
                                                        const Ref<Container>& container = nullptr,
                                                        Callback onEnd = {});
  // it loops and keeps the object.
  static Ref<SampleMovie> createLPSampleMovieCont(const std::string& symbol,
                                                  const Ref<LibraryBrisel>& library, const Ref<Node>& object,
                                                  const Ref<Container>& container = nullptr,
                                                  Callback onEnd = {}, double frameRate = 60);
};
