#pragma once
#include <string>

#include "framework/Controller.h"
#include "platform/base/Geometry.h"

class CurrencyAddMenu;
class Node;
class PreDefeatDialog;

// The diamond counter for as long as a dialog is open; destroy() leaves everything as it was found.
class DialogCounter : public Controller {
 public:
  // The counter that is there, if any, without its add button.
  static Ref<DialogCounter> borrow();
  // A new one without add button, in place of the one that is there.
  static Ref<DialogCounter> own(const std::string& location);
  void destroy() override;

  // Whoever adds diamonds calls countUp() just before. They fly to the counter if a point has been prepared,
  // in design units of the node.
  static void prepareFlight(const Node& node, Point from = {});
  static void countUp(int diamonds);
  static bool isOnMap();

 private:
  Ref<CurrencyAddMenu> own_, before_;
  WeakRef<PreDefeatDialog> offer_;  // gave its counter up
};
