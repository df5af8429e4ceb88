#pragma once
#include <map>

#include "Canvas.h"
#include "Content.h"

// Plays the movies of a library on paper, as the game would show them.
class Film {
 public:
  Film(const Library& library, const Atlas& atlas, const Painter& painter);
  void draw(cairo_t* cairo, const Movie& movie, int frame, const std::string& tint = "",
            double alpha = 1) const;
  // A picture, or a movie as it begins.
  void draw(cairo_t* cairo, const std::string& name) const;

 private:
  struct Picture {
    Bitmap bitmap;
    Surface surface;
  };
  void draw(cairo_t* cairo, const Layer& layer, int frame, const std::string& tint, double alpha) const;
  void drawPicture(cairo_t* cairo, const std::string& name, const std::string& tint, double alpha) const;
  const Picture& picture(const std::string& name, const std::string& tint) const;

  const Painter& painter_;
  std::map<std::string, const Movie*> movies_;
  std::map<std::string, const Texture*> textures_;
  mutable std::map<std::string, Picture> drawn_;  // by name and tint
};
