/*
 * Builds the scrolling map and decides on each update what of it is seen and in what shape.
 * build() stacks the path pieces and clouds and hides them; addSkys() puts the skies in a
 * container of their own. objctsUpd() then turns an object's height into a share of the view, and
 * from that one number come its visibility, its distortion and, for a path, the frame of its
 * movie. Level icons are gathered from the pieces as these are added, so lookups work only after
 * build().
 */
#include "map/MapContainer.h"

#include "animation/LevelMapHelperMovie.h"
#include "animation/Movie.h"
#include "animation/StaticMovie.h"
#include "basics/MMath.h"
#include "framework/ImageUtil.h"
#include "map/LevelIconData.h"
#include "map/MapArt.h"

namespace {

// Design units; the map lies above y = 0.
constexpr int MIDDLE = 768;
// Listed from the bottom of the map upward, which the stacking in addPath() relies on. The place
// comes from y alone, so the numbers in the symbols need not rise: 08 stands before 07.
constexpr struct {
  const char* symbol;
  int atlasId, y;
} PATHS[] = {
    {"LevelMapPath_01", 0, -16},     {"LevelMapPath_02", 0, -840},    {"LevelMapPath_03", 0, -1794},
    {"LevelMapPath_04_1", 0, -2874}, {"LevelMapPath_04_2", 0, -3712}, {"LevelMapPath_05", 0, -4628},
    {"LevelMapPath_06", 0, -5464},   {"LevelMapPath_08", 0, -6260},   {"LevelMapPath_07", 0, -7250},
    {"LevelMapPath_09", 0, -8302},   {"LevelMapPath_10", 1, -9376},   {"LevelMapPath_11", 1, -10504},
    {"LevelMapPath_12", 1, -11628},  {"LevelMapPath_13", 1, -12732},  {"LevelMapPath_14", 1, -13434},
    {"LevelMapPath_15", 1, -14477},  {"LevelMapPath_16", 1, -15339},  {"LevelMapPath_17", 1, -16284},
    {"LevelMapPath_18", 1, -17126},  {"LevelMapPath_19", 2, -18314},  {"LevelMapPath_20", 2, -19214},
};
constexpr int SKYS = 30, FIRST_SKY = -500, SKY_STEP = -1000;
constexpr double SKY_SPEED = 1.5;   // times that of the map
constexpr double SKY_MARGIN = 0.3;  // view heights beyond either edge in which a sky is shown

// The map curves away toward the edges of the view. `p`: 0 at its top, 1 at its bottom.
void squash(Node& object, double p) {
  // Wider and lower toward the top: p = 0 gives 1.1 by 0.95, p = 0.125 gives 1.05 by 0.975, and p
  // = 0.25 gives 1, so nothing jumps where the branches meet. Above the view the line goes on: p =
  // -0.4 gives 1.26 by 0.87.
  if (p <= 0.25) {
    object.setScaleX(1 + 0.1 * (1 - 4 * p));
    object.setScaleY(1 - 0.05 * (1 - 4 * p));
  } else if (p >= 0.75) {
    // The width grows again toward the bottom: 1 at p = 0.75, 1.1 at p = 1, and 1.26 at 1.4, the
    // highest value passed in.
    object.setScaleX(1 + 0.1 * (4 * p - 3));
  } else {
    object.setScale(1);
  }
}

}  // namespace

void MapContainer::build() {
  createContent();
  addPath(PATHS[0].symbol, PATHS[0].atlasId, PATHS[0].y);
  addCloud("cloudStaticBotMc", 0, 20, Container::onTop);
  // Index 0 puts these behind the first piece, and the later pieces then go in behind them, so the
  // order of these calls is the order of depth.
  for (const int y : {440, 660}) addCloud("cloudStaticBotMc", 0, y, 0, true);
  for (const auto& [symbol, atlasId, y] : std::span(PATHS).subspan(1)) addPath(symbol, atlasId, y);
  for (const int y : {-21313, -20724, -20110}) addCloud("cloudTopMc", 2, y, Container::onTop);
  addCloud("cloudTopMc", 2, -19710, 0);
  // Nothing shows until the first objctsUpd() has worked out what is in view.
  for (const MapObject& object : mapObjects_) object.node->setVisible(false);
}

// Each piece lies behind the one below it.
void MapContainer::addPath(const char* symbol, int atlasId, int y) {
  const auto path = ImageUtil::createLevelHelperMovie(symbol, MapArt::of(atlasId).library, atlasId);
  path->setPosition(adaptSize(MIDDLE), adaptSize(y));
  content->addChild(path, 0);
  clock_->add(path);
  // The top of the art is measured once, before any squashing changes the scale.
  mapObjects_.push_back({path, path, path->drawnArea().top});
  allLevelIcons_.insert(allLevelIcons_.end(), path->levelIcons().begin(), path->levelIcons().end());
}

void MapContainer::addCloud(const char* symbol, int atlasId, int y, int index, bool startsAnywhere) {
  const auto cloud =
      ImageUtil::createLoopPlayMovie(symbol, MapArt::of(atlasId).library, Point{MIDDLE, 1.0 * y});
  // The two clouds that use this share one movie; a random first frame keeps them from moving in
  // step.
  if (startsAnywhere) cloud->goTo(MMath::randomInt(0, cloud->numFrames() - 1));
  content->addChild(cloud, index);
  clock_->add(cloud);
  mapObjects_.push_back({cloud});
}

void MapContainer::addSkys() {
  allSkysContainer_ = make<Container>();
  skyContainer_->addChild(allSkysContainer_);
  const auto library = MapArt::of(0).library;
  // The skies lie at -500, -1500 and so on up to -29500.
  for (int i = 0; i < SKYS; ++i)
    allSkysContainer_->addChild(
        ImageUtil::createStaticMovie("skys", library, Point{MIDDLE, 1.0 * FIRST_SKY + SKY_STEP * i}));
}

void MapContainer::objctsUpd(double vertScroll, double viewHeight, double viewPortY) {
  if (allSkysContainer_) updateSkys(viewHeight, viewPortY);
  for (const auto& [node, path, artTop] : mapObjects_) {
    // With a view 2000 high and vertScroll at -2000, an object at y = -1000 has p = 0.5: it is
    // shown undistorted, and a path stands halfway through its movie.
    const double p = (node->y() - vertScroll) / viewHeight;
    // A piece of the path reaches far above its origin: on a low stage it is in view from further below.
    const bool reachesIn = path && p + artTop / viewHeight < 1;
    // A piece at p = 1.6 is past the limit, but if its art begins 0.7 view heights higher, 1.6 -
    // 0.7 = 0.9 is inside the view and it stays visible.
    node->setVisible(p > MIN_VISIBLE && (p < MAX_VISIBLE || reachesIn));
    if (!node->visible()) continue;
    // A tall piece shown from further below is squashed as at the limit, not beyond it.
    squash(*node, std::min(p, MAX_VISIBLE));
    if (path) path->setMoviePercent(std::clamp(p, 0.0, 1.0));
  }
}

void MapContainer::updateSkys(double viewHeight, double viewPortY) {
  allSkysContainer_->setY(SKY_SPEED * viewPortY);
  for (int i = 0; i < SKYS; ++i) {
    const auto sky = allSkysContainer_->childAt(i);
    // With viewPortY at 1000 the container moves to 1500, so a sky at -500 lies at 1000; in a view
    // 2000 high that is q = 0.5.
    const double q = (sky->y() + allSkysContainer_->y()) / viewHeight;
    sky->setVisible(q > -SKY_MARGIN && q < 1 + SKY_MARGIN);
    // 1 in the middle of the view and 0 at its edges and beyond, so the width goes from 0.96 at an
    // edge through 1.135 at a quarter to 1.31 in the middle.
    const double nearMiddle = 1 - std::abs(2 * std::clamp(q, 0.0, 1.0) - 1);
    if (sky->visible()) sky->setScaleX(0.96 + 0.35 * nearMiddle);
  }
}

Ref<LevelIconData> MapContainer::getLevelIconByNum(int num) const {
  const auto found = std::ranges::find(allLevelIcons_, num, &LevelIconData::levelNumber);
  return found == allLevelIcons_.end() ? nullptr : *found;
}

int MapContainer::getMaxLevelIcon() const {
  int highest = -1;
  for (const auto& icon : allLevelIcons_) highest = std::max(highest, icon->levelNumber);
  return highest;
}

void MapContainer::destroy() {
  allLevelIcons_.clear();
  for (const MapObject& object : std::exchange(mapObjects_, {})) {
    // A path has its own destroy(), which must run before its node is disposed of; a cloud needs
    // only the latter.
    if (object.path) object.path->destroy();
    object.node->dispose();
  }
  // The skies hang in skyContainer_, outside this view's content, so they have to be disposed of
  // separately.
  if (const auto skys = std::exchange(allSkysContainer_, nullptr)) skys->dispose();
  View::destroy();
}
