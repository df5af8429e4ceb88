/*
 * Draws one frame of a movie with cairo, going down through layers and nested movies. For each
 * layer it picks the keyframe in force, blends it with the next, sets the transform and then draws
 * a nested movie or a picture. Pictures are painted once for each name and tint and kept in
 * drawn_. The film stores pointers into the library and the atlas and a reference to the painter,
 * so all three must outlive it.
 */
#include "Film.h"

#include <cmath>

namespace {

// Stand on the map where the game puts its own discs.
constexpr const char *levelDisc = "~lvl_", *discPicture = "lvl_icon_img_open";

// The sign of ease picks the curve, its size how far to leave the straight line. At t = 0.5, ease
// 0 gives 0.5, ease 1 gives 0.25 and ease -1 gives 0.75; the ends stay at 0 and 1.
double eased(double t, double ease) {
  const double curve = ease < 0 ? 1 - (1 - t) * (1 - t) : t * t;
  return std::abs(ease) * curve + (1 - std::abs(ease)) * t;
}

// Only these numbers move; ref, tint, pivot and the rest stay those of the earlier keyframe.
Keyframe between(const Keyframe& from, const Keyframe& to, double t) {
  Keyframe key = from;
  for (double Keyframe::*value : {&Keyframe::x, &Keyframe::y, &Keyframe::scaleX, &Keyframe::scaleY,
                                  &Keyframe::skewX, &Keyframe::skewY, &Keyframe::alpha})
    key.*value += (to.*value - from.*value) * t;
  return key;
}

Bitmap tinted(Bitmap bitmap, const std::string& tint) {
  // The first character of the tint is skipped, the rest read as hexadecimal.
  const auto colour = std::uint32_t(std::stoul(tint.substr(1), nullptr, 16));
  for (std::uint32_t& pixel : bitmap.pixels) {
    std::uint32_t out = pixel & 0xff000000;
    // Each colour channel is multiplied as a fraction of 255: 200 under a tint of 128 becomes 100.
    // Alpha stays.
    for (const int shift : {0, 8, 16}) out |= (pixel >> shift & 255) * (colour >> shift & 255) / 255 << shift;
    pixel = out;
  }
  return bitmap;
}

// What a sample movie moves: a cell with a mark at its top.
void drawObject(cairo_t* cairo, double alpha) {
  cairo_set_source_rgba(cairo, 1, 1, 1, 0.5 * alpha);
  cairo_rectangle(cairo, -76, -76, 152, 152);
  cairo_fill(cairo);
  cairo_set_source_rgba(cairo, 0.3, 0.2, 0.4, alpha);
  cairo_rectangle(cairo, -16, -66, 32, 32);
  cairo_fill(cairo);
}

}  // namespace

Film::Film(const Library& library, const Atlas& atlas, const Painter& painter) : painter_(painter) {
  for (const Movie& movie : library.movies) movies_[movie.id] = &movie;
  for (const Texture& texture : atlas.textures) textures_[texture.name] = &texture;
}

void Film::draw(cairo_t* cairo, const Movie& movie, int frame, const std::string& tint, double alpha) const {
  for (const Layer& layer : movie.layers) draw(cairo, layer, frame, tint, alpha);
}

void Film::draw(cairo_t* cairo, const std::string& name) const {
  if (const auto movie = movies_.find(name); movie != movies_.end())
    draw(cairo, *movie->second, 0);
  else
    drawPicture(cairo, name, "", 1);
}

void Film::draw(cairo_t* cairo, const Layer& layer, int frame, const std::string& tint, double alpha) const {
  // Finds the last keyframe that starts at or before the frame. The layer must have at least one
  // keyframe, sorted by index.
  std::size_t i = 0;
  while (i + 1 < layer.keyframes.size() && layer.keyframes[i + 1].index <= frame) ++i;
  Keyframe key = layer.keyframes[i];
  // A keyframe at 10 lasting 20 is a quarter through at frame 15; with ease 1 that becomes 0.0625.
  // The last keyframe has nothing to move towards.
  if (key.tweened && i + 1 < layer.keyframes.size())
    key = between(key, layer.keyframes[i + 1], eased(double(frame - key.index) / key.duration, key.ease));
  alpha *= key.alpha;
  // Cairo draws nothing more after a scale of 0.
  if (key.ref.empty() || alpha <= 0 || key.scaleX == 0 || key.scaleY == 0) return;

  cairo_save(cairo);
  // With equal skews this is a plain rotation followed by a move.
  const cairo_matrix_t turned{
      std::cos(key.skewY), std::sin(key.skewY), -std::sin(key.skewX), std::cos(key.skewX), key.x, key.y};
  cairo_transform(cairo, &turned);
  cairo_scale(cairo, key.scaleX, key.scaleY);
  // Cairo applies the last call first: the pivot goes to the origin, then come scale, turn and
  // move.
  cairo_translate(cairo, -key.pivotX, -key.pivotY);
  // A tint from outside replaces the one in the keyframe, also within nested movies.
  const std::string& colour = tint.empty() ? key.tint : tint;
  if (key.ref == movedObject) {
    drawObject(cairo, alpha);
  } else if (const auto inside = movies_.find(key.ref); inside != movies_.end() && key.ref != levelDisc) {
    // A movie begins anew when it comes into view.
    while (i > 0 && layer.keyframes[i - 1].ref == key.ref) --i;
    const Movie& movie = *inside->second;
    // If the ref came into view at frame 10 and its movie has 8 frames, frame 21 shows frame 3 of
    // it.
    draw(cairo, movie, (frame - layer.keyframes[i].index) % std::max(1, movie.frames), colour, alpha);
  } else {
    drawPicture(cairo, key.ref, colour, alpha);
  }
  cairo_restore(cairo);
}

void Film::drawPicture(cairo_t* cairo, const std::string& name, const std::string& tint, double alpha) const {
  const bool isDisc = name == levelDisc;
  const Picture& shown = picture(isDisc ? discPicture : name, tint);
  // Discs are placed by their centre, other pictures by their top left corner.
  if (isDisc) cairo_translate(cairo, -shown.bitmap.width / 2.0, -shown.bitmap.height / 2.0);
  // Stretched parts meet without a seam, as on the screen.
  cairo_set_source_surface(cairo, shown.surface.get(), 0, 0);
  cairo_pattern_set_extend(cairo_get_source(cairo), CAIRO_EXTEND_PAD);
  cairo_set_antialias(cairo, CAIRO_ANTIALIAS_NONE);
  cairo_rectangle(cairo, 0, 0, shown.bitmap.width, shown.bitmap.height);
  // The clip and the disc's shift stay in the context. Drawing a layer undoes them with save and
  // restore; draw() by name leaves that to its caller.
  cairo_clip(cairo);
  cairo_paint_with_alpha(cairo, alpha);
}

// The reference stays valid while more pictures are added, as map nodes do not move. A name
// missing from the atlas makes at() throw.
const Film::Picture& Film::picture(const std::string& name, const std::string& tint) const {
  if (const auto found = drawn_.find(name + tint); found != drawn_.end()) return found->second;
  Bitmap bitmap = painter_.draw(textures_.at(name)->drawing);
  if (!tint.empty()) bitmap = tinted(std::move(bitmap), tint);
  Surface surface = surfaceOf(bitmap);
  return drawn_.emplace(name + tint, Picture{std::move(bitmap), std::move(surface)}).first->second;
}
