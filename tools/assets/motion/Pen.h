#pragma once
#include <functional>
#include <optional>

#include "motion/Movie.h"

// Where a reused motion stands inside the movie that uses it.
struct Placement {
  int frame = 0;
  double x = 0, y = 0, scale = 1, turn = 0, alpha = 1;  // degrees
  Placement within(const Placement& outer) const;
};

using PictureSize = std::function<std::optional<Size>(const std::string& name)>;

// What a layer shows next. All of it carries over from keyframe to keyframe.
class Pen {
 public:
  std::string ref;
  // Reads words such as "at 76 76 scale 0.5 out"; takes a name after "as" for the layer.
  void read(const std::vector<std::string>& words, std::size_t first, const Place& place,
            std::string* layerName = nullptr);
  Keyframe keyframe(int frame, const Placement& placement, const PictureSize& sizeOf,
                    const Place& place) const;

 private:
  double x_ = 0, y_ = 0, scaleX_ = 1, scaleY_ = 1, skewX_ = 0, skewY_ = 0, alpha_ = 1, ease_ = 0;  // degrees
  bool isHeld_ = false, isGone_ = false, isStanding_ = false;
  std::optional<Size> size_;
  std::optional<std::pair<double, double>> pivot_;
  std::string tint_;
};
