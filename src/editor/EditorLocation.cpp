#include "editor/EditorLocation.h"

namespace {
Ref<EditorLocation> location;
}

Ref<EditorLocation> EditorLocation::instance() { return location; }

Ref<EditorLocation> EditorLocation::createInstance() { return location = make<EditorLocation>(); }

void EditorLocation::destroyInstance() { location = nullptr; }
