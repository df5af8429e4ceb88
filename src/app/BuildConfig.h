#pragma once
#include "platform/data/Value.h"

// The configuration record of this build: version, ids and keys from the settings, reminders.
Value buildConfig();
