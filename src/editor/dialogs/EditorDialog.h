#pragma once
#include "ui/dialogs/Dialog.h"

// Base of the editor's dialogs: a darkened stage and an "OK". They open and close at once.
class EditorDialog : public Dialog {
 public:
  void build() override;

 protected:
  static constexpr Rect OK_BUTTON{668, 30, 200, 80};  // design units
  virtual void createBody();                          // as large as the stage, with "OK" on top
  virtual void onOk() { onRemove(); }
  void addButton(const std::string& text, Point corner, Callback onTap,
                 int textSize = 60);  // of that size; it clicks
  template <class Part, class... A>
  Ref<Part> addPart(A&&... arguments) {
    const auto part = make<Part>(std::forward<A>(arguments)...);
    panel_->addChild(part->content);
    return part;
  }
};
