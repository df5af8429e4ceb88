#pragma once
#include <set>

#include "Fonts.h"
#include "Output.h"
#include "Painter.h"

// One texture of an atlas: a drawing, or a sheet of letters.
struct Texture {
  std::string name;
  Drawing drawing;
  const Bitmap* sheet = nullptr;
  const PictureName* listed = nullptr;
  bool isStandIn = false;
};

struct Atlas {
  std::string name, folder;
  std::vector<Texture> textures;
};

// A plain box of the right size, until the picture is drawn.
Drawing standIn(const PictureName& name);

// Packs an atlas and writes it at both sizes.
void makeAtlas(const Atlas& atlas, const Painter& painter, Output& output);
// Checks a drawing against its line in the list.
void checkSize(const Drawing& drawing, const PictureName& listed, Report& report);
