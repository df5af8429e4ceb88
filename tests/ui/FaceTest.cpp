/*
 * Checks what two button faces show, the one for connecting and the one that sells moves, by
 * reading texts at fixed child positions.
 */
#include "cloud/VornCloud.h"
#include "platform/display/TextField.h"
#include "support/GameTest.h"
#include "ui/faces/AddMovesButton.h"
#include "ui/faces/FB_ConnectButton.h"

namespace {

std::string textOf(const View& face, int part) {
  const auto text = std::dynamic_pointer_cast<TextField>(face.content->childAt(part));
  // A child of another type gives an empty string, so a changed order shows as a failed
  // comparison.
  return text ? text->text() : "";
}

class FaceTest : public GameTest {};

TEST_F(FaceTest, TheRewardForConnectingIsOfferedUntilItWasReceived) {
  const auto offering = make<FB_ConnectButton>();
  EXPECT_EQ(textOf(*offering, 0), "Connect");
  EXPECT_EQ(textOf(*offering, 2), "+18");
  VornCloud::instance()->tryAddFBReward();
  const auto plain = make<FB_ConnectButton>();
  EXPECT_EQ(plain->content->childCount(), 1);
  Language::current = Language::ger_lang;
  plain->updateContent();
  EXPECT_EQ(textOf(*plain, 0), "Verbinden");
}

TEST_F(FaceTest, ThePriceStandsInOneCentredRow) {
  const auto face = make<AddMovesButton>(9);
  EXPECT_EQ(textOf(*face, 2), "9");
  // In a row centred on its origin, opposite edges differ in sign alone, such as -40 and 40.
  const Rect row = face->content->getBounds(nullptr);
  EXPECT_NEAR(row.left, -row.right(), 0.01);
  EXPECT_NEAR(row.top, -row.bottom(), 0.01);
}

}  // namespace
