#pragma once
#include <algorithm>
#include <vector>

#include "platform/base/Callback.h"

// A signal of one object. A listener gets nothing, the sender, or the sender and the argument, by the
// number of parameters it declares. Errors of a listener reach whoever dispatched.
// Needs nothing of the display: the rules use it too.
class EventSender : public Object {
 public:
  // The sender owns the signal: it lives at least as long.
  explicit EventSender(Object* sender) : sender_(sender) {}
  ~EventSender() override { destroy(); }

  void addListener(Callback listener) {
    if (disposed_) return;
    if (hasListener(listener)) throw Error("List already contains such listener");
    auto listeners = living();
    listeners.push_back(std::move(listener));
    replace(std::move(listeners));
  }
  void removeListener(const Callback& listener) {
    if (disposed_) return;
    if (!hasListener(listener)) throw Error("List doesn't contain such listener");
    auto listeners = living();
    std::erase(listeners, listener);
    replace(std::move(listeners));
  }
  bool hasListener(const Callback& listener) const {
    return state_ && std::ranges::find(*state_->listeners, listener) != state_->listeners->end();
  }

  // Calls the listeners that are there now, whatever they change meanwhile.
  template <class A = Object*>
  void dispatch(const A& argument = nullptr) const {
    if (!state_) return;
    const auto state = state_;
    const auto listeners = state->listeners;
    const auto alive = sender_ ? sender_->weak_from_this().lock() : nullptr;
    for (const Callback& listener : *listeners) {
      if (listener.parameters() > 2) throw Error("", 0, "ArgumentError");
      listener(state->sender, argument);
    }
  }

  void freeListeners() {
    if (state_) replace({});
  }
  // For good: every later call does nothing.
  void destroy() {
    if (state_) state_->sender = nullptr;
    state_ = nullptr;
    disposed_ = true;
  }
  void dispose() override { destroy(); }

  // For listeners that may or may not be there.
  static void addLis(EventSender& signal, Callback listener) {
    if (!signal.hasListener(listener)) signal.addListener(std::move(listener));
  }
  static void remLis(EventSender& signal, const Callback& listener) {
    if (signal.hasListener(listener)) signal.removeListener(listener);
  }

 private:
  // Outlives the signal while it is dispatched. There is none before the first listener.
  struct State {
    Object* sender;
    std::shared_ptr<const std::vector<Callback>> listeners;
  };
  std::vector<Callback> living() const {
    std::vector<Callback> listeners;
    if (state_) std::ranges::copy_if(*state_->listeners, std::back_inserter(listeners), &Callback::isAlive);
    return listeners;
  }
  void replace(std::vector<Callback> listeners) {
    auto list = std::make_shared<const std::vector<Callback>>(std::move(listeners));
    if (state_)
      state_->listeners = std::move(list);
    else
      state_ = std::make_shared<State>(sender_, std::move(list));
  }

  Object* sender_;
  std::shared_ptr<State> state_;
};
