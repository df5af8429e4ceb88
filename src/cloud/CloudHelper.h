#pragma once
#include <functional>
#include <string>

#include "cloud/CloudState.h"
#include "cloud/VornCloud.h"

// Base of the cloud's workers. The facade owns them, and no answer arrives once it has ended: so their
// callbacks may hold a plain `this`.
class CloudHelper {
 public:
  explicit CloudHelper(VornCloud& facade) : cloud(facade), state(facade.state()) {}
  CloudHelper(const CloudHelper&) = delete;

 protected:
  CloudWorkers& workers() const { return cloud.workers(); }
  void save() const { cloud.saveLockalData(); }
  void consoleLog(const std::string& text) const { cloud.consoleLogEvent.dispatch(text + "\n"); }

  // The step, skipped when the facade has ended by the time it is called.
  template <class Step>
  auto whileAlive(Step step) const {
    return guard(std::function(std::move(step)));
  }
  void whenActive(std::function<void()> step) const;
  void later(std::function<void()> step) const;  // in the next pass
  // An error of a listener is reported, and never stops the work that is told.
  template <class... A>
  static void tell(const EventSender& signal, const A&... argument) {
    guarded([&] { signal.dispatch(argument...); });
  }
  void tellWhenActive(const EventSender& signal) const;

  VornCloud& cloud;
  CloudState& state;

 private:
  template <class... A>
  std::function<void(A...)> guard(std::function<void(A...)> step) const {
    return [facade = cloud.weak_from_this(), step = std::move(step)](A... arguments) {
      if (const auto held = facade.lock(); held && !held->isDisposed()) step(arguments...);
    };
  }
};
