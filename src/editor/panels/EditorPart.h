#pragma once
#include "editor/EditorLook.h"
#include "framework/View.h"

// Base of the editor's panels, tools and cells: a view at a place in design units. Its owner adds the
// content to its own, with which it ends.
class EditorPart : public View {
 public:
  explicit EditorPart(Point position) : position_(position) {}
  void build() override { createContent(nullptr, EditorLook::scaled(position_)); }

 protected:
  template <class N>
  Ref<N> add(const Ref<N>& node) {
    content->addChild(node);
    return node;
  }
  template <class Part, class... A>
  Ref<Part> addPart(A&&... arguments) {
    const auto part = make<Part>(std::forward<A>(arguments)...);
    content->addChild(part->content);
    return part;
  }

 private:
  Point position_;
};
