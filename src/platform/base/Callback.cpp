/*
 * Copies, holds, calls and compares callbacks. A call keeps the lambda or the bound object alive
 * until it returns.
 */
#include "platform/base/Callback.h"

// Not in the header: half of all files copy callbacks.
Callback::Callback() = default;
Callback::Callback(std::nullptr_t) {}
Callback::Callback(const Callback&) = default;
Callback::Callback(Callback&&) noexcept = default;
Callback& Callback::operator=(const Callback&) = default;
Callback& Callback::operator=(Callback&&) noexcept = default;
Callback::~Callback() = default;

Callback Callback::held() const {
  Callback copy = *this;
  // For a bound callback function_ is never invoked, it only owns the object. If that is already
  // gone, lock() gives null.
  if (bound_) copy.function_ = target_.lock();
  return copy;
}

void Callback::call(std::span<const Argument> arguments) const {
  if (!invoke_) return;
  if (static_cast<int>(arguments.size()) < parameters_)
    throw Error("Callback declares " + std::to_string(parameters_) + " parameters and got " +
                std::to_string(arguments.size()));
  if (!bound_) {
    // A lambda may replace its own Callback while it runs; this copy keeps its captures.
    const auto running = function_;
    invoke_(*this, nullptr, arguments.data());
  } else if (const auto target = target_.lock()) {
    invoke_(*this, target.get(), arguments.data());
  }
}

bool operator==(const Callback& a, const Callback& b) {
  if (a.invoke_ != b.invoke_ || a.bound_ != b.bound_ || a.operation_ != b.operation_) return false;
  const bool sameTarget = !a.target_.owner_before(b.target_) && !b.target_.owner_before(a.target_);
  // A bound function_ is left out, so a held binding equals a plain one.
  return sameTarget && (a.bound_ || a.function_ == b.function_);
}
