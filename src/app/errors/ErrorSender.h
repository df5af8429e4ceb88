#pragma once
#include "cloud/CloudRecords.h"

// Developer builds show every error at once; players see nothing.
namespace ErrorSender {
void saveErrorData(const ErrorRecord& error);
}
