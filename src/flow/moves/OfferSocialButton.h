#pragma once
#include <string>

#include "framework/View.h"

class PreDefeatDialog;

// On the out-of-moves offer, around its origin: connects the social account, or invites friends once it is.
class OfferSocialButton : public View {
 public:
  explicit OfferSocialButton(const Ref<PreDefeatDialog>& offer) : offer_(offer) {}
  void build() override;

 private:
  void show(bool invites);
  void onInvite();
  void onConnect();
  void onStatus(const std::string& status);

  const WeakRef<PreDefeatDialog> offer_;
  int wait_ = 0;  // of the overlay that it has put up
};
