#pragma once
#include "framework/View.h"

class Image;
class Movie;

// Dims the whole stage, swallows every touch and plays an animation: what both waiting signs are.
class StageCover : public View {
 public:
  void destroy() override;

 protected:
  void show(const char* movie);
  void hide();
  bool isShown() const { return backImage_ != nullptr; }

 private:
  Ref<Image> backImage_;
  Ref<Movie> iconMovie_;
};
