/*
 * Builds display objects from atlas textures and library symbols. The public makers of movies rest
 * on a few helpers that set touch, place and end listener, and then start the playback. A movie
 * that borrows an object from a container trades places with it in the child list, so the drawing
 * order survives both the borrowing and the return.
 */
#include "framework/ImageUtil.h"

#include "animation/LevelMapHelperMovie.h"
#include "animation/LibraryBrisel.h"
#include "animation/Movie.h"
#include "animation/SampleMovie.h"
#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "basics/DeviceAdapt.h"
#include "basics/MMath.h"
#include "platform/data/Numbers.h"

namespace {

void place(Node& object, std::optional<Point> position) {
  // Without a position the object stays where it already is, which is not the same as passing 0,
  // 0.
  if (position) object.setPosition(DeviceAdapt::adaptSize(position->x), DeviceAdapt::adaptSize(position->y));
}

void setUp(Node& object, std::optional<Point> position, double scaleX, double scaleY, double rotation,
           bool touchable) {
  place(object, position);
  object.setScaleX(scaleX);
  object.setScaleY(scaleY);
  object.setRotation(MMath::degToRad(rotation));
  object.setTouchable(touchable);
}

void tellEnd(PlayedMovie& movie, Callback onEnd) {
  if (onEnd) {
    movie.completeEvent->addListener(std::move(onEnd));
  } else {
    // With nobody to tell, the event is removed altogether, so code that gets such a movie must
    // test completeEvent before it adds a listener.
    movie.completeEvent->destroy();
    movie.completeEvent = nullptr;
  }
}

Ref<Movie> createMovie(const std::string& symbol, const Ref<LibraryBrisel>& library,
                       std::optional<Point> position, bool touchable, Callback onEnd) {
  auto movie = library->createMovie(symbol);
  movie->setTouchable(touchable);
  tellEnd(*movie, std::move(onEnd));
  place(*movie, position);
  return movie;
}

// The movie borrows the object; `remove` makes it give the object back to the container at its end.
Ref<SampleMovie> createSampleMovie(const std::string& symbol, const Ref<LibraryBrisel>& library,
                                   const Ref<Node>& object, const Ref<Container>& container, bool remove,
                                   Callback onEnd) {
  const auto movie = library->createSampleMovie(symbol);
  Callback restore;
  if (container) {
    container->addChild(movie);
    // The movie was added last, so the swap gives it the object's index: A, object, B becomes A,
    // movie, B, object.
    container->swapChildren(movie, object);
    // The movie is handed this callback, so a strong reference to itself could keep it alive for
    // good. If any of the three is gone by then, nothing is restored.
    restore = [home = WeakRef<Container>(container), self = WeakRef<SampleMovie>(movie),
               object = WeakRef<Node>(object)] {
      const auto container = home.lock();
      const auto movie = self.lock();
      const auto borrowed = object.lock();
      if (!container || !movie || !borrowed) return;
      // The same trade backwards: the object is added last, swapped into the movie's index, and
      // only then is the movie removed. Removing the movie first would lose the index that the
      // object has to return to.
      container->addChild(borrowed);
      container->swapChildren(borrowed, movie);
      container->removeChild(movie);
    };
  }
  // Without a container the callback is empty even when `remove` is set, as there is no place to
  // return the object to.
  movie->startInit(object, remove, remove ? restore : Callback());
  movie->setStartParamsToMovie();
  tellEnd(*movie, std::move(onEnd));
  return movie;
}

}  // namespace

Ref<Image> ImageUtil::createImage(const Ref<Atlas>& atlas, const std::string& textureName,
                                  std::optional<Point> position, double scaleX, double scaleY,
                                  double rotation, bool touchable, Colour color) {
  return createSpecImage(getTexture(atlas, textureName), position, scaleX, scaleY, rotation, touchable,
                         color);
}

Ref<Image> ImageUtil::createSpecImage(const Ref<Texture>& texture, std::optional<Point> position,
                                      double scaleX, double scaleY, double rotation, bool touchable,
                                      Colour color) {
  auto image = make<Image>(texture);
  image->setColour(color);
  setUp(*image, position, scaleX, scaleY, rotation, touchable);
  return image;
}

Ref<Image> ImageUtil::createSquare(const std::string& textureName, int x, int y, double width, double height,
                                   bool adapt, Ref<Atlas> atlas, bool touchable) {
  // One multiplier serves place and size alike, so neighbouring squares still meet after scaling.
  const double multiplier = adapt ? DeviceAdapt::multiply() : 1;
  if (!atlas) atlas = Application::instance()->commonAtlas;
  auto image = make<Image>(getTexture(atlas, textureName));
  image->setTouchable(touchable);
  image->setPosition(x * multiplier, y * multiplier);
  // Setting width and height instead of scales makes the result independent of the texture's own
  // size.
  image->setWidth(width * multiplier);
  image->setHeight(height * multiplier);
  return image;
}

Ref<MeshBatch> ImageUtil::createTwoVertImages(const Ref<Atlas>& atlas, const std::string& textureName,
                                              std::optional<Point> position, double scaleX, double scaleY,
                                              double rotation, bool touchable, int colorImg) {
  const auto half = make<Image>(getTexture(atlas, textureName));
  if (colorImg != -1) half->setColour(colorImg);
  auto batch = createMeshBatch();
  batch->add(*half);
  // A negative scale draws leftwards from x. A half 50 wide first covers 0 to 50; moved to 100 and
  // flipped it covers 50 to 100, so the two meet at 50. One image serves for both halves, which
  // relies on add() taking it as it is at that moment.
  half->setX(2 * half->width());
  half->setScaleX(-1);
  batch->add(*half);
  // Applied to the batch and not to the half, so that both halves scale and turn as one picture.
  setUp(*batch, position, scaleX, scaleY, rotation, touchable);
  return batch;
}

Ref<Texture> ImageUtil::getTexture(const Ref<Atlas>& atlas, const std::string& textureName) {
  // The atlas is used untested, so it must exist; createSquare() puts in the common one before it
  // gets here.
  return atlas->texture(textureName);
}

Ref<Texture> ImageUtil::createTextureFromBitmap(const Picture* picture) {
  if (!picture) return nullptr;
  // Works on a copy, as the caller's picture must stay as it is.
  Picture onWhite = *picture;
  // Four bytes make a pixel, with alpha last. The bound leaves out an incomplete pixel at the end.
  for (std::size_t i = 0; i + 3 < onWhite.pixels.size(); i += 4) {
    // Takes the old alpha for the blend and makes the pixel opaque in one step.
    const int alpha = std::exchange(onWhite.pixels[i + 3], 255);
    // Blends each colour with white by alpha; the 127 rounds to the nearest whole number. A
    // channel of 100 with alpha 128 gives (12800 + 32385 + 127) / 255 = 177. Alpha 0 gives 255 and
    // alpha 255 keeps the 100.
    for (std::size_t channel = i; channel < i + 3; ++channel)
      onWhite.pixels[channel] = (onWhite.pixels[channel] * alpha + 255 * (255 - alpha) + 127) / 255;
  }
  return Texture::fromPicture(onWhite);
}

void ImageUtil::scaleImage(Node& object, double size, bool adapt) {
  const int target = toInt(adapt ? DeviceAdapt::adaptSize(size) : size);
  // The longer side gets the target and its scale is copied to the other axis, which keeps the
  // proportions. An object of 200 by 100 with a target of 132 gets the scale 0.66 on both axes and
  // ends up 132 by 66. Equal sides go by the width.
  if (object.height() > object.width()) {
    object.setHeight(target);
    object.setScaleX(object.scaleY());
  } else {
    object.setWidth(target);
    object.setScaleY(object.scaleX());
  }
}

Ref<Movie> ImageUtil::createOnePlayMovie(const std::string& symbol, const Ref<LibraryBrisel>& library,
                                         std::optional<Point> position, bool touchable, Callback onEnd) {
  auto movie = createMovie(symbol, library, position, touchable, std::move(onEnd));
  // Started only after the end listener is in place, so the end cannot be missed.
  movie->playOnce();
  return movie;
}

Ref<Movie> ImageUtil::createLoopPlayMovie(const std::string& symbol, const Ref<LibraryBrisel>& library,
                                          std::optional<Point> position, bool touchable, Callback onEnd) {
  auto movie = createMovie(symbol, library, position, touchable, std::move(onEnd));
  movie->play();
  return movie;
}

Ref<StaticMovie> ImageUtil::createStaticMovie(const std::string& symbol, const Ref<LibraryBrisel>& library,
                                              std::optional<Point> position, bool touchable) {
  auto movie = library->createStaticMovie(symbol);
  movie->setTouchable(touchable);
  place(*movie, position);
  return movie;
}

Ref<LevelMapHelperMovie> ImageUtil::createLevelHelperMovie(const std::string& symbol,
                                                           const Ref<LibraryBrisel>& library, int atlas) {
  auto movie = library->createLevelMapHelperMovie(symbol);
  movie->startInit(atlas);
  return movie;
}

Ref<SampleMovie> ImageUtil::createOPSampleMovieContRemove(const std::string& symbol,
                                                          const Ref<LibraryBrisel>& library,
                                                          const Ref<Node>& object,
                                                          const Ref<Container>& container, Callback onEnd) {
  auto movie = createSampleMovie(symbol, library, object, container, true, std::move(onEnd));
  movie->playOnce();
  return movie;
}

Ref<SampleMovie> ImageUtil::createLPSampleMovieContRemove(const std::string& symbol,
                                                          const Ref<LibraryBrisel>& library,
                                                          const Ref<Node>& object,
                                                          const Ref<Container>& container, Callback onEnd) {
  auto movie = createSampleMovie(symbol, library, object, container, true, std::move(onEnd));
  movie->play();
  return movie;
}

Ref<SampleMovie> ImageUtil::createLPSampleMovieCont(const std::string& symbol,
                                                    const Ref<LibraryBrisel>& library,
                                                    const Ref<Node>& object, const Ref<Container>& container,
                                                    Callback onEnd, double frameRate) {
  // `false` means that no restoring callback is passed on. The movie keeps the object's place in
  // the container, and taking it out is left to the caller.
  auto movie = createSampleMovie(symbol, library, object, container, false, std::move(onEnd));
  movie->play();
  // Only this maker sets a frame rate; the others leave the movie with the one it has.
  movie->setFrameRate(frameRate);
  return movie;
}
