#pragma once
#include "editor/panels/EditorPart.h"

class RectCreator;

// A tool of the editor: a framed picture that a tap makes the active one. EditorBrush uses it on a cell.
class EditorPanel : public EditorPart {
 public:
  static constexpr int NO_TILE = -100500;

  using EditorPart::EditorPart;
  void build() override;
  virtual int tileId() const { return NO_TILE; }
  bool isActive() const { return _isActive; }
  void setActivity(bool isActive);

  EventSender activateEvent{this};

 protected:
  virtual Ref<Node> picture() = 0;                   // of any size
  virtual std::string letter() const { return ""; }  // tells tools of one picture apart
  virtual void elementButton();
  virtual void onSelectElementButton() { activateEvent.dispatch(); }

 private:
  Ref<RectCreator> _rect;
  Ref<Node> plate_;  // behind the picture
  bool _isActive = false;
};
