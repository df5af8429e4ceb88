#include "play/Engine.h"

// By index: an element may add others, or end the level and this list with it.
void Engine::step() {
  if (_isPaused) return;
  isStepping_ = true;
  for (std::size_t i = 0, present = _elements.size(); i < present; ++i) {
    if (Controller& element = *_elements[i]; !element.isDisposed()) element.step();
  }
  for (std::size_t i = _elements.size(); i-- > 0;) {
    // What somebody else has destroyed would otherwise stay until the level ends.
    if (!_elements[i]->shouldDestroy() && !_elements[i]->isDisposed()) continue;
    const auto element = std::move(_elements[i]);
    _elements.erase(_elements.begin() + static_cast<std::ptrdiff_t>(i));
    if (!element->isDisposed()) element->destroy();
  }
  isStepping_ = false;
}

void Engine::destroy() {
  for (std::size_t i = 0; i < _elements.size(); ++i) {
    if (Controller& element = *_elements[i]; !element.isDisposed()) element.destroy();
  }
  if (!isStepping_) _elements.clear();
  Controller::destroy();
}
