#pragma once
#include <string>
#include <vector>

#include "framework/View.h"
#include "platform/display/Image.h"

class Dialog;
class RenderTexture;

// Base of every screen: its content on the screen layer, and the stack of dialogs opened over it.
// Made by whoever asks for a change, shown once by the screen manager.
class Screen : public View {
 public:
  explicit Screen(std::string name) : name(std::move(name)) {}

  const std::string name;  // one of ScreenNames
  EventSender onScreenReadyEvent{this};

  virtual void add();
  // A change away from this screen has begun; it is still drawn and stepped.
  virtual void onStartRemove() { isScreenReady_ = false; }
  // Goods of a pack were granted.
  virtual void onAnyBuyHandler();
  virtual void alignToBanner() {}  // it has come or gone
  virtual void screenReady();
  bool isScreenReady() const { return isScreenReady_; }
  void step() override;
  void destroy() override;

  // With a snapshot the dialog lies over a still picture of the screen.
  void addDialog(const Ref<Dialog>& dialog, bool needAddTexture = false);
  virtual void onRemoveDialog(const Ref<Dialog>& dialog);
  const std::vector<Ref<Dialog>>& dialogs() const { return dialogs_; }  // oldest first
  Ref<Dialog> lastDialog() const { return dialogs_.empty() ? nullptr : dialogs_.back(); }
  // The oldest open dialog of that class.
  template <class D>
  Ref<D> getDialog() const {
    for (const auto& dialog : dialogs_)
      if (auto found = std::dynamic_pointer_cast<D>(dialog)) return found;
    return nullptr;
  }
  template <class D>
  bool isHaveDialog() const {
    return getDialog<D>() != nullptr;
  }
  bool isDiamondDialogHave() const { return isDiamondDialogHave_; }

 protected:
  // Most screens are ready as soon as they are added.
  virtual bool isReadyWhenAdded() const { return true; }
  void createBackGround();
  void createLoadingText();
  void removeLoadingText();

 private:
  void addRender();
  void drawSnapshot();
  void removeRender();
  void onSavedLevel(Object* data, const std::string& outcome);

  std::vector<Ref<Dialog>> dialogs_;
  Ref<RenderTexture> snapshot_;
  Ref<Image> backDoor_;
  Ref<Container> loadingText_;
  bool isScreenReady_ = false;
  bool isDiamondDialogHave_ = false;
};
