#pragma once
#include "editor/EditorLocation.h"
#include "rules/grid/Solver.h"
#include "support/DeveloperGame.h"

class EditorPanel;

// The tools by palette and number, in the order in which they stand there.
struct Tool {
  int palette, number;
};
namespace Tools {
constexpr Tool fixed(int color) { return {0, color}; }
constexpr Tool jam(int color) { return {0, 9 + color}; }
constexpr Tool EMPTY{1, 1}, CHOCOLATE_1{1, 2}, LOCK_1{1, 3}, RANDOM{1, 4}, CHOCOLATE_2{1, 5}, LOCK_2{1, 6};
constexpr Tool HOLE{1, 7}, LOCK_3{1, 8}, RING_4{1, 14}, BELT_LEFT{1, 18}, BUBBLE{1, 23}, BOMB{2, 1};
constexpr Tool COOKIE_2{3, 2}, BASKET{3, 6}, CHEST{3, 7}, MIXER{3, 8}, NUT{3, 9};
constexpr Tool SOCK_S{3, 10}, SOCK_M{3, 11}, SOCK_L{3, 12}, SODA_S{3, 13}, SODA_M{3, 14};
}  // namespace Tools

// A level maker at the editor, who works by touch.
class EditorHand : public DeveloperGame {
 public:
  using DeveloperGame::DeveloperGame;

  void openNew();
  void open(const EditingLevelData& level);

  void choose(Tool tool);  // moves the strip where the tool is out of sight
  void tap(Cell cell);
  void use(Tool tool, std::initializer_list<Cell> cells);
  void tapAt(Point design, int times = 1);
  void pressIn(const Ref<Container>& part, const std::string& label, int times = 1, int which = 0);
  void tick(const Ref<Container>& cell);
  // In the goals dialog or that of a basket.
  static Ref<Container> goalCell(int kind);
  // The goals and the colours to tick or untick, from "Tasks" to "OK".
  void setGoals(const std::vector<ElementTask>& more, const std::vector<int>& flipped = {});

  static Ref<EditorLocation> editor() { return EditorLocation::instance(); }
  static Solver& solver() { return Solver::getInstance(); }
  static Ref<EditorPanel> panelOf(Tool tool);
  static Point placeOf(Cell cell);  // device pixels
  static Point pixelOf(Point design);
  static EditingLevelData level();  // as it would be played now
  static std::vector<std::string> textsIn(const Ref<Container>& part);

  // The buttons of the board's size, in design units.
  static constexpr Point LESS_ROWS{664, 30}, MORE_ROWS{844, 30}, LESS_COLUMNS{664, 120},
      MORE_COLUMNS{844, 120};
};

// The tests of one suite share a game. Each begins on a new level, and fails on an error that nobody caught.
class EditorTest : public testing::Test {
 protected:
  static void SetUpTestSuite() { running_ = std::make_unique<EditorHand>(); }
  static void TearDownTestSuite() { running_ = nullptr; }
  void SetUp() override;
  void TearDown() override;

  static Ref<EditorLocation> editor() { return EditorHand::editor(); }
  static EditingLevelData level() { return EditorHand::level(); }
  static AppData& saved() { return *EditorHand::game()->data; }
  static std::size_t openDialogs() { return EditorHand::screen()->dialogs().size(); }
  template <class D>
  static Ref<D> dialog() {
    return EditorHand::screen()->getDialog<D>();
  }

  EditorHand& hand = *running_;
  Driver& driver = hand.driver;

 private:
  static inline std::unique_ptr<EditorHand> running_;
  std::size_t errors_ = 0;
};
