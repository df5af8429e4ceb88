/*
 * Checks the size, place and colour of the texts that TextUtil makes, and its string helpers.
 * SetUp registers one made-up font under both font names; its letters are as wide as their
 * advance, so the expected bounds can be worked out by hand. MainScaleFactor is global and enters
 * places and line distances, so it is set before every test, and TearDown forgets the fonts.
 */
#include "framework/text/TextUtil.h"

#include <gtest/gtest.h>

#include "basics/DeviceAdapt.h"
#include "platform/display/TexturePage.h"

namespace {

class TextUtilTest : public testing::Test {
 protected:
  void SetUp() override {
    DeviceAdapt::MainScaleFactor = 2;
    // Every letter is a square of 10 at size 10.
    std::string letters;
    // The range holds digits, capitals and small letters, and the ids are character codes, such as
    // 48 for '0'. All letters share the one square of the sheet.
    for (char letter = '0'; letter <= 'z'; ++letter)
      letters += "<char id=\"" + std::to_string(letter) +
                 "\" x=\"0\" y=\"0\" width=\"10\" height=\"10\" xadvance=\"10\"/>";
    const auto description = XmlDocument::parse(
        "<font><info size=\"10\"/><common lineHeight=\"100\"/><chars>" + letters + "</chars></font>");
    const auto sheet = make<Texture>(make<TexturePage>(10, 10), 0, 0, 10, 10);
    for (const char* name : {TextUtil::VIVAVIZER_COMMON, TextUtil::VIVAVIZER_DIGITS})
      Font::registerFont(name, make<Font>(sheet, description.root()));
  }
  void TearDown() override { Font::forgetAll(); }

  // Left end, width.
  static std::pair<double, double> span(const Node& text) {
    const Rect bounds = text.getBounds(text.parent());
    return {bounds.left, bounds.width};
  }
};

TEST_F(TextUtilTest, AChangingTextKeepsItsWidthAndItsMiddle) {
  const auto parent = make<Container>();
  const auto text = TextUtil::createVornTxt(200, 50, std::string(16, 'a'), TextUtil::VIVAVIZER_COMMON, 10,
                                            Align::center, 200);
  parent->addChild(text);
  EXPECT_EQ(text->y(), 25);
  // Place and greatest width are halved by the factor 2, which puts the middle at 100 and the
  // limit at 100. Sixteen letters need 160, so they are shrunk to 100 and begin at 50.
  EXPECT_EQ(span(*text), std::pair(50.0, 100.0));
  text->setText("abcabc");
  EXPECT_EQ(text->scaleX(), 1);
  // Six letters need 60 and fit, so the scale goes back to 1 and the text begins at 100 - 30 = 70.
  EXPECT_EQ(span(*text), std::pair(70.0, 60.0));
}

TEST_F(TextUtilTest, OnlyTheCommonFontGetsAnotherLineSpacing) {
  // Of two lines in size 48.
  const auto step = [](const char* font, Leading leading = {}) {
    // Taking the 48 of the last line from the height leaves the distance between the lines. The
    // font has a line height of 100 at size 10, which is 480 at size 48.
    return TextUtil::createTxt(0, 0, "a\na", font, 48, Align::left, -1, 0, leading)->height() - 48;
  };
  EXPECT_NEAR(step(TextUtil::VIVAVIZER_COMMON), 480 - 40, 1e-4);
  // The first number of the pair holds at factor 2. Without a pair 40 is taken off here, and 10 at
  // factor 4 below.
  EXPECT_NEAR(step(TextUtil::VIVAVIZER_COMMON, {-50, -20}), 480 - 50, 1e-4);
  EXPECT_NEAR(step(TextUtil::VIVAVIZER_DIGITS, {-50, -20}), 480, 1e-4);
  // A text that may change keeps the font's own distance, at both factors.
  const auto ownStep = [] {
    return TextUtil::createVornTxt(0, 0, "a\na", TextUtil::VIVAVIZER_COMMON, 48)->height() - 48;
  };
  EXPECT_NEAR(ownStep(), 480 / 2, 1e-4);
  DeviceAdapt::MainScaleFactor = 4;
  EXPECT_NEAR(step(TextUtil::VIVAVIZER_COMMON), 480 - 10, 1e-4);
  EXPECT_NEAR(ownStep(), 480, 1e-4);
}

TEST_F(TextUtilTest, ColourNoneIsTheDefault) {
  EXPECT_EQ(TextUtil::createTxt(0, 0, "a", TextUtil::VIVAVIZER_COMMON, 10)->colour(), 0x4B464B);
}

TEST_F(TextUtilTest, ABlockOfLinesStandsAroundItsOrigin) {
  const auto block = TextUtil::getTextSprite("aa\n\na\na", TextUtil::VIVAVIZER_COMMON, 40, 0, 10);
  ASSERT_EQ(block->childCount(), 4);
  // Four lines of 20 and three gaps of 5 are 95 high, so the first stands at -47.5 and the others
  // follow 25 apart. The empty line counts as a child too.
  for (int i = 0; i < 4; ++i) EXPECT_EQ(block->childAt(i)->y(), -47.5 + 25 * i);
  EXPECT_EQ(span(*block->childAt(0)), std::pair(-40.0, 80.0));
}

TEST_F(TextUtilTest, AShadowFollowsItsText) {
  const auto title = TextUtil::createDoubleText(100, 40, "ab", TextUtil::VIVAVIZER_COMMON, 10, 0xFFFFFF, 0,
                                                Align::center, -1, 1, 0.5, 8);
  title->setY(100);
  title->setText("abcd");
  // Measured in the title's own space: four letters are 40 wide around 50, and the shadow's offset
  // of 8, halved, adds 4 to the height of 10. The y of 100 shows that setY moves the texts inside.
  EXPECT_EQ(title->getBounds(title.get()), (Rect{30, 100, 40, 14}));
  // The shadow has to be the first child, so that it is drawn behind the text.
  EXPECT_EQ(title->childAt(0), title->secText());
  EXPECT_EQ(title->secText()->colour(), 0x4B464B);
  EXPECT_EQ(title->x(), 50);
  title->dispose();
  // A late change to a disposed title must be accepted without an error, and its width reads -1.
  title->setText("late");
  EXPECT_EQ(title->width(), -1);
}

TEST_F(TextUtilTest, CutsAndCounts) {
  // Sixteen letters become fourteen and two dots, while fourteen stay whole. Letters are counted,
  // not bytes: a Cyrillic one takes two in UTF-8.
  EXPECT_EQ(TextUtil::getCutText("Олександра-Марія"), "Олександра-Мар..");
  EXPECT_EQ(TextUtil::getCutText("Олександра-Мар"), "Олександра-Мар");
  // Negative time counts as zero, and two digits are the least, not the most.
  EXPECT_EQ(TextUtil::timeFormatInt(-5), "00");
  EXPECT_EQ(TextUtil::timeFormatInt(7), "07");
  EXPECT_EQ(TextUtil::timeFormatInt(142), "142");
  EXPECT_EQ(TextUtil::timeFormatDayInt(2), "2d ");
  EXPECT_EQ(TextUtil::timeFormatDayInt(0), "");
}

}  // namespace
