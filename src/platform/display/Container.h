#pragma once
#include <climits>
#include <vector>

#include "platform/display/Node.h"

// Children are drawn in list order, index 0 at the back.
class Container : public Node {
 public:
  static constexpr int onTop = INT_MAX;
  Container();
  ~Container() override;

  // A child of another container leaves that first; one already here moves. The index is limited
  // to 0 ... count. Gives the child back.
  virtual Ref<Node> addChild(Ref<Node> child, int index = onTop);
  // Detaches and disposes nothing; an absent child changes nothing.
  void removeChild(Node* child);
  void removeChild(const Ref<Node>& child) { removeChild(child.get()); }
  void removeAll();
  bool hasChild(const Node* child) const;
  bool hasChild(const Ref<Node>& child) const { return hasChild(child.get()); }
  int childCount() const { return static_cast<int>(children_.size()); }
  Ref<Node> childAt(int index) const;    // none outside
  int indexOf(const Node* child) const;  // -1 when absent
  int indexOf(const Ref<Node>& child) const { return indexOf(child.get()); }
  void setIndex(const Ref<Node>& child, int index);
  void swapChildren(const Ref<Node>& a, const Ref<Node>& b);

  Rect getBounds(const Node* space) const override;
  void dispose() override;
  void draw(Batcher& batcher) const override;
  Rect drawnArea() const override;
  Node* hitTest(Point point) override;

  // Any node added or removed anywhere below, moves included. They get that node.
  Signal onAddedBelow, onRemovedBelow;

 private:
  friend class Node;
  // The drawn area is kept once nothing below has moved for a frame. Everything below a container
  // with a kept area has one too, so marking upward stops at the first changed container.
  enum class AreaState { changed, settling, kept };

  void setOnStage(bool onStage) override;
  void forgetMatrixToStage() const override;
  Ref<Node> take(Node* child);

  std::vector<Ref<Node>> children_;
  mutable Rect keptArea_;
  mutable AreaState areaState_ = AreaState::changed;
};
