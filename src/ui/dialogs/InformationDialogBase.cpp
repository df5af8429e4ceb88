/*
 * Lays the dialog out from top to bottom. A running height passes the title and the text, marks
 * where the buttons begin and ends up as the height of the frame. The row of buttons is left to
 * the subclass: createDialog calls createButtons with the top of the row, and the subclass answers
 * with calls of addButton.
 */
#include "ui/dialogs/InformationDialogBase.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/Language.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TwoDisplaysButton.h"
#include "ui/frames/DialogBackRect.h"

namespace {
// Design units.
constexpr int WIDTH = 1100, MIDDLE = WIDTH / 2;
constexpr int up_off = 52, titleToDown_off = 30, textToDown_off = 41, buttons_off = 94, bottom_off = 68;
constexpr int TITLE_SIZE = 72, TEXT_SIZE = 48, ROW_SPACE = 16;
constexpr int YES_X = 208, NO_X = 624, LABEL_SIZE = 72, LABEL_WIDTH = 220;
}  // namespace

void InformationDialogBase::createDialog(const std::string&, bool) {
  const auto title = TextUtil::createVornTxt(MIDDLE, up_off, strTitle_, TextUtil::VIVAVIZER_COMMON,
                                             TITLE_SIZE, Align::center, -1, GamePlayConfig::TITLE_TEXT_COLOR);
  int height = static_cast<int>(adaptSize(up_off));
  height = static_cast<int>(height + title->height() + adaptSize(titleToDown_off));

  const auto text = TextUtil::getTextSprite(strMainText_, TextUtil::VIVAVIZER_COMMON, TEXT_SIZE,
                                            GamePlayConfig::DEF_TEXT_COLOR, ROW_SPACE);
  text->alignPivot(Node::Horizontal::center, Node::Vertical::top);
  text->setPosition(adaptSize(MIDDLE), height);
  height = static_cast<int>(height + text->height() + adaptSize(textToDown_off));
  const int buttonsTop = height;
  // buttons_off runs from the top of the row, not from its bottom, so the frame ends 94 + 68 = 162
  // design units below buttonsTop.
  height = static_cast<int>(height + adaptSize(buttons_off + bottom_off));

  const auto frame = make<DialogBackRect>(Scale9Lib::panel(*app()->menuAtlas));
  frame->setWidth(adaptSize(WIDTH));
  // The frame only grows, so a height below its smallest one has no effect.
  frame->setHeight(height);
  // Added before the title and the text, though made after them: its height depends on theirs, but
  // it has to lie beneath.
  panel_->addChild(frame);
  panel_->addChild(title);
  panel_->addChild(text);
  createButtons(buttonsTop);
}

void InformationDialogBase::addButton(const char* back, const char* label, Column column, int posY,
                                      Callback callback) {
  const auto button = ButtonUtil::createDisplayTextButton(
      ImageUtil::createStaticMovie(back, app()->menuAnimLib, std::nullopt, true), Language::getText(label),
      std::nullopt, std::move(callback), LABEL_SIZE, LABEL_WIDTH);
  // MIDDLE is a centre line, so this button hangs by the middle of its top edge. The other columns
  // give a place for the button's own pivot.
  if (column == Column::middle) button->alignPivot(Node::Horizontal::center, Node::Vertical::top);
  const int x = column == Column::left ? YES_X : column == Column::right ? NO_X : MIDDLE;
  // Only x is scaled here. posY comes from createDialog in stage units already.
  button->setPosition(adaptSize(x), posY);
  panel_->addChild(button);
}
