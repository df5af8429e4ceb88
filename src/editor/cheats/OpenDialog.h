#pragma once
#include "app/screens/Screen.h"

// Over the current screen; between two screens nothing opens.
template <class D, class... Arguments>
void openDialog(Arguments... arguments) {
  if (const auto screen = Controller::currentScreen()) screen->addDialog(make<D>(arguments...));
}
