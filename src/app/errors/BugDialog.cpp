/*
 * Turns an error record into lines of text and shows them in a window that slides in over a dimmed
 * stage. build() lays out the back, the title, the message, one line for each entry of linesOf()
 * and the OK button, then starts the tweens. onOk() plays the way out, and the end of that
 * movement calls onClosed(), which destroys the window.
 */
#include "app/errors/BugDialog.h"

#include <algorithm>

#include "app/Application.h"
#include "app/Game.h"
#include "app/Main.h"
#include "app/errors/BugButton.h"
#include "framework/text/TextUtil.h"
#include "platform/display/Shapes.h"
#include "platform/display/Tween.h"

namespace {

constexpr const char* FONT = "Vernada";  // no bitmap font of the game: the built-in one answers
// Design units.
constexpr int WIDTH = 1536, HEIGHT = 1600, MARGIN = 10, SPACE = 20;
constexpr int MESSAGE_Y = 160, FIRST_LINE = 240, LINE_SIZE = 28, OK_SIZE = 50;
constexpr int TITLE_SIZE = 60, MESSAGE_SIZE = 40;  // the same on every screen
constexpr int MESSAGE_SPACING = 28;
constexpr double SLIDE = 0.5;  // seconds
constexpr double DIMMED = 0.7;

// The extra space in the divisor makes shrunk text end a little short of the window's width. With
// sizes taken as they are, text 3052 wide gets 1536 / 3072 = 0.5 and ends up 1526 wide.
void fitIntoWindow(Node& text) {
  const double width = DeviceAdapt::adaptSize(WIDTH);
  if (text.width() > width) text.setScale(width / (text.width() + DeviceAdapt::adaptSize(SPACE)));
}

}  // namespace

std::vector<std::string> BugDialog::linesOf(const Value& record) {
  const auto text = [&record](const char* key) { return record[key].toText().value_or("none"); };
  std::vector<std::string> lines = {"version: " + text("version"),
                                    "playerId: " + record["playerId"]["objectId"].toText().value_or("none")};
  for (const char* key : {"errorId", "name", "message", "stacktrace"})
    lines.push_back(std::string(key) + ": " + text(key));
  // Splits what Application::getErrorDescription() put together: "levelNum=5&dialog=A" becomes
  // "levelNum: 5" and "dialog: A".
  std::string items = record["description"].toText().value_or("");
  while (!items.empty()) {
    const std::string item = items.substr(0, items.find('&'));
    // Takes the separator along with the item. After the last item there is none, and erase()
    // stops at the end of the string, which empties it and ends the loop.
    items.erase(0, item.size() + 1);
    const std::size_t equals = item.find('=');
    // An item without "=" gets an empty value, and a value stops at its own first "=": "a=b=c"
    // gives "a: b".
    const std::string value = equals == item.npos ? "" : item.substr(equals + 1);
    lines.push_back(item.substr(0, equals) + ": " + value.substr(0, value.find('=')));
  }
  return lines;
}

void BugDialog::build() {
  createContent(app()->appRoot);
  dimming_ = make<Shapes>();
  dimming_->rect(0, 0, Main::stageWidth, Main::stageHeight, 0x000000);
  content->addChild(dimming_);

  const double width = adaptSize(WIDTH), height = adaptSize(HEIGHT);
  dialog_ = make<Container>();
  const auto back = make<Shapes>();
  back->rect(0, 0, width, height, 0x663300);
  dialog_->addChild(back);
  content->addChild(dialog_);

  const auto title = make<TextField>("Congratulations!", FONT, TITLE_SIZE);
  title->setPosition((width - title->width()) / 2, adaptSize(MARGIN));
  dialog_->addChild(title);
  const auto message = TextUtil::getTextSprite(
      "You have got an exception.\nIt is already sent to our team and it will be fixed soon.", FONT,
      MESSAGE_SIZE, 0xFFFFFF, MESSAGE_SPACING);
  fitIntoWindow(*message);
  message->setPosition(width / 2, adaptSize(MESSAGE_Y));
  dialog_->addChild(message);
  for (const std::string& line : linesOf(record_)) addLine(line);

  // Nobody else keeps this window.
  const auto ok = make<BugButton>("OK", hold(this, &BugDialog::onOk), 300, 150, adaptSize(OK_SIZE));
  ok->setPosition((width - ok->width()) / 2, height - adaptSize(SPACE) - ok->height());
  dialog_->addChild(ok);

  dimming_->setAlpha(0);
  mainClock().add(make<Tween>(dimming_, SLIDE)->to(Prop::alpha, DIMMED));
  // Starts just above the stage and drops to the middle: on a stage 2730 high, a window 1600 high
  // comes to rest at y = 565.
  dialog_->setPosition((Main::stageWidth - width) / 2, -height);
  mainClock().add(make<Tween>(dialog_, SLIDE, Ease::backOut)->to(Prop::y, (Main::stageHeight - height) / 2));
}

void BugDialog::addLine(const std::string& text) {
  const auto line = make<TextField>(text, FONT, adaptSize(LINE_SIZE));
  fitIntoWindow(*line);
  // lineY_ is the total height of the lines so far with their spacing, so calls must come in
  // reading order.
  line->setPosition(adaptSize(MARGIN), adaptSize(FIRST_LINE) + lineY_);
  dialog_->addChild(line);
  lineY_ += line->height() + adaptSize(SPACE);
}

void BugDialog::onOk() {
  // Further presses during the way out are ignored, so the closing tweens start once.
  if (std::exchange(isClosing_, true)) return;
  mainClock().add(make<Tween>(dimming_, SLIDE)->to(Prop::alpha, 0));
  mainClock().add(make<Tween>(dialog_, SLIDE, Ease::backIn)
                      ->to(Prop::y, Main::stageHeight)
                      ->onEnd(bind(this, &BugDialog::onClosed)));
}

void BugDialog::onClosed() {
  // Both tweens last equally long, and the one for the dimming may still be on the clock when this
  // runs; they are taken off before the nodes go.
  mainClock().removeTweens(dimming_);
  mainClock().removeTweens(dialog_);
  destroy();
}
