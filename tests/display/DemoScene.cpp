/*
 * Builds a game level out of packed pictures, with images, batches, texts, shapes, textures that
 * are drawn into and a clipped scroll area. DemoArt loads two atlases and registers the font, so
 * it has to exist before demoScene() writes its texts. The scene is put together from back to
 * front, since children added later lie on top.
 */
#include "DemoScene.h"

#include "platform/data/Picture.h"
#include "platform/data/Storage.h"
#include "platform/data/Xml.h"
#include "platform/display/Font.h"
#include "platform/display/MeshBatch.h"
#include "platform/display/PageUpload.h"
#include "platform/display/RenderTexture.h"
#include "platform/display/ScrollArea.h"
#include "platform/display/Shapes.h"
#include "platform/display/TextField.h"

namespace {

constexpr int CELL = 152, CELLS = 7;
constexpr double BOARD = CELL * CELLS;
constexpr const char* FONT = "demo";

Bytes file(const std::string& path) {
  auto bytes = installed::read(path);
  if (!bytes) throw Error("No file '" + path + "'");
  return *std::move(bytes);
}

XmlDocument document(const std::string& path) {
  const Bytes bytes = file(path);
  return XmlDocument::parse({reinterpret_cast<const char*>(bytes.data()), bytes.size()});
}

// The pivot goes to the middle of the picture, so x and y name its centre.
Ref<Image> add(Container& to, const Ref<Texture>& texture, double x, double y) {
  const auto image = make<Image>(texture);
  image->alignPivot();
  image->setPosition(x, y);
  to.addChild(image);
  return image;
}

// Here x is the middle of the text and y its upper edge, whatever its length.
Ref<TextField> write(Container& to, const std::string& text, double size, Colour colour, double x, double y) {
  const auto field = make<TextField>(text, FONT, size, colour);
  field->setAlign(Node::Horizontal::center);
  field->setLineSpacing(-10);
  field->alignPivot(Node::Horizontal::center, Node::Vertical::top);
  field->setPosition(x, y);
  to.addChild(field);
  return field;
}

Ref<Container> board(const DemoArt& art) {
  const auto board = make<Container>();
  const auto cells = make<MeshBatch>(), still = make<MeshBatch>(false);
  board->addChild(cells);
  board->addChild(still);
  for (int row = 0; row < CELLS; ++row)
    for (int column = 0; column < CELLS; ++column) {
      // A batch copies what it is given, so this image may end with its pass of the loop.
      Image cell(art((row + column) % 2 ? "bg_tile_1" : "bg_tile_2"));
      cell.setPosition(column * CELL, row * CELL);
      cells->add(cell);
      const double x = (column + 0.5) * CELL, y = (row + 0.5) * CELL;
      // Gives tile1 to tile6 in a pattern that is the same in each run: row 2, column 3 makes 25 %
      // 6 + 1 = 2.
      const auto name = "tile" + std::to_string((3 * column + 5 * row + row * column) % 6 + 1);
      if (row == 0) {  // candies that never move need no leaf of their own
        Image candy(art(name));
        // No pivot is set here, so the place is the upper left corner of the cell, not its centre
        // as in add().
        candy.setPosition(column * CELL, 0);
        still->add(candy);
        continue;
      }
      const auto candy = add(*board, art(name), x, y);
      // Rows 3 to 6 vary one property each from left to right: rotation from -0.75 to 0.75,
      // brightness from -0.6 to 0.6, scale from 0.5 to 1.1, alpha from 1/7 to 1.
      if (row == 3) candy->setRotation((column - 3) * 0.25);
      if (row == 4) candy->setBrightness((column - 3) * 0.2);
      if (row == 5) candy->setScale(0.5 + column * 0.1);
      if (row == 6) candy->setAlpha((column + 1.0) / CELLS);
    }
  return board;
}

}  // namespace

DemoArt::DemoArt() : common_(load("common")), background_(load("background")) {
  Font::registerFont(FONT, make<Font>((*this)("VIVavizer_Common"),
                                      document("assets/program/VIVavizer_COMMON_XML.xml").root()));
}

// Fonts are registered for the whole program, so this also takes those of another DemoArt that is
// still alive.
DemoArt::~DemoArt() { Font::forgetAll(); }

Ref<Atlas> DemoArt::load(const std::string& name) {
  const std::string path = "assets/4x/" + name + "/" + name;
  PageUpload upload(PageUpload::prepare(decodePicture(file(path + ".png")).value(), true));
  while (!upload.step(1000)) {
  }
  const auto atlas = make<Atlas>();
  for (const XmlElement& part : document(path + ".xml").root().children("texture")) {
    // A missing attribute throws in value(), a text that does not begin with a number in stod().
    const auto number = [&](const char* key) { return std::stod(part.attribute(key).value()); };
    atlas->add(part.attribute("name").value(),
               make<Texture>(upload.page(), number("x"), number("y"), number("width"), number("height")));
  }
  return atlas;
}

Ref<Texture> DemoArt::operator()(const std::string& name) const {
  // A name found in both atlases comes from the background; one found in neither is left to
  // common_.
  return (background_->has(name) ? background_ : common_)->texture(name);
}

Ref<Container> demoScene(const DemoArt& art, double width, double height) {
  const auto scene = make<Container>();
  const double middle = width / 2;
  const auto back = add(*scene, art("location"), middle, height / 2);
  // The larger ratio covers the whole stage and lets the picture hang over on one axis; the
  // smaller would leave bare strips.
  back->setScale(std::max(width / back->width(), height / back->height()));

  write(*scene, "Sweet evening", 150, 0x5A2A4A, middle + 5, height * 0.03 + 7)->setAlpha(0.5);
  write(*scene, "Sweet evening", 150, 0xFFFFFF, middle, height * 0.03);
  write(*scene, "Collect 20 oranges\nand free the bear", 60, 0xFFF3C4, middle, height * 0.03 + 170);

  const double size = std::min(width - 160, height * 0.52), top = height * 0.03 + 330;
  const auto field = board(art);
  const auto shadow = make<RenderTexture>(BOARD + 80, BOARD + 80);
  const auto dark = make<Shapes>();
  dark->rect(20, 20, BOARD, BOARD, 0, 0.6);
  // The texture begins at -20,-20, which leaves the blurred square 40 units of room on all sides.
  // Placed at -20,-20 again below, the shadow lies 20 to the right of the board and 20 below it.
  shadow->draw(*dark, Rect{-20, -20, BOARD + 80, BOARD + 80}, true);
  const auto placed = make<Container>();
  scene->addChild(placed);
  placed->addChild(make<Image>(shadow->texture()))->setPosition(-20, -20);
  placed->addChild(field);
  placed->setPosition(middle - size / 2, top);
  placed->setScale(size / BOARD);

  // On a stage of 1536 x 2048, size is about 1065, top 391 and free 492, so rest is 440 and low
  // 1532, with the spare 52 split evenly above and below the panel.
  const double free = height - top - size - 100, rest = std::min(free, 440.0),
               low = top + size + 50 + (free - rest) / 2;
  const auto panel = make<Shapes>();
  panel->rect(80, low, width - 160, rest, 0x5A2A4A, 0.55);
  panel->rect(86, low + 6, width - 172, rest - 12, 0xFFE9C9, 0.85);
  scene->addChild(panel);

  const auto snapshot = make<RenderTexture>(300, 300);
  snapshot->draw(*field, Rect{0, 0, BOARD, BOARD});
  const auto frame = make<Shapes>();
  frame->rect(-165, -165, 330, 330, 0xFFFFFF);
  const auto photo = make<Container>();
  photo->addChild(frame);
  add(*photo, snapshot->texture(), 0, 0);
  photo->setRotation(-0.12);
  photo->setPosition(300, low + rest / 2);
  // The photo shrinks only where rest is below 420: 230 gives 190 / 380 = 0.5.
  photo->setScale(std::min(1.0, (rest - 40) / 380));
  scene->addChild(photo);

  const auto strip = make<ScrollArea>(width - 660, rest - 40);
  strip->setPosition(540, low + 20);
  const char* const goals[] = {"jam_r",   "soda_mashine", "egg",   "tree", "jam_b",
                               "chicken", "bee",          "bomb1", "tile4"};
  // Nine goals 200 apart need about 1800 units, while the strip is 876 wide on a stage of 1536, so
  // there is something to scroll and to clip.
  for (int i = 0; const char* goal : goals) {
    add(*strip->content(), art(goal), 100 + 200 * i, rest / 2 - 60);
    write(*strip->content(), "x " + std::to_string(i + 1), 48, 0x4B464B, 100 + 200 * i, rest / 2 + 30);
    ++i;
  }
  scene->addChild(strip);
  strip->setHorizontalScrollPosition(70);

  const auto line = make<TextField>("Unregistered fonts look like this: 100 % of (ASCII)!", "system", 34);
  line->setPosition(90, height - 55);
  scene->addChild(line);
  return scene;
}
