#include "play/Engine.h"

void Engine::step() {
  if (_isPaused) return;
  // By index: an element may add others, or end the level and this list with it.
  for (std::size_t i = 0, present = _elements.size(); i < present && i < _elements.size(); ++i) {
    const auto element = _elements[i];
    if (!element->isDisposed()) element->step();
  }
  for (std::size_t i = _elements.size(); i-- > 0;) {
    if (i >= _elements.size()) continue;
    // What somebody else has destroyed would otherwise stay until the level ends.
    if (!_elements[i]->shouldDestroy() && !_elements[i]->isDisposed()) continue;
    const auto element = std::move(_elements[i]);
    _elements.erase(_elements.begin() + static_cast<std::ptrdiff_t>(i));
    if (!element->isDisposed()) element->destroy();
  }
}

void Engine::destroy() {
  while (!_elements.empty()) {
    for (const auto& element : std::exchange(_elements, {}))
      if (!element->isDisposed()) element->destroy();
  }
  Controller::destroy();
}
