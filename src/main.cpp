#include "platform/base/Clock.h"
#include "platform/device/Program.h"
#include "platform/device/RunGame.h"
#include "platform/display/Shapes.h"
#include "platform/display/TextField.h"
#include "platform/display/Tween.h"

namespace {

// A board of plain colours that greets until there is a game to start.
class Greeting : public Object {
 public:
  void build() override {
    program().onRootCreated.connect(bind(this, &Greeting::show));
    program().createRoot([] { return make<Container>(); });
  }

 private:
  void show() {
    constexpr Colour COLOURS[] = {0xE8505B, 0xF9D56E, 0x14B1AB, 0xA66CFF, 0xF3905F, 0x6BCB77};
    const double width = program().screenWidth(), cell = width / 8;
    for (int i = 0; i < 64; ++i) {
      const auto candy = make<Shapes>();
      candy->rect(-cell * 0.42, -cell * 0.42, cell * 0.84, cell * 0.84, COLOURS[(i * 7 + i / 8 * 3) % 6]);
      candy->setPosition((i % 8 + 0.5) * cell, (i / 8 + 0.5) * cell + width * 0.3);
      candy->setScale(0);
      program().root()->addChild(candy);
      mainClock().add(make<Tween>(candy, 0.5, Ease::backOut)->to(Prop::scale, 1)->delay(i * 0.02));
    }
    const auto title = make<TextField>("Quenzel", "", width * 0.12, 0xFFFFFF);
    title->alignPivot();
    title->setPosition(width / 2, width * 0.15);
    program().root()->addChild(title);
    program().start();
  }
};

}  // namespace

int main(int count, char** arguments) {
  return runGame(count, arguments, [] { return make<Greeting>(); });
}
