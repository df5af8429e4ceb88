#pragma once
#include <cairo.h>

#include <memory>

#include "Bitmap.h"

using Surface = std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)>;

// Cairo's view of a bitmap, which must live as long.
inline Surface surfaceOf(Bitmap& bitmap) {
  return {
      cairo_image_surface_create_for_data(reinterpret_cast<unsigned char*>(bitmap.pixels.data()),
                                          CAIRO_FORMAT_ARGB32, bitmap.width, bitmap.height, bitmap.width * 4),
      cairo_surface_destroy};
}

// Draws on a surface for as long as it lives.
class Canvas {
 public:
  explicit Canvas(Surface surface) : surface_(std::move(surface)), cairo_(cairo_create(surface_.get())) {}
  explicit Canvas(Bitmap& bitmap) : Canvas(surfaceOf(bitmap)) {}
  ~Canvas() { cairo_destroy(cairo_); }
  Canvas(const Canvas&) = delete;
  operator cairo_t*() const { return cairo_; }
  cairo_surface_t* surface() const { return surface_.get(); }

 private:
  Surface surface_;
  cairo_t* cairo_;
};
