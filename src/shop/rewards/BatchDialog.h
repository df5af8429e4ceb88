#pragma once
#include "shop/rewards/RewardDialog.h"

// A free bonus: so many of one item, with a message.
class BatchDialog : public RewardDialog {
 public:
  BatchDialog(std::string item, int count, std::string message, bool needAdd = false)
      : item(std::move(item)), count(count), needAdd(needAdd), message_(std::move(message)) {}
  void build() override;
  Layer layer() const override { return Layer::superBottom; }

  const std::string item;
  const int count;
  const bool needAdd;  // it is the connect reward, and not paid yet

 protected:
  void dialogAppearanceEnd() override;
  void pay() override;

 private:
  const std::string message_;
};
