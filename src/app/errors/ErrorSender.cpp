/*
 * Opens a BugDialog for an error in developer builds, provided the application's root is there to
 * hold it; otherwise it does nothing.
 */
#include "app/errors/ErrorSender.h"

#include "app/Application.h"
#include "app/errors/BugDialog.h"
#include "basics/Build.h"
#include "cloud/VornCloud.h"

void ErrorSender::saveErrorData(const ErrorRecord& error) {
  if (Build::isDeveloper && Application::instance()->appRoot) make<BugDialog>(VornCloud::errorRow(error));
}
