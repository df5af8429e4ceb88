#pragma once
#include "ui/dialogs/BaseDialog.h"

class LanguageChangeDialog;
class SettingsControls;

// Language, sounds, the social account, help, and a fresh start. It takes no input while a popup of its own
// is open.
class SettingsDialog : public BaseDialog {
 public:
  void build() override;
  void tryRemoveNoAds();  // after a purchase there are no ads to remove
  void onAnyBuyHandler() override { tryRemoveNoAds(); }
  void destroy() override;

 protected:
  void dialogAppearanceEnd() override;

 private:
  void createControls();
  void showRemoveAds();
  void openPopup(const Ref<Dialog>& popup);
  void onPopupEnded();

  void onLanguage();
  void updateLanguage(const Ref<LanguageChangeDialog>& chooser, int language);
  void onSocial();
  void onSocialStatus(const std::string& status);
  void onRemoveAds();
  void onSupport();
  void onPrivacy();
  void onClear();
  void clearProgress();

  Ref<SettingsControls> controls_;
};
