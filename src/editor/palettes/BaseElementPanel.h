#pragma once
#include "editor/palettes/EditorPanel.h"

// A palette: a framed group of tools under a header. They fill its columns from the top, three in each.
class BaseElementPanel : public EditorPart {
 public:
  static constexpr double panelHeight = 350;

  struct Layout {
    const char* header;
    double headerX;  // of its middle
    double width;
    std::vector<double> columns;  // their left edges
    Colour frame = 0xFFFFFF;
  };
  BaseElementPanel(double x, Callback onActivate, Layout layout)
      : EditorPart({x, 0}), x_(x), onActivate_(std::move(onActivate)), layout_(std::move(layout)) {}
  void build() override;

  double nextPanelX() const;
  const Ref<EditorPanel>& activePanel() const { return _activePanel; }  // at the start; most have none
  const std::vector<Ref<EditorPanel>>& tools() const { return tools_; }

 protected:
  virtual void createTools() = 0;
  template <class Tool, class... A>
  Ref<EditorPanel> addTool(A... values) {
    return take(make<Tool>(nextPlace(), values...));
  }
  void skipPlace() { ++places_; }

  Ref<EditorPanel> _activePanel;

 private:
  Point nextPlace();
  Ref<EditorPanel> take(const Ref<EditorPanel>& tool);

  double x_;
  Callback onActivate_;
  Layout layout_;
  std::vector<Ref<EditorPanel>> tools_;
  int places_ = 0;
};
