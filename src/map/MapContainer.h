#pragma once
#include <vector>

#include "framework/View.h"

class LevelMapHelperMovie;
struct LevelIconData;

// What scrolls on the map: the pieces of the path with their level icons, clouds at both ends, and the skies
// that drift over it. Only what is near the view is shown. Made while the map is the current screen.
class MapContainer : public View {
 public:
  static constexpr double MIN_VISIBLE = -0.4, MAX_VISIBLE = 1.4;  // view heights from the top of the view

  MapContainer(Ref<Clock> clock, Ref<Container> skyContainer)
      : clock_(std::move(clock)), skyContainer_(std::move(skyContainer)) {}
  void build() override;
  void destroy() override;

  void addSkys();  // on top of the sky container
  // `viewPortY` is where the content lies in the view.
  void objctsUpd(double vertScroll, double viewHeight, double viewPortY);
  Ref<LevelIconData> getLevelIconByNum(int num) const;  // or none
  int getMaxLevelIcon() const;                          // -1 without any

 private:
  struct MapObject {
    Ref<Node> node;
    Ref<LevelMapHelperMovie> path;  // none for a cloud
    double artTop = 0;              // of a path, from its origin
  };
  void addPath(const char* symbol, int atlasId, int y);
  void addCloud(const char* symbol, int atlasId, int y, int index, bool startsAnywhere = false);
  void updateSkys(double viewHeight, double viewPortY);

  const Ref<Clock> clock_;
  const Ref<Container> skyContainer_;
  Ref<Container> allSkysContainer_;
  std::vector<MapObject> mapObjects_;
  std::vector<Ref<LevelIconData>> allLevelIcons_;
};
