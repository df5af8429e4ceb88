/*
 * Holds finished movies against each other, against the known pictures and against the list of
 * what the game expects, and reports what does not fit. One Checker does the work, and its map
 * from id to movie serves to look up references. The search for loops comes first and ends the
 * check if it finds one, because the later measuring follows references recursively. After that
 * the movies are taken one by one: general checks for any of them, and the comparison with the
 * list only for ids that stand in it. The map points into the caller's vector, which must not
 * change meanwhile.
 */
#include "motion/MovieChecks.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <set>

#include "motion/Expression.h"

namespace {

// Starts inside out, so that the first point added sets all four sides. A left greater than right
// therefore means that nothing was added.
struct Box {
  double left = 1e9, top = 1e9, right = -1e9, bottom = -1e9;
  void add(double x, double y) {
    left = std::min(left, x), right = std::max(right, x);
    top = std::min(top, y), bottom = std::max(bottom, y);
  }
  // As seen from the movie that shows it.
  Box shownBy(const Keyframe& key) const {
    // Sends the four corners through the keyframe and takes the upright box around them. A 64 wide
    // picture with pivotX 32, scaleX 0.5, no skew and x = 100 reaches from 84 to 116, as (0 - 32)
    // * 0.5 = -16 and (64 - 32) * 0.5 = 16.
    Box box;
    for (const double x : {left, right})
      for (const double y : {top, bottom}) {
        const double a = (x - key.pivotX) * key.scaleX, b = (y - key.pivotY) * key.scaleY;
        box.add(key.x + a * std::cos(key.skewY) - b * std::sin(key.skewX),
                key.y + a * std::sin(key.skewY) + b * std::cos(key.skewX));
      }
    return box;
  }
};

class Checker {
 public:
  Checker(const std::vector<Movie>& movies, const PictureSize& sizeOf, Report& report)
      : sizeOf_(sizeOf), report_(report) {
    // Of two movies with the same id the first stays in the map, so references lead to that one.
    for (const Movie& movie : movies)
      if (!movies_.emplace(movie.id, &movie).second)
        report.fault(movie.place, "there are two movies '" + movie.id + "'");
  }

  void references(const Movie& movie) {
    for (const Layer& layer : movie.layers)
      for (const Keyframe& key : layer.keyframes) {
        if (key.ref.empty()) continue;
        const auto shown = movies_.find(key.ref);
        const bool isPicture = sizeOf_(key.ref).has_value();
        if (shown == movies_.end() && !isPicture)
          report_.fault(key.place, "there is no picture or movie '" + key.ref + "'");
        else if (shown != movies_.end() && isPicture)
          report_.fault(key.place,
                        "'" + key.ref + "' is a picture and a movie: it cannot be shown in a movie");
        else if (shown != movies_.end())
          movieInside(movie, key, *shown->second);
      }
  }

  void form(const Movie& movie) {
    if (movie.kind == MovieKind::sample &&
        std::count_if(movie.layers.begin(), movie.layers.end(),
                      [](const Layer& l) { return l.name == "animObj"; }) != 1)
      report_.fault(movie.place, "a sample movie moves one object: it needs one line 'object'");
    if (movie.kind == MovieKind::path) path(movie);
  }

  void asListed(const Movie& movie, const MovieName& name) {
    if (movie.kind != name.kind)
      report_.fault(movie.place, "'" + movie.id + "' is listed as another kind of movie");
    if (movie.frames < name.minFrames || movie.frames > name.maxFrames)
      report_.fault(movie.place, "'" + movie.id + "' has " + std::to_string(movie.frames) +
                                     " frames; the game relies on " + std::to_string(name.minFrames) +
                                     " to " + std::to_string(name.maxFrames));
    const auto sameName = [](const Label& a, const Label& b) { return a.name == b.name; };
    // Compares names and their order, not the frames; as both ends are given, a missing or
    // additional label fails too.
    if (!std::equal(movie.labels.begin(), movie.labels.end(), name.labels.begin(), name.labels.end(),
                    sameName))
      report_.fault(movie.place, "'" + movie.id + "' has not the labels of its list, in that order");
    if (name.kind == MovieKind::path) levels(movie, name);
    if (name.isFull) full(movie, name);
  }

  void labels(const Movie& movie) {
    for (std::size_t i = 0; i < movie.labels.size(); ++i) {
      // Frames count from 0: in a movie of 10 frames a label may stand at 9, but not at 10.
      if (movie.labels[i].frame >= movie.frames)
        report_.fault(movie.place,
                      "label '" + movie.labels[i].name + "' lies behind the end of '" + movie.id + "'");
      if (i > 0 && movie.labels[i].frame <= movie.labels[i - 1].frame)
        report_.fault(movie.place, "label '" + movie.labels[i].name + "' must come after '" +
                                       movie.labels[i - 1].name + "'");
    }
  }

  // A movie that contains itself would never be finished.
  bool hasLoops() {
    for (const auto& [id, movie] : movies_) contains(*movie);
    return hasLoops_;
  }

 private:
  void movieInside(const Movie& movie, const Keyframe& key, const Movie& shown) {
    // A static movie may hold other static movies, but none that plays.
    if (movie.kind == MovieKind::isStatic && shown.kind != MovieKind::isStatic)
      report_.fault(key.place, "a static movie leaves out '" + key.ref + "', which is not static");
    if (!key.tint.empty() && movie.kind != MovieKind::isStatic)
      report_.fault(key.place, "only pictures take a tint, and '" + key.ref + "' is a movie");
  }

  void path(const Movie& movie) {
    for (const Layer& layer : movie.layers) {
      const auto& keys = layer.keyframes;
      if (keys.size() == 1) continue;
      // One picture or movie must stay in place through all three keyframes; a layer with a single
      // keyframe has already passed as standing still.
      const bool follows = keys.size() == 3 && keys[1].index == 49 && keys[2].index == 99 &&
                           keys[0].ref == keys[1].ref && keys[1].ref == keys[2].ref;
      if (!follows)
        report_.fault(
            layer.place,
            "scenery of the map stands still, or follows the scroll with keyframes at 0, 49 and 99");
    }
  }

  Box firstFrame(const Movie& movie) const {
    Box box;
    for (const Layer& layer : movie.layers) {
      // Needs at least one keyframe in the layer. The recursion below ends only because
      // checkMovies stops before this point when movies contain each other.
      const Keyframe& key = layer.keyframes[0];
      Box shown;
      if (const auto size = sizeOf_(key.ref))
        shown = {0, 0, size->width, size->height};
      else if (const auto inside = movies_.find(key.ref); inside != movies_.end())
        shown = firstFrame(*inside->second);
      // An empty box must not go through shownBy: its corners at 1e9 and -1e9 would come out as a
      // huge box and swallow the real one.
      if (shown.left > shown.right) continue;
      shown = shown.shownBy(key);
      box.add(shown.left, shown.top);
      box.add(shown.right, shown.bottom);
    }
    return box;
  }

  void full(const Movie& movie, const MovieName& name) {
    const Box box = firstFrame(movie);
    // Half a design unit of rounding is let through. A first frame that shows nothing keeps its
    // sides at 1e9 and is reported as well.
    const auto differs = [](double a, double b) { return std::abs(a - b) > 0.5; };
    if (differs(box.left, 0) || differs(box.top, 0) || differs(box.right, name.size.width) ||
        differs(box.bottom, name.size.height))
      report_.fault(movie.place, "the first frame of '" + movie.id + "' must reach from 0, 0 to " +
                                     shortNumber(name.size.width) + ", " + shortNumber(name.size.height) +
                                     ", not from " + shortNumber(box.left) + ", " + shortNumber(box.top) +
                                     " to " + shortNumber(box.right) + ", " + shortNumber(box.bottom));
  }

  void levels(const Movie& movie, const MovieName& name) {
    constexpr double hidden = 100;  // of a piece and its discs, by the crest of the piece in front of it
    std::set<std::string> wanted, found;
    for (int i = name.firstLevel; i <= name.lastLevel; ++i) wanted.insert("lvl_" + std::to_string(i));
    for (const Layer& layer : movie.layers) {
      if (!layer.name.starts_with("lvl_")) continue;
      if (!found.insert(layer.name).second) report_.fault(layer.place, layer.name + " stands there twice");
      // Up is negative here: with a listed height of 800, y may lie from -800 to -100, both
      // included.
      if (const double y = layer.keyframes[0].y; y > -hidden || y < -name.size.height)
        report_.fault(layer.place, layer.name + " must stand between " + shortNumber(-name.size.height) +
                                       " and " + shortNumber(-hidden) + ", not at " + shortNumber(y));
    }
    // Comparing the sets finds missing levels as well as those outside the listed range; a double
    // one is in the set once, hence its own report above.
    if (found != wanted)
      report_.fault(movie.place, "'" + movie.id + "' must hold the levels " +
                                     std::to_string(name.firstLevel) + " to " +
                                     std::to_string(name.lastLevel));
  }

  void contains(const Movie& movie) {
    // Walks depth first. open_ holds the movies on the way down to this one, finished_ those
    // already searched, so a movie shown in many places is searched once. Meeting an open movie
    // again closes a loop.
    if (finished_.contains(&movie)) return;
    if (!open_.insert(&movie).second) {
      report_.fault(movie.place, "'" + movie.id + "' contains itself");
      hasLoops_ = true;
      return;
    }
    for (const Layer& layer : movie.layers)
      for (const Keyframe& key : layer.keyframes)
        if (const auto shown = movies_.find(key.ref); shown != movies_.end()) contains(*shown->second);
    // Leaving the path matters: otherwise a movie shown by two others would look like a loop.
    open_.erase(&movie);
    finished_.insert(&movie);
  }

  std::map<std::string, const Movie*> movies_;
  const PictureSize& sizeOf_;
  Report& report_;
  std::set<const Movie*> open_, finished_;
  bool hasLoops_ = false;
};

}  // namespace

void checkMovies(const std::vector<Movie>& movies, const std::vector<MovieName>& listed,
                 const PictureSize& sizeOf, Report& report) {
  Checker checker(movies, sizeOf, report);
  if (checker.hasLoops()) return;
  for (const Movie& movie : movies) {
    checker.references(movie);
    checker.form(movie);
    checker.labels(movie);
    for (const MovieName& name : listed)
      if (name.symbol == movie.id) checker.asListed(movie, name);
  }
}
