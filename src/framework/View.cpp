/*
 * Creates, places and tears down the display content of a view. createContent() makes or adopts
 * the container and may attach it to a layer; destroy() ends the view's own delayed call, then the
 * content, then the live objects. Single objects can go earlier through the freeing helpers.
 */
#include "framework/View.h"

void View::setScaleX(double scale) {
  if (content) content->setScaleX(scale);
}

void View::setScaleY(double scale) {
  if (content) content->setScaleY(scale);
}

void View::setToBack(const Ref<Node>& element, const Ref<Container>& container) {
  const auto& holder = container ? container : content;
  if (holder && holder->childCount() > 0) holder->swapChildren(element, holder->childAt(0));
}

void View::destroy() {
  removeAllDelayedCalls();
  // Cancelled before the content goes, so its callback can't meet a view that is half torn down.
  destroyDelCall();
  // The member is null before dispose() runs, so whatever reaches this view meanwhile finds no
  // content.
  if (content && content->parent()) std::exchange(content, nullptr)->dispose();
  // The list is emptied first, so a destroy() that changes it can't upset the loop.
  for (const auto& live : std::exchange(liveDisplayObjects_, {})) live->destroy();
  Controller::destroy();
}

void View::createContent(const Ref<Container>& layer, std::optional<Point> position,
                         Ref<Container> container) {
  content = container ? std::move(container) : make<Container>();
  createMeshCont(content, layer, position);
}

void View::createMeshCont(const Ref<Node>& target, const Ref<Container>& layer,
                          std::optional<Point> position) {
  // Without a layer the target stays unattached for the caller to add; without a position it keeps
  // its own.
  if (layer) layer->addChild(target);
  if (position) target->setPosition(position->x, position->y);
}

void View::setStartTarnsform(Node& object, int x, int y, double scaleX, double scaleY) {
  object.setPosition(adaptSize(x), adaptSize(y));
  object.setScaleX(scaleX);
  object.setScaleY(scaleY);
}

void View::createDelayed(Callback callback, double delay) {
  destroyDelCall();
  baseDelCall_ = mainClock().call(delay, std::move(callback));
}

void View::destroyDelCall() {
  // The reference is weak: once the call is gone, lock() gives null and there is nothing to
  // cancel.
  if (const auto call = baseDelCall_.lock()) call->cancel();
}

void View::freeDisOC(const Ref<Container>& object, const Ref<Container>& container) {
  if (!object) return;
  if (const auto& holder = container ? container : content) holder->removeChild(object);
  object->dispose();
}

void View::freeImgOC(const Ref<Node>& object, const Ref<Container>& container) {
  if (!object || (!container && !content)) return;
  (container ? container : content)->removeChild(object);
  object->dispose();
}

void View::freeViewOC(const Ref<View>& view, const Ref<Container>& container) {
  // A given container only lets the view pass this check; the content leaves whichever parent it
  // has.
  if (!view || (!container && !(view->content && view->content->parent()))) return;
  if (view->content) view->content->removeFromParent();
  view->destroy();
}

void View::freeTouchButton(const Ref<Container>& button) {
  if (button) button->dispose();
}
