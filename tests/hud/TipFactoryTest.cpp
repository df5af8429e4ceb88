/*
 * Feeds small lesson texts to TipFactory and checks the facts it gives back: flags, numbers, cells
 * and lookups by level and tip number. The factory keeps its tips in static state that initTips
 * replaces, so each test has to call read before it asks for anything.
 */
#include "hud/tutorial/TipFactory.h"

#include <gmock/gmock.h>

#include "platform/data/Xml.h"

namespace {

using testing::ElementsAre;

void read(const std::string& levels) {
  // The text starts with a UTF-8 byte order mark, so every test also checks that the parser gets
  // past it.
  TipFactory::initTips(XmlDocument::parse("\xEF\xBB\xBF<tipsGenerator>" + levels + "</tipsGenerator>"));
}

Ref<TipData> tip(int level, int number) { return TipFactory::getTipDataByLevelNumAndTipNum(level, number); }

TEST(TipFactoryTest, OnlyTheExactWordTurnsAFlag) {
  read(R"(<tipData levelNum="1" canEndBomb="FALSE" imposiblePreLevelBooster="True" canSkip="false">
            <oneTip index="1" isArrow="TRUE" isCanDouble="False" tapOffset="0" moveNum="soon" delay="late"/>
            <oneTip index="2" isArrow="true" isCanDouble="false" tapOffset="90" canSkip="true" delay="1.25"/>
          </tipData>
          <tipData levelNum="2" canEndBomb="false" imposiblePreLevelBooster="true"/>)");
  // This flag is on unless the word is exactly "false", so "FALSE" leaves it on. The next one is
  // off unless the word is exactly "true".
  EXPECT_TRUE(TipFactory::isCanSetBobmsOnend(1));
  EXPECT_FALSE(TipFactory::imposiblePreLevelBooster(1));
  EXPECT_FALSE(TipFactory::isCanSetBobmsOnend(2));
  EXPECT_TRUE(TipFactory::imposiblePreLevelBooster(2));
  const auto facts = [](const Ref<TipData>& t) {
    return std::tuple(t->isArrow, t->isCanDoubleTap, t->isCanSkip, t->tapOffset, t->moveNum, t->delay);
  };
  // Unusable values fall back to defaults: an offset of 0 becomes 370, and words in place of
  // numbers become 0. The first tip can't be skipped, while the second says so for itself and can.
  EXPECT_EQ(facts(tip(1, 1)), std::tuple(false, true, false, 370, 0, 0.0));
  EXPECT_EQ(facts(tip(1, 2)), std::tuple(true, false, true, 90, 0, 1.25));
}

TEST(TipFactoryTest, CellsKeepTheirOrder) {
  read(R"(<tipData levelNum="3" colors="2,3,3"><oneTip index="-1">
            <movingPoints>2,3</movingPoints><ablePoints>4,1</ablePoints><movingPoints>2,2</movingPoints>
            <hintPoints>5</hintPoints><ableBooster>1,0</ableBooster><text>KEY</text>
            <ableRect x="1" y="2" width="3" height="4"/>
          </oneTip></tipData>)");
  EXPECT_THAT(TipFactory::getTileNumByLevelNum(3), ElementsAre(2, 3, 3));
  // The two movingPoints elements are gathered in document order, although another element stands
  // between them.
  EXPECT_THAT(tip(3, -1)->movingPoints, ElementsAre(Cell{2, 3}, Cell{2, 2}));
  EXPECT_THAT(tip(3, -1)->ablePoints, ElementsAre(Cell{4, 1}));
  // A cell written with a single number gets 0 as its row.
  EXPECT_THAT(tip(3, -1)->hintPoints, ElementsAre(Cell{5, 0}));
  EXPECT_EQ(tip(3, -1)->ableBooster, (Cell{1, 0}));
  EXPECT_EQ(tip(3, -1)->ableRectangle, (Rect{1, 2, 3, 4}));
  EXPECT_EQ(tip(3, -1)->text, "KEY");
}

TEST(TipFactoryTest, WhatIsReadLaterReplacesAllOfTheEarlier) {
  read(R"(<tipData levelNum="9" canEndBomb="false"><oneTip index="1"/></tipData>)");
  read(R"(<tipData levelNum="1" colors="1" canEndBomb="false"><oneTip index="1"/></tipData>
          <tipData levelNum="1"><oneTip index="2" moveNum="1"/><oneTip index="2" moveNum="7"/></tipData>)");
  // Of two tips with the same index in one lesson, the later one counts.
  EXPECT_EQ(tip(1, 2)->moveNum, 7);
  // Level 9 vanished with the second read. In level 1 the later entry replaced the whole earlier
  // one, so its first tip, its colours and its flag are gone and the defaults apply.
  for (const int level : {1, 9}) {
    EXPECT_FALSE(tip(level, 1));
    EXPECT_TRUE(TipFactory::isCanSetBobmsOnend(level));
    EXPECT_THAT(TipFactory::getTileNumByLevelNum(level), testing::IsEmpty());
  }
}

}  // namespace
