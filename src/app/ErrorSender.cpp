/*
 * Shows an error record in a dialog, in developer builds and while the application has a root.
 */
#include "app/ErrorSender.h"

#include "app/Application.h"
#include "app/BugDialog.h"
#include "cloud/VornCloud.h"
#include "data/Build.h"

void ErrorSender::saveErrorData(const ErrorRecord& error) {
  if (Build::isDeveloper && Application::instance()->appRoot) make<BugDialog>(VornCloud::errorRow(error));
}
