#pragma once
#include "framework/Controller.h"
#include "platform/display/Node.h"

// The picture of a tile type. It is as large as drawn, stands at (0, 0) and takes no touches; a type
// without a picture gives an empty image.
class ObjectsCreator : public Controller {
 public:
  static Ref<Node> create(int id);
  static Ref<Node> crateForTask(int id);  // as a goal shows it
};
