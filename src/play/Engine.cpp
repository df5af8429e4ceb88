#include "play/Engine.h"

void Engine::step() {
  if (isStopped_) return;
  const auto present = elements_;
  for (const auto& element : present) element->step();
  for (std::size_t i = elements_.size(); i-- > 0;) {
    const auto element = elements_[i];
    if (!element->shouldDestroy()) continue;
    elements_.erase(elements_.begin() + static_cast<std::ptrdiff_t>(i));
    element->destroy();
  }
}

void Engine::destroy() {
  for (const auto& element : std::exchange(elements_, {}))
    if (!element->isDisposed()) element->destroy();
  Controller::destroy();
}
