#pragma once
#include <optional>
#include <string>

#include "platform/device/phone/WebView.h"

// The ways to the app store: a game's page, the rating, and links met in a web page.
class StoreLinks : public Object {
 public:
  static std::string pageOf(const std::string& storeId);

  void startRating();
  bool tryToAskForRating();

  void showWebView(const std::string& address, std::optional<Rect> area, const Callback& onClose);

 private:
  void onNavigation(WebView::Navigation& navigation);

  Callback onClose_;
};
