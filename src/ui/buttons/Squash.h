#pragma once
#include "platform/display/Node.h"

// Short press movements for things that rest at (0, 0) of their parent.
namespace Squash {
void animButtonIcon(const Ref<Node>& target);
void animButtonBack(const Ref<Node>& target);
void animCancelIcon(const Ref<Node>& target);
}  // namespace Squash
