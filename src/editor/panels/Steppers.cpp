/*
 * Configures Stepper for four numbers of a level and replaces the parts that differ: a typed field
 * for the level number, a coloured figure for the difficulty, other buttons for the colours.
 * Settings left out keep their defaults, so the difficulty starts at 1 and isn't saved to AppData.
 */
#include "editor/panels/Steppers.h"

#include <numeric>

#include "platform/display/TextInput.h"
#include "rules/levels/TilesInfo.h"
#include "rules/player/AppData.h"
#include "rules/player/Language.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TextShapeButton.h"

namespace {
constexpr Rect FIELD{65, 18, 70, 56};
constexpr int FIELD_CHARACTERS = 16, FIELD_TEXT_SIZE = 32;
constexpr int HARDEST = 5;
}  // namespace

LevelNumPanel::LevelNumPanel(Point position, int levelNum)
    : Stepper(position, levelNum, {.title = "lvl #", .savedAs = &AppData::editorLevelNum}) {}

// Makes the field in place of the base's label, so valueText_ stays empty and showValue must be
// overridden too.
void LevelNumPanel::createValue() {
  field_ = make<TextInput>(adaptSize(FIELD.width), adaptSize(FIELD.height), FIELD_CHARACTERS,
                           EditorLook::VALUE, adaptSize(FIELD_TEXT_SIZE));
  field_->setPosition(adaptSize(FIELD.left), adaptSize(FIELD.top));
  field_->onChange.connect(bind(this, &LevelNumPanel::onTyped));
  // Index 0 puts the field under the title and buttons added before it.
  content->addChild(field_, 0);
}

void LevelNumPanel::showValue() {
  field_->setText(std::to_string(value()));
  field_->centreText();
}

// Typed numbers skip the range check of the buttons; setValue saves them and writes the field
// anew.
void LevelNumPanel::onTyped() { setValue(Value(field_->text()).toInt()); }

LevelDifficultPanel::LevelDifficultPanel(Point position, int difficult)
    : Stepper(position, difficult, {.title = "dif", .highest = HARDEST}) {}

void LevelDifficultPanel::showValue() {
  Stepper::showValue();
  valueText_->setColour(EditorLook::difficultyColour(value()));
}

MoveCountPanel::MoveCountPanel(Point position, int moveCount)
    : Stepper(position, moveCount,
              {.title = Language::getText(TextKeys::TXT_Moves),
               .width = 260,
               .valueSize = 40,
               .savedAs = &AppData::editorMoveCount}) {}

ColorCountPanel::ColorCountPanel(Point position, int colorCount)
    : Stepper(position, colorCount,
              {.title = "colors",
               .lowest = TilesInfo::STONE_MIN_CNT,
               .highest = TilesInfo::STONE_TYPE_END,
               .savedAs = &AppData::editorColorMaxCnt}) {}

void ColorCountPanel::createButtons() {
  add(ButtonUtil::createSquareTxtButton({0, 10}, "-", bind(this, &ColorCountPanel::onMinus)));
  add(ButtonUtil::createSquareTxtButton({150, 10}, "+", bind(this, &ColorCountPanel::onPlus)));
}

std::vector<int> ColorCountPanel::getColorsArr() const {
  // setValue also takes numbers below 0, which would turn into a huge size; they give an empty
  // list instead. A value of 3 gives STONE_TYPE_START and the next two.
  std::vector<int> colors(std::max(value(), 0));
  std::iota(colors.begin(), colors.end(), TilesInfo::STONE_TYPE_START);
  return colors;
}
