/*
 * Adds two buttons, above the base's rows, that send sample error records through saveErrorDATA.
 */
#include "editor/cheats/ErrorsTest.h"

#include "cloud/VornCloud.h"
#include "editor/cheats/Samples.h"

void ErrorsTest::add() {
  TestScreenBase::add();
  addButton("Error_01", {200, 350}, [] { cloud()->saveErrorDATA(Samples::touchError()); });
  addButton("Error_02", {500, 350}, [] { cloud()->saveErrorDATA(Samples::drawError()); });
}
