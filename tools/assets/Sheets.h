#pragma once
#include "Content.h"

// Pictures of everything, to judge art and texts at a glance.
void drawSheets(const Content& content, const Painter& painter, const fs::path& folder);
