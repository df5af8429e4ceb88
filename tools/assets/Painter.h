#pragma once
#include "Bitmap.h"
#include "Drawings.h"

// Draws SVGs, and remembers what was drawn before, in any worktree, by its content.
class Painter {
 public:
  // `font` is the only font that a drawing can use.
  Painter(fs::path memory, const fs::path& font);
  Bitmap draw(const Drawing& drawing, double scale = 1) const;
  // Names a drawing's look.
  std::string key(const Drawing& drawing, double scale = 1) const;
  void forgetOld() const;

 private:
  fs::path memory_;
  std::string fontKey_;
};
