/*
 * Checks the measured size of texts, the register of fonts and typing into an input field. The
 * sizes can be worked out by hand, because letters() builds a font from a short description and an
 * empty page. The fixture registers that font before each test and forgets all fonts afterwards,
 * so a font replaced in one test does not reach the next. The typing test stands apart and sends
 * its keys and fingers through a whole Program.
 */
#include <gmock/gmock.h>

#include "platform/device/Input.h"
#include "platform/device/Program.h"
#include "platform/display/Stage.h"
#include "platform/display/TextField.h"
#include "platform/display/TextInput.h"
#include "platform/display/TexturePage.h"

using testing::ElementsAre;

namespace {

// Letters of 10 x 20 with a step of 12, made for size 20; "j" hangs below and to the left.
Ref<Font> letters(double advance = 12) {
  const std::string description = R"(<font><info size="20"/><common lineHeight="30" base="18"/><chars>
    <char id="32" xadvance="6"/>
    <char id="97" x="0" y="0" width="10" height="20" xoffset="0" yoffset="4" xadvance=")" +
                                  std::to_string(advance) + R"("/>
    <char id="1078" x="2.5" y="0" width="7.5" height="20" xoffset="0" yoffset="4" xadvance="9.5"/>
    <char id="106" x="0" y="0" width="10" height="20" xoffset="-2" yoffset="10" xadvance="12"/>
    </chars></font>)";
  const auto sheet = make<Texture>(make<TexturePage>(10, 20), 0, 0, 10, 20);
  return make<Font>(sheet, XmlDocument::parse(description).root());
}

class TextTest : public testing::Test {
 protected:
  TextTest() { Font::registerFont("letters", letters()); }
  ~TextTest() override { Font::forgetAll(); }
};

}  // namespace

TEST_F(TextTest, SizeIsTheBoxOfItsGlyphs) {
  struct Case {
    const char* text;
    double size, spacing, wrap;
    double width, height;
  };
  // The last letter counts with its drawn width, not its step: "aa" is 12 + 10 = 22. In "ja" the
  // "j" starts at -2 and the "a" ends at 22, which gives 24; from 4 down to 30 it is 26 high. Line
  // spacing is scaled with the letters: at size 40 a spacing of -10 gives (30 - 10) * 2 + 40 = 80.
  const Case cases[] = {
      {"aa", TextField::ownSize, 0, 0, 22, 20},
      {"aa", 40, 0, 0, 44, 40},
      {"a?a", 20, 0, 0, 22, 20},  // no glyph, no room
      {"ja", 20, 0, 0, 24, 26},   // from the left end of "j" to its lower end
      {"a ж", 20, 0, 0, 25.5, 20},
      {"a\na", 20, 0, 0, 10, 50},
      {"a\na", 40, -10, 0, 20, 80},
      {"a\n\na", 20, 0, 0, 10, 80},
      {"aa aa aa", 20, 0, 60, 52, 50},  // two words fit
      {"aa aa aa", 20, 0, 30, 22, 80},
      {"aaaa a", 20, 0, 30, 46, 50},  // a long word is not broken
      {"", 20, 0, 0, 0, 0},
      {"  ", 20, 0, 0, 0, 0},
  };
  for (const Case& c : cases) {
    const auto field = make<TextField>(c.text, "letters", c.size);
    field->setLineSpacing(c.spacing);
    field->setWrapWidth(c.wrap);
    EXPECT_NEAR(field->width(), c.width, 1e-4) << c.text;
    EXPECT_NEAR(field->height(), c.height, 1e-4) << c.text;
    // The box starts at 0 although the letters have offsets, such as 4 downwards for "a" and 2 to
    // the left for "j".
    const Rect own = field->getBounds(field.get());
    EXPECT_EQ(own.left, 0) << c.text;
    EXPECT_EQ(own.top, 0) << c.text;
  }
}

TEST_F(TextTest, ALivingTextKeepsItsFontAndUnknownNamesGetOne) {
  const auto field = make<TextField>("a", "letters");
  // The new font has a step of 100, so a field made later is 100 + 10 wide, while the older one
  // still measures 12 + 10.
  Font::registerFont("letters", letters(100));
  field->setText("aa");
  EXPECT_EQ(field->width(), 22);
  EXPECT_EQ(make<TextField>("aa", "letters")->width(), 110);

  const auto font = Font::named("nobody registered this");
  EXPECT_TRUE(font->has(U'~'));
  EXPECT_FALSE(font->has(U'Ж'));
  EXPECT_EQ(font->glyph(U'Ж'), font->glyph(U'?'));
  EXPECT_GT(make<TextField>("Ж", "")->width(), 0);
}

TEST(TextInputTest, TypingWithFocus) {
  Program program;
  const auto input = make<TextInput>(100, 30, 4, 0, 20);
  program.stage().addChild(input);
  std::vector<std::string> changes;
  input->onChange.connect([&] { changes.push_back(input->text()); });
  const auto press = [&](Key key) {
    KeyPress pressed{key, 0};
    // The listeners get this very object, so a field that takes the key for itself shows it in the
    // returned flag.
    program.onKeyDown.emit(pressed);
    return pressed.suppressed;
  };
  const auto tap = [&](double x) {
    program.input().down(1, {x, 5});
    program.input().up(1, {x, 5});
    program.pass(0);
  };
  const auto type = [&](std::string text) { program.onTyped.emit(text); };

  input->setText("1");
  type("9");
  tap(5);
  EXPECT_TRUE(input->hasFocus());
  type("2ж");
  type("\n45");
  press(Key::backspace);
  press(Key::backspace);
  // The "9" came before the focus and setText() is no change to report. Of "\n45" the line break
  // is dropped and the "5" is the fifth character, one more than fits. The "ж" counts as one
  // character and goes with one backspace, although it has two bytes.
  EXPECT_THAT(changes, ElementsAre("12ж", "12ж4", "12ж", "12"));
  press(Key::enter);
  EXPECT_FALSE(input->hasFocus());
  type("3");
  EXPECT_FALSE(press(Key::back));

  tap(5);
  tap(205);  // where nothing lies
  EXPECT_FALSE(input->hasFocus());
  tap(5);
  EXPECT_TRUE(press(Key::back));
  EXPECT_EQ(input->text(), "12");
}
