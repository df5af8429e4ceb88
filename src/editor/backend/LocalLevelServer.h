#pragma once
#include "platform/device/Http.h"

// The level editor's server inside the program, for a developer build without an address.
// Its public levels are the file of the setting `levelList`, each with its number as its id; without that
// setting they are the installed ones, and cannot be saved. Private levels are drafts in the storage folder.
namespace LocalLevelServer {

HttpAnswer answer(const HttpRequest& request);

}  // namespace LocalLevelServer
