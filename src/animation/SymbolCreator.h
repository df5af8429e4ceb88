#pragma once
#include "platform/display/Node.h"

class LibraryBrisel;

// Makes the display objects of one symbol.
class SymbolCreator {
 public:
  virtual ~SymbolCreator() = default;
  virtual Ref<Node> create(const Ref<LibraryBrisel>& library) const = 0;
};
