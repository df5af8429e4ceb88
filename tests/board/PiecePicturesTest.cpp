// The pictures of docs/pieces.md. Each file is named NAME@PART; docs/pieces/draw cuts that part out.
#include "support/Pictures.h"
#include "support/ToolHand.h"

namespace {

// Draws only when pictures are wanted and is skipped otherwise. Its tests compare nothing; their
// result is the files.
class PiecePicturesTest : public testing::Test {
 protected:
  static constexpr int SECOND = 60;
  static constexpr double CELL = 190;  // pixels, on a small board in this window

  void SetUp() override {
    if (!Pictures::areWanted()) GTEST_SKIP() << "Only draws";
    board.emplace(1536, 2048);
  }

  // The size is in cells.
  void take(const std::string& name, Point middle, double columns, double rows) {
    // Puts the part to cut out into the name, as width, height, left and top in whole pixels. For
    // 3.3 by 1.3 cells around (500, 400) that is 627x247+186+276: the left edge is 500 - 313.5 =
    // 186.5, with the fraction cut.
    const double width = columns * CELL, height = rows * CELL;
    // Gives whatever started with the board or the last tap a second to settle.
    board->driver.step(SECOND);
    const auto whole = [](double pixels) { return std::to_string(int(pixels)); };
    board->picture(name + '@' + whole(width) + 'x' + whole(height) + '+' + whole(middle.x - width / 2) + '+' +
                   whole(middle.y - height / 2));
  }

  // Stays empty in a skipped test, so that no game is started for it.
  std::optional<PlayedBoard> board;
};

TEST_F(PiecePicturesTest, Pieces) {
  // Each piece stands in a row of three cells. Rows that name their fields can leave out those in
  // between; the others depend on the order tiles, backs. Positions in objects and others are on
  // row 0, the row that is cut out.
  const struct {
    const char* name;
    std::string tiles, backs = "0 0 0", specials = "0 0 0";
    std::vector<SpecialElemsTask> objects;
    std::vector<OtherTileData> others;
  } pieces[] = {
      {.name = "double", .tiles = "1 3 4", .specials = "0 2 3"},
      {"arrow", "41 2 42"},
      {"popcorn", "3 40 1"},
      {"cross", "4 43 2"},
      {"ball", "4 44 3"},
      {"chocolate", "2 3 4", "0 61 62"},
      {.name = "lock", .tiles = "1 3 4", .specials = "51 53 55"},
      {"cookie", "31 33 35"},
      {.name = "bubble", .tiles = "1 3 5", .specials = "57 0 57"},
      {"nut", "4 14 3"},
      {"egg", "7 7 8"},
      {"jar", "9 1 20"},
      {.name = "marshmallow", .tiles = "56 56 3", .specials = "56 56 0"},
      {"chest", "3 12 4"},
      {.name = "sock", .tiles = "2 15 4", .objects = {{1, 0, 15, {1, 0}, {1, 1}, {{0, 9}}}}},
      {"conveyor", "1 2 3", "73 73 73"},
      {.name = "soda", .tiles = "3 16 2", .objects = {{1, 0, 16, {1, 0}, {1, 1}, {}}}},
      {.name = "platform",
       .tiles = "1 3 7",
       .backs = "70 70 70",
       .others = {{70, 0, 0, 1}, {70, 1, 0, 3}, {70, 2, 0, 7}}},
      {"mixer", "1 13 3"},
      {.name = "basket", .tiles = "11 11 11", .objects = {{1, 0, 11, {0, 0}, {3, 1}, {{1, 5}, {4, 8}}}}},
  };
  for (const auto& piece : pieces) {
    // Below the gap lies a move, without which the board would be shuffled.
    board->open({.tiles = {piece.tiles, "-1 -1 -1", "1 40 2"},
                 .backs = {piece.backs, "-1 -1 -1", "0 0 0"},
                 .specials = {piece.specials, "0 0 0", "0 0 0"},
                 .objects = piece.objects,
                 .others = piece.others});
    // The middle cell of three, with a margin of 0.15 cells on each side.
    take(piece.name, PlayedBoard::placeOf({1, 0}), 3.3, 1.3);
  }
}

TEST_F(PiecePicturesTest, Tools) {
  const std::pair<const char*, ToolHand::Tool> tools[] = {{"designer", ToolHand::designer},
                                                          {"pistol", ToolHand::pistol},
                                                          {"painter", ToolHand::painter},
                                                          {"ice-cream", ToolHand::iceCream}};
  board->open({.tiles = plainRows(5, 5)});
  // The place is given in the button's own coordinates and turned into a point on the stage, so
  // the cut follows the button.
  const auto onButton = [](ToolHand::Tool tool, Point place) {
    return ToolHand::button(tool)->content->localToStage(place);
  };
  for (const auto& [name, tool] : tools) take(name, onButton(tool, {100, 90}), 1.3, 1.3);

  ToolHand hand(*board);
  hand.tap(ToolHand::designer);
  // The negative height lies above the button, where the shapes are after the tap.
  take("designer-shapes", onButton(ToolHand::designer, {105, -135}), 3, 1.3);

  // Opened anew, so that the designer's shapes are not in the painter's picture.
  board->open({.tiles = plainRows(5, 5)});
  hand.tap(ToolHand::painter);
  board->driver.step(SECOND);
  const Point candy = PlayedBoard::placeOf({2, 2});
  hand.touch(candy);
  // The cut reaches from 1.5 cells above the candy's middle to half a cell below it, so it holds
  // the candy and the colours over it.
  take("painter-colors", {candy.x, candy.y - CELL / 2}, 3, 2);
}

}  // namespace
