/*
 * Pins down the results of the number helpers: how random draws are spread, how fractions are cut,
 * where integers wrap, and how lists, colours and angles come out. The random tests count 80,000
 * draws from a fixed seed and allow a margin around each expected share; the others compare single
 * results.
 */
#include "basics/MMath.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <map>

#include "basics/MathUtils.h"
#include "platform/data/Numbers.h"

namespace {

using testing::ElementsAre;

// Seeds anew on each call, so the order of the tests does not matter. A number that is never drawn
// gets no entry.
std::map<int, int> draw(int (*lot)()) {
  seedRandom(1);
  std::map<int, int> counts;
  for (int i = 0; i < 80'000; ++i) ++counts[lot()];
  return counts;
}

TEST(MMathTest, TheBoardsLotsAreHalfAsLikelyAtTheEnds) {
  // From 1 to 6 there are five steps. Rounding to the nearest number gives each inner one a full
  // step, 80,000 / 5 = 16,000, and each end half a step.
  const auto counts = draw([] { return MMath::randomInt(1, 6); });
  ASSERT_EQ(counts.size(), 6);
  for (const auto& [number, count] : counts)
    EXPECT_NEAR(count, number == 1 || number == 6 ? 8'000 : 16'000, 500) << number;
}

TEST(MMathTest, EvenLotsAreEvenAboveZeroAndFavourZeroBelow) {
  for (const auto& [number, count] : draw([] { return MathUtils::getRandom(1, 6); }))
    EXPECT_NEAR(count, 13'333, 500) << number;
  // Fits a fraction from -2 up to 3 that is cut toward zero: everything between -1 and 1 becomes
  // 0, twice the usual share, and -2 needs an exact hit.
  auto counts = draw([] { return MathUtils::getRandom(-2, 2); });
  EXPECT_NEAR(counts[0], 32'000, 800);
  EXPECT_NEAR(counts[-1], 16'000, 600);
  EXPECT_LT(counts[-2], 10);
}

TEST(MMathTest, CutsTowardZeroAndWraps) {
  EXPECT_EQ(MMath::floor(-2.5), -2);
  // 5.9 apart still counts as within 5, because the fraction is cut.
  EXPECT_TRUE(MMath::aproxEqual(10, 15.9, 5));
  EXPECT_FALSE(MMath::aproxEqual(10, 16, 5));
  EXPECT_TRUE(MMath::aproxEqual(0, 0.5));
  EXPECT_EQ(MMath::dayToMS(5), 432'000'000);
  // 25 days are 2,160,000,000 ms, too many for 32 bits; less 4,294,967,296 that gives this value.
  EXPECT_EQ(MMath::dayToMS(25), -2'134'967'296);
  EXPECT_EQ(MMath::getNumOfPath(99, 7), 7);
  EXPECT_EQ(MMath::getNumOfPath(98, 7), 6);
}

TEST(MMathTest, ColoursSpillIntoTheNextChannel) {
  EXPECT_EQ(MMath::percRGBtoUINT(), 0xFFFFFF);
  // 77 * 255 is 0x4CB3. B3 stays in green, and 4C falls into red, where it is OR-ed with 0.35 *
  // 255 = 0x59 to 0x5D.
  EXPECT_EQ(MMath::percRGBtoUINT(0.35, 77, 1), 0x5DB3FF);
  EXPECT_EQ(MMath::percRGBtoUINT(0.28, 1, 0), 0x47FF00);
}

TEST(MMathTest, ReadsLists) {
  EXPECT_THAT(MMath::stringToIntArr(""), ElementsAre(0));
  EXPECT_THAT(MMath::stringToIntArr("1,2,"), ElementsAre(1, 2, 0));
  // 4294967297 is 2^32 + 1 and wraps to 1.
  EXPECT_THAT(MMath::stringToIntArr(" 3.9 ,-3.9,x,4294967297"), ElementsAre(3, -3, 0, 1));
  EXPECT_THAT(MMath::stringToIntArr("1: 2", ":"), ElementsAre(1, 2));
  EXPECT_THAT(MMath::strTo2IntArr("12345"), ElementsAre(12, 34, 5));
  EXPECT_THAT(MMath::strTo2IntArr("0900"), ElementsAre(9, 0));
}

TEST(MMathTest, EveryLevelHasItsOwnCharacters) {
  EXPECT_EQ(MMath::getCharIdByLvlv(1, 3), "693147");  // ln 2 = 0.693147...
  EXPECT_EQ(MMath::getCharIdByLvlv(2, 3), "098612");  // ln 3 = 1.098612...
  // ln 101 has 14 digits behind the point; they begin anew.
  EXPECT_EQ(MMath::getCharIdByLvlv(100, 8), "6151205168412661");
  EXPECT_EQ(MMath::getCharIdByLvlv(0, 2), "0000");
}

TEST(MMathTest, AnglesRunClockwiseFromTheRight) {
  EXPECT_DOUBLE_EQ(MMath::getAngeBTWDeg({0, 0}, {0, -1}), -90);
  EXPECT_DOUBLE_EQ(MMath::getAngeBTWDeg({0, 0}, {0, -1}, true), 270);
  // Looks from the second point back to the first: from (0, 1) up to the origin is -90, given as
  // 270. Equal points give 90.
  EXPECT_DOUBLE_EQ(MathUtils::getAngle(0, 0, 1, 0), 180);
  EXPECT_DOUBLE_EQ(MathUtils::getAngle(0, 0, 0, 1), 270);
  EXPECT_DOUBLE_EQ(MathUtils::getAngle(0, 0, -1, 1), 315);
  EXPECT_DOUBLE_EQ(MathUtils::getAngle(2, 2, 2, 2), 90);
}

}  // namespace
