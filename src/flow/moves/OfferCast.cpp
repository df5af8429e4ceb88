/*
 * Keeps a role for each element: its exit cue and a weak link to the sample now moving it. Entries
 * and exits are delayed calls that end in play(), which settles the running sample before it
 * starts the next. leaveAll() drops the entries still pending, and an element that never came in
 * stays hidden and is passed over.
 */
#include "flow/moves/OfferCast.h"

#include <algorithm>

#include "animation/SampleMovie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"

void OfferCast::add(const Ref<Node>& element, Cue entry, Cue exit, Callback onEntered) {
  add(element, exit);
  enter(element, entry, std::move(onEntered));
}

void OfferCast::add(const Ref<Node>& element, Cue exit) {
  element->setVisible(false);
  roles_.push_back({element, exit, {}});
}

void OfferCast::enter(const Ref<Node>& element, Cue entry, Callback onEntered) {
  // The call holds the sample name as a bare pointer, so the name must live until the delay is
  // over, as a string literal does.
  addDelayedCall(mainClock(), entry.delay, [=, this] { play(element, entry.sample, onEntered); });
}

void OfferCast::remove(const Ref<Node>& element) {
  // Must come before the erase, because settle() finds the running movie through the role.
  settle(element);
  std::erase_if(roles_, [&](const Role& role) { return role.element == element; });
}

OfferCast::Role* OfferCast::find(const Ref<Node>& element) {
  const auto role = std::ranges::find(roles_, element, &Role::element);
  return role == roles_.end() ? nullptr : &*role;
}

void OfferCast::settle(const Ref<Node>& element) {
  Role* role = find(element);
  if (const auto movie = role ? std::exchange(role->playing, {}).lock() : nullptr) movie->dispose();
}

void OfferCast::play(const Ref<Node>& element, const char* sample, Callback onEnd) {
  Role* role = find(element);
  // An entry still pending for an element that was removed ends here without effect.
  if (!role || element->isDisposed()) return;
  settle(element);
  element->setVisible(true);
  const auto movie = ImageUtil::createOPSampleMovieContRemove(sample, app()->menuAnimLib, element,
                                                              shared(element->parent()), std::move(onEnd));
  role->playing = movie;
  mainClock().add(movie);
}

void OfferCast::leave(const Ref<Node>& element, const char* sample) {
  if (element->visible()) play(element, sample, [element] { element->setVisible(false); });
}

void OfferCast::leaveAll() {
  removeAllDelayedCalls();
  // Each call carries its own copy of the role, since roles_ may change before the cue is due.
  for (const Role& role : roles_)
    addDelayedCall(mainClock(), role.exit.delay, [role, this] { leave(role.element, role.exit.sample); });
}

void OfferCast::destroy() {
  removeAllDelayedCalls();
  for (const Role& role : roles_) settle(role.element);
  roles_.clear();
  Controller::destroy();
}
