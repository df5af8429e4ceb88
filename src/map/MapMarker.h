#pragma once
#include "framework/View.h"

class Image;
class SampleMovie;
struct LevelIconData;
struct Picture;

// A pin with somebody's picture. It stands on a level's icon, behind the face, as soon as it is made.
class MapMarker : public View {
 public:
  void build() override;
  void destroy() override;  // a running animation ends with it, and tells nobody

  const Ref<LevelIconData> iconData;
  int currLevel() const;

  // `onEnd` may take the marker.
  void playShow(Callback onEnd = {});
  void playHide(Callback onEnd);
  bool isAnimated() const { return animation_ != nullptr; }
  void removeFBAvatar();

 protected:
  MapMarker(Ref<LevelIconData> icon, Ref<Clock> clock, const char* pin)
      : iconData(std::move(icon)), clock_(std::move(clock)), pin_(pin) {}
  // Only with a connected account; without a picture the frame shows its plain face.
  void showAvatar(const Picture* picture);

 private:
  void play(const char* symbol, Callback onEnd);
  void onAnimationEnd();

  const Ref<Clock> clock_;
  const char* const pin_;
  Ref<Image> avatar_;
  Ref<SampleMovie> animation_;
  Callback onEnd_;
};
