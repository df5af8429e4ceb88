/*
 * Holds an ordered list of child nodes and keeps their parent links, stage membership, cached
 * stage matrices and cached areas in step with it. When a child comes or goes, the list and the
 * parent pointer change first, then the stage membership, and listeners from here upward are told
 * last, because they may change the tree again. Drawing walks the list forward and hit testing
 * walks it backward, so what is drawn last is hit first.
 */
#include "platform/display/Container.h"

#include <algorithm>

#include "platform/display/Batcher.h"

namespace {

// Tells all containers from `above` upward.
void tell(Container* above, Signal Container::*signal, const Ref<Node>& node) {
  while (above) {
    Ref<Object> kept;  // a listener may let go of it
    // Lives until the end of the round, so parent() below is still read from a living container.
    if (!(above->*signal).isEmpty()) {
      kept = above->shared_from_this();
      (above->*signal).emit(node);
    }
    above = above->parent();
  }
}

}  // namespace

Container::Container() = default;

Container::~Container() {
  // Others may still hold the children, and parent_ is a plain pointer, so it must not outlive
  // this container. Nobody is told.
  for (const auto& child : children_) {
    child->parent_ = nullptr;
    child->forgetMatrixToStage();
    child->setOnStage(false);
  }
}

Ref<Node> Container::addChild(Ref<Node> child, int index) {
  if (!child) throw Error("There is no child to add");
  // Starts at this container itself and runs before any change, so a refused child leaves both
  // trees as they were.
  for (const Node* above = this; above; above = above->parent_)
    if (above == child.get()) throw Error("A node can't be added to itself or to something in it");
  // A move within the same list only reorders; no listener hears of it.
  if (child->parent_ == this) {
    setIndex(child, index);
    return child;
  }
  // A container may be used again after its end; it is empty then.
  if (child->disposed_ && dynamic_cast<Container*>(child.get())) child->disposed_ = false;

  // Keeps the old parent alive until its listeners are told, even if a notice in between lets go
  // of it.
  const Ref<Object> before = child->parent_ ? child->parent_->shared_from_this() : nullptr;
  if (before) child->parent_->take(child.get());
  // The child has left its old list by now. With three children, `onTop` is limited to 3 and
  // appends.
  children_.insert(children_.begin() + std::clamp(index, 0, childCount()), child);
  child->parent_ = this;
  child->forgetMatrixToStage();
  // Needs the new parent_ to mark the containers above; take() marks the old ones before it clears
  // parent_.
  child->areaChanged();
  child->setOnStage(onStage_);
  if (before) tell(static_cast<Container*>(before.get()), &Container::onRemovedBelow, child);
  // A listener above may have moved the child on already; then it was not added here any more.
  if (child->parent_ == this) tell(this, &Container::onAddedBelow, child);
  return child;
}

// Takes it off the list only; its holder tells everybody.
Ref<Node> Container::take(Node* child) {
  // The child must be in the list, as the search result is used unchecked. Callers make sure
  // through parent_.
  child->areaChanged();
  const auto place = std::ranges::find(children_, child, &Ref<Node>::get);
  const Ref<Node> taken = std::move(*place);
  children_.erase(place);
  child->parent_ = nullptr;
  child->forgetMatrixToStage();
  return taken;
}

void Container::removeChild(Node* child) {
  if (!hasChild(child)) return;
  const Ref<Node> taken = take(child);
  taken->setOnStage(false);
  tell(this, &Container::onRemovedBelow, taken);
}

void Container::removeAll() {
  // Listeners may change the list during the loop, hence the copy; removeChild() skips those that
  // have left meanwhile.
  const auto children = children_;
  for (const auto& child : children) removeChild(child);
}

bool Container::hasChild(const Node* child) const { return child && child->parent_ == this; }

Ref<Node> Container::childAt(int index) const {
  return index >= 0 && index < childCount() ? children_[index] : nullptr;
}

int Container::indexOf(const Node* child) const {
  if (!hasChild(child)) return -1;
  return static_cast<int>(std::ranges::find(children_, child, &Ref<Node>::get) - children_.begin());
}

void Container::setIndex(const Ref<Node>& child, int index) {
  if (!hasChild(child)) return;
  const auto from = children_.begin() + indexOf(child);
  const auto to = children_.begin() + std::clamp(index, 0, childCount() - 1);
  // Shifts only the nodes between both places. In A B C D, moving A to 2 gives B C A D, and moving
  // D to 1 gives A D B C.
  from < to ? std::rotate(from, from + 1, to + 1) : std::rotate(to, from, from + 1);
}

void Container::swapChildren(const Ref<Node>& a, const Ref<Node>& b) {
  if (hasChild(a) && hasChild(b)) std::swap(children_[indexOf(a)], children_[indexOf(b)]);
}

Rect Container::getBounds(const Node* space) const {
  Rect all;
  for (const auto& child : children_) unite(all, child->getBounds(space));
  // Without any area the result is still a place: this container's origin in `space`, with size 0.
  if (!all.isEmpty()) return all;
  const Point origin = matrixTo(space)(Point{});
  return {origin.x, origin.y, 0, 0};
}

Rect Container::drawnArea() const {
  if (areaState_ == AreaState::kept) return keptArea_;
  keptArea_ = {};
  // Asking the children first makes the containers below keep their areas too, which the upward
  // marking relies on.
  for (const auto& child : children_) unite(keptArea_, child->matrix().around(child->drawnArea()));
  areaState_ = AreaState::kept;
  return keptArea_;
}

void Container::dispose() {
  if (disposed_) return;
  // Removal may drop the last reference. Unlike shared_from_this(), this gives null instead of
  // throwing when no reference holds the container.
  const auto kept = weak_from_this().lock();
  Node::dispose();
  // Cleared before the children go, so only listeners further up hear of these removals.
  onAddedBelow.clear();
  onRemovedBelow.clear();
  const auto children = children_;
  for (const auto& child : children) {
    guarded([&] { child->dispose(); });
    removeChild(child);
  }
}

void Container::draw(Batcher& batcher) const {
  // The first frame after a change draws without measuring. If the next finds it still settling,
  // drawnArea() measures and keeps the area, and from then on a container outside is skipped.
  if (areaState_ == AreaState::changed)
    areaState_ = AreaState::settling;  // measuring what moves in every frame costs more than it saves
  else if (batcher.isOutside(matrixToStage().around(drawnArea())))
    return;
  for (std::size_t i = 0; i < children_.size(); ++i) batcher.draw(*children_[i]);
}

Node* Container::hitTest(Point point) {
  for (int i = childCount() - 1; i >= 0; --i) {
    if (i >= childCount()) continue;  // `touchable` may be the game's own and change the list
    const Ref<Node> child = children_[i];
    if (!child->visible() || child->isDisposed() || !child->touchable()) continue;
    const Matrix inside = child->matrix().inverted();
    if (inside.a == 0 && inside.b == 0 && inside.c == 0 && inside.d == 0) continue;  // without area
    if (Node* hit = child->hitTest(inside(point))) return hit;
  }
  return nullptr;
}

void Container::setOnStage(bool onStage) {
  if (isOnStage() == onStage) return;
  Node::setOnStage(onStage);
  const auto children = children_;  // the notices may change the list
  // Passes on the present state, not the argument, since a notice may have switched it again;
  // children that left meanwhile are skipped.
  for (const auto& child : children)
    if (child->parent_ == this) child->setOnStage(isOnStage());
}

void Container::forgetMatrixToStage() const {
  // Stopping here is right only while nothing below an unknown matrix has a known one.
  if (!matrixToStageKnown_) return;
  matrixToStageKnown_ = false;
  for (const auto& child : children_) child->forgetMatrixToStage();
}
