/*
 * Turns the textures of an atlas into one large picture, a copy at half the size, and an XML
 * description for each. makeAtlas() first sums up in a text what the result depends on and hands
 * it to the output together with the work. The work draws the bitmaps in parallel, checks their
 * pixels, packs their boxes and writes the four files. Bitmaps, boxes, spots and textures belong
 * together by their index, so their order must not change on the way. standIn() and checkSize()
 * serve the step before, in which the drawings are chosen.
 */
#include "Atlases.h"

#include <algorithm>
#include <cmath>

#include "Packer.h"

namespace {

// Raise it when atlases shall be packed anew.
constexpr const char* version = "4";
constexpr int largest = 4096;
// Halved with the picture. What is shown small mixes two texels from beyond its edge, scenery one.
constexpr int usualBorder = 4, sceneryBorder = 2;

// What the game relies on and only the pixels tell.
void checkPixels(const Texture& texture, const Bitmap& bitmap) {
  // Rules come from the list, so a texture without a line in it has none to keep.
  if (!texture.listed || texture.isStandIn) return;
  bool hasColour = false, reachesCut = false;
  // The colours are premultiplied: white at half strength is 0x80808080. So the check asks for
  // three equal channels and not for 255.
  for (const std::uint32_t pixel : bitmap.pixels) {
    const std::uint32_t red = pixel >> 16 & 255, green = pixel >> 8 & 255, blue = pixel & 255;
    hasColour |= red != green || green != blue;
  }
  // One pixel in the last column that is more than half opaque is enough.
  for (int y = 0; y < bitmap.height; ++y) reachesCut |= bitmap.at(bitmap.width - 1, y) >> 24 > 127;
  if (texture.listed->isWhite && hasColour)
    throw Fault(texture.drawing.place, "'" + texture.name + "' is tinted by the game: it must be white");
  if (texture.listed->isLeftHalf && !reachesCut)
    throw Fault(texture.drawing.place,
                "'" + texture.name + "' is a left half: its art must reach the right edge");
}

// Nothing of it is shown much smaller than it is drawn, so the game holds no copy at half the size.
bool isScenery(const Atlas& atlas) {
  return atlas.name == "background" || atlas.name == "main_menu" || atlas.name.starts_with("levelMap");
}

// Writes the places and sizes divided by `divisor`. The division drops the rest, so only even
// numbers are exact at half the size: 7 would become 3. A spot is the corner of the picture
// itself; its border lies outside.
std::string describe(const Atlas& atlas, const Packed& packed, const std::vector<Box>& boxes, int divisor) {
  std::string xml =
      "<atlas picture=\"" + atlas.name + ".png\"" + (isScenery(atlas) ? " scenery=\"true\"" : "") + ">\n";
  for (std::size_t i = 0; i < boxes.size(); ++i) {
    const auto number = [&](const char* name, int value) {
      return std::string(" ") + name + "=\"" + std::to_string(value / divisor) + '"';
    };
    xml += "  <texture name=\"" + atlas.textures[i].name + '"' + number("x", packed.spots[i].x) +
           number("y", packed.spots[i].y) + number("width", boxes[i].width) +
           number("height", boxes[i].height) + "/>\n";
  }
  return xml + "</atlas>\n";
}

}  // namespace

Drawing standIn(const PictureName& name) {
  const double part = name.mayBeHalf ? 0.5 : 1;
  // Rounds up to an even number, so that half of it is whole again. A side of 75 that may be half
  // gives 75 * 0.5 / 2 = 18.75, rounded up to 19, and so 38.
  const auto even = [&](double side) { return 2 * std::ceil(side * part / 2); };
  const Size size{even(name.size.width), even(name.size.height)};
  // The hue comes from the name alone, so a box keeps its colour from run to run. Four hex digits
  // give 0 to 65535: "0200" is 512, which leaves the hue 152.
  const int hue = int(std::stoul(fingerprint(name.name).substr(0, 4), nullptr, 16) % 360);
  const std::string fill = name.isWhite ? "#fff" : "hsl(" + std::to_string(hue) + ",45%,78%)",
                    rim = name.isWhite ? "#fff" : "hsl(" + std::to_string(hue) + ",35%,58%)";
  // The rim is at most an eighth of the shorter side, so that a narrow box still has an inside: a
  // height of 16 gives a line of 2.
  const double line = std::min({4.0, size.width / 8, size.height / 8}),
               round = std::min(size.width, size.height) * 0.2;
  const auto text = [](double value) { return std::to_string(value); };
  // A left half goes on beyond its right edge.
  const double width = name.isLeftHalf ? size.width * 2 : size.width;
  // The box is set in by one line on each side. For a left half of width 100 with a line of 4 it
  // runs from 4 to 196, so the picture's edge at 100 cuts it open without a rim there.
  return {name.place,
          "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"" + text(size.width) + "\" height=\"" +
              text(size.height) + "\"><rect x=\"" + text(line) + "\" y=\"" + text(line) + "\" width=\"" +
              text(width - 2 * line) + "\" height=\"" + text(size.height - 2 * line) + "\" rx=\"" +
              text(round) + "\" fill=\"" + fill + "\" stroke=\"" + rim + "\" stroke-width=\"" + text(line) +
              "\"/></svg>",
          size};
}

void checkSize(const Drawing& drawing, const PictureName& listed, Report& report) {
  // Both sides have to match with the same part: 100 x 60 may come as 50 x 30 but not as 50 x 60.
  // A side that is free fits with either.
  const auto fits = [&](double part) {
    return (listed.widthFree || drawing.size.width == listed.size.width * part) &&
           (listed.heightFree || drawing.size.height == listed.size.height * part);
  };
  if (fits(1) || (listed.mayBeHalf && fits(0.5))) return;
  report.fault(drawing.place, "'" + listed.name + "' must be " + std::to_string(int(listed.size.width)) +
                                  " x " + std::to_string(int(listed.size.height)) + ", not " +
                                  std::to_string(int(drawing.size.width)) + " x " +
                                  std::to_string(int(drawing.size.height)));
}

void makeAtlas(const Atlas& atlas, const Painter& painter, Output& output) {
  // Names, contents and their order all go in, and the version too. A sheet counts by its pixels,
  // at 4 bytes each, a drawing by the painter's key. Anything else that changes the result needs a
  // new version.
  std::string source = version;
  for (const Texture& texture : atlas.textures)
    source += texture.name + ' ' +
              (texture.sheet ? fingerprint({reinterpret_cast<const char*>(texture.sheet->pixels.data()),
                                            texture.sheet->pixels.size() * 4})
                             : painter.key(texture.drawing)) +
              '\n';
  const std::string large = "assets/4x/" + atlas.folder + '/' + atlas.name,
                    small = "assets/2x/" + atlas.folder + '/' + atlas.name;
  output.make({large + ".png", large + ".xml", small + ".png", small + ".xml"}, source, [&] {
    // Made at full length beforehand, so that each job writes only to its own place and no lock is
    // needed.
    std::vector<Bitmap> bitmaps(atlas.textures.size());
    inParallel(bitmaps.size(), [&](std::size_t i) {
      const Texture& texture = atlas.textures[i];
      bitmaps[i] = texture.sheet ? *texture.sheet : painter.draw(texture.drawing);
      checkPixels(texture, bitmaps[i]);
    });
    std::vector<Box> boxes;
    for (const Bitmap& bitmap : bitmaps) boxes.push_back({bitmap.width, bitmap.height});
    const int border = isScenery(atlas) ? sceneryBorder : usualBorder;
    // Each picture repeats its edge by `border` pixels on its own side, so two neighbours need
    // twice that between them: 8 pixels as a rule, 4 for scenery.
    const Packed packed = pack(boxes, 2 * border, largest);
    // A width of 0 is how pack() says that there is no room.
    if (packed.width == 0)
      throw Fault({"atlas " + atlas.name, 0}, "its pictures do not fit into " + std::to_string(largest) +
                                                  " x " + std::to_string(largest) + " pixels");
    Bitmap picture(packed.width, packed.height);
    for (std::size_t i = 0; i < bitmaps.size(); ++i)
      picture.place(bitmaps[i], packed.spots[i].x, packed.spots[i].y, border);
    writePng(picture, output.folder() / (large + ".png"));
    // The finished atlas is halved as a whole, so each picture lies at half its place, which is
    // what describe() writes with the divisor 2.
    writePng(picture.halved(), output.folder() / (small + ".png"));
    writeFile(output.folder() / (large + ".xml"), describe(atlas, packed, boxes, 1));
    writeFile(output.folder() / (small + ".xml"), describe(atlas, packed, boxes, 2));
  });
}
