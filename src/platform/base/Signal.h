#pragma once
#include <memory>
#include <vector>

#include "platform/base/Callback.h"

// Calls its listeners in the order of connecting. They may change the list while it runs.
class Signal {
 public:
  // An equal callback counts once.
  void connect(Callback listener);
  // An absent listener changes nothing.
  void disconnect(const Callback& listener);
  void clear() { listeners_ = nullptr; }
  bool isEmpty() const;  // nobody is left to hear it

  // An error ends the listener that raised it; the others still hear the call.
  template <class... A>
  void emit(const A&... arguments) const {
    const auto listeners = listeners_;
    if (!listeners) return;
    for (const Callback& listener : *listeners) guarded([&] { listener(arguments...); });
  }

 private:
  std::shared_ptr<const std::vector<Callback>> listeners_;
};
