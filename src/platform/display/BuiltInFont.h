#pragma once
#include "platform/display/Font.h"

// The font that is always there: printable ASCII drawn with a round pen; "?" stands for the rest.
Ref<Font> makeBuiltInFont();
