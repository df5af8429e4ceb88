/*
 * Makes a level dialog's board in three variants. build() puts the picture into the content, and
 * each factory then lays its own text over it. The factories use the content right after make(),
 * so build() must have created it by then.
 */
#include "flow/parts/TasksDataObject.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/Language.h"

namespace {

// Design units.
constexpr Point PICTURE{-250, -30};
constexpr int GOALS_Y = 168, GOALS_WIDTH = 289, GOALS_GAP = 28;
constexpr int SCORE_LABEL_Y = 109, SCORE_Y = 164;
constexpr int OUT_OF_MOVES_Y = 132, OUT_OF_MOVES_WIDTH = 350;
constexpr Colour WHITE = GamePlayConfig::WHITE_TEXT_COLOR;

Ref<TextField> digits(int y, int number, int size) {
  return TextUtil::createTxtCentred(Point(0, y), std::to_string(number), TextUtil::VIVAVIZER_COMMON_DIGIT,
                                    size);
}

}  // namespace

void TasksDataObject::build() {
  createContent();
  content->addChild(ImageUtil::createStaticMovie("tabl_e1", app()->menuAnimLib, PICTURE));
}

Ref<TasksDataObject> TasksDataObject::goals(int count) {
  const auto board = make<TasksDataObject>();
  const auto label = TextUtil::createLabel({0, GOALS_Y}, Language::getText(Language::TXT_Complete_ord_one),
                                           TextUtil::TXT_48, GOALS_WIDTH, WHITE);
  const auto number = digits(GOALS_Y, count, TextUtil::TXT_96);
  // Centres label and number as one pair on x 0. With a label 200 wide, a number 60 wide and a gap
  // of 28, the label's middle lies at -44 and the number's at 114. The label then spans -144 to 56
  // and the number 84 to 144, so the pair reaches equally far to both sides.
  label->setX(-(number->width() + adaptSize(GOALS_GAP)) / 2);
  number->setX((label->width() + adaptSize(GOALS_GAP)) / 2);
  // The two x values above are middles, which holds only with the pivots centred.
  board->content->addChild(label)->alignPivot();
  board->content->addChild(number)->alignPivot();
  return board;
}

Ref<TasksDataObject> TasksDataObject::score(int points) {
  const auto board = make<TasksDataObject>();
  board->content->addChild(TextUtil::createLabel({0, SCORE_LABEL_Y}, Language::withColon(Language::TXT_Score),
                                                 TextUtil::TXT_48, -1, WHITE));
  board->content->addChild(digits(SCORE_Y, points, TextUtil::TXT_48));
  return board;
}

Ref<TasksDataObject> TasksDataObject::outOfMoves() {
  const auto board = make<TasksDataObject>();
  board->content->addChild(TextUtil::createLabel({0, OUT_OF_MOVES_Y}, Language::getText(Language::TXT_Outof),
                                                 TextUtil::TXT_62, OUT_OF_MOVES_WIDTH, WHITE));
  return board;
}
