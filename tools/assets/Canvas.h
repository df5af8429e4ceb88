#pragma once
#include <cairo.h>

#include "Bitmap.h"

// Draws on a bitmap for as long as it lives.
class Canvas {
 public:
  explicit Canvas(Bitmap& bitmap)
      : surface_(cairo_image_surface_create_for_data(reinterpret_cast<unsigned char*>(bitmap.pixels.data()),
                                                     CAIRO_FORMAT_ARGB32, bitmap.width, bitmap.height,
                                                     bitmap.width * 4)),
        cairo_(cairo_create(surface_)) {}
  ~Canvas() {
    cairo_destroy(cairo_);
    cairo_surface_destroy(surface_);
  }
  Canvas(const Canvas&) = delete;
  operator cairo_t*() const { return cairo_; }

 private:
  cairo_surface_t* surface_;
  cairo_t* cairo_;
};
