#pragma once
#include "framework/View.h"

class Movie;
class StarsCountMenu;
class TouchButton;

// What stands still over the map: the buttons, the star total, the sync sign and another game's picture.
class MapControls : public View {
 public:
  MapControls(Ref<Container> layer, Ref<Clock> clock) : layer_(std::move(layer)), clock_(std::move(clock)) {}
  void build() override;
  void destroy() override;

  void createCloudElements();  // the sync sign
  void removeMapSync();
  void updateStars();
  void updateButtonsYPos();  // above the banner, while there is one

  EventSender settingsEvent{this};

 private:
  Ref<TouchButton> createButton(const char* icon, int x, Callback onTap);
  void createCrossPromoImage();
  void onHome();
  void onSettings();
  void onPromo();

  const Ref<Container> layer_;
  const Ref<Clock> clock_;
  Ref<Movie> mapSyncEvent_;
  Ref<StarsCountMenu> starsCountShower_;
  Ref<TouchButton> homebutton_, settingsButton_;
  Ref<Container> promo_;  // the picture and its button, around their middle
  double promoHeight_ = 0;
};
