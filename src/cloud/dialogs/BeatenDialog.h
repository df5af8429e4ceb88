#pragma once
#include <optional>

#include "ui/dialogs/BaseDialog.h"

// Friends who have passed the player on the map. It shows four, and the cloud then forgets them all.
class BeatenDialog : public BaseDialog {
 public:
  // Social ids; without them, the cloud's.
  explicit BeatenDialog(std::optional<std::vector<std::string>> overFriends = {})
      : overFriends_(std::move(overFriends)) {}
  void build() override;
  void destroy() override;

 protected:
  void dialogAppearanceEnd() override;

 private:
  std::optional<std::vector<std::string>> overFriends_;
  std::vector<Ref<View>> rows_;
};
