#pragma once
#include <vector>

#include "framework/View.h"

class SoundsIndicators;
class TouchButton;

// The labels and buttons of the settings, for the language, the account and the services as they are now.
// What would lead nowhere is left out, and the rest shares the room.
class SettingsControls : public View {
 public:
  struct Handlers {
    Callback language, social, privacy, clear, support, removeAds;
  };
  static bool offersRemoveAds();

  // The size of the panel, in design units.
  SettingsControls(int width, int height, Handlers handlers)
      : width_(width), height_(height), on_(std::move(handlers)) {}
  void build() override;
  void destroy() override;

  Ref<TouchButton> removeAdsButton;  // or none

 private:
  void createTopRow(double y);
  void createLowerRow(double y);
  Ref<TouchButton> addWideButton(const char* art, const Ref<View>& face, double y, Callback onPressed);
  void addLabel(double x, double y, const char* key);

  const int width_, height_;
  const Handlers on_;
  Ref<SoundsIndicators> sounds_;
  std::vector<Ref<View>> faces_;
};
