/*
 * Checks that a View lets go of its delayed calls, content and animations when it is destroyed,
 * and how its helpers for freeing, ordering and fonts behave. TestView opens protected members to
 * the tests, and Idle counts how often it is destroyed. Time passes only where a test advances
 * mainClock() or a Clock of its own. mainClock() is shared, so TearDown purges it to keep calls
 * from reaching the next test.
 */
#include "framework/View.h"

#include <gtest/gtest.h>

#include "platform/data/Xml.h"

namespace {

struct TestView : View {
  using Controller::adaptFontXML;
  using Controller::addDelayedCall;
  using View::createContent;
  using View::createDelayed;
  using View::freeDisOC;
  using View::freeImgOC;
  using View::freeMovieOC;
  using View::freeViewOC;
  using View::liveDisplayObjects_;
};

struct Idle : ILiveObect {
  void stop() override {}
  void resume() override {}
  void destroy() override { ++ended; }
  Ref<Node> displayObject() const override { return nullptr; }
  int ended = 0;
};

class ViewTest : public testing::Test {
 protected:
  void TearDown() override { mainClock().purge(); }
  Ref<TestView> view = make<TestView>();
  Ref<Container> layer = make<Container>();
};

TEST_F(ViewTest, ItsDelayedCallsEndWithIt) {
  const auto level = make<Clock>();
  std::string ran;
  const auto note = [&ran](char name) { return [&ran, name] { ran += name; }; };
  view->addDelayedCall(mainClock(), 1, note('1'));
  view->addDelayedCall(level, 1, note('2'));
  view->createDelayed(note('3'), 1);
  view->createDelayed(note('4'), 2);
  // Runs call 1 alone. Call 2 waits on level, which has not moved, and call 3 stays away after 1.5
  // s, so createDelayed does not count in seconds of this clock.
  mainClock().advanceTime(1.5);
  view->destroy();
  // Each round takes both clocks far beyond the delays. The second one follows a repeated
  // destroy(), which must change nothing.
  for (int i = 0; i < 2; ++i) {
    mainClock().advanceTime(5);
    level->advanceTime(5);
    EXPECT_EQ(ran, "1");
    EXPECT_TRUE(view->isDisposed());
    view->destroy();
  }
}

TEST_F(ViewTest, APurgedClockLeavesNothingBehind) {
  const auto level = make<Clock>();
  view->addDelayedCall(level, 1, bind(view.get(), &View::step));
  level->purge();
  // The exchange empties the member, and the reference it returns ends with this statement. If the
  // weak one were still alive, the purged clock or the bound call would be holding the view.
  const WeakRef<View> gone = std::exchange(view, nullptr);
  EXPECT_TRUE(gone.expired());
}

TEST_F(ViewTest, ReleasesItsContentAndIdleAnimations) {
  const auto idle = make<Idle>();
  view->createContent(layer, Point{3, 4});
  // Keeps the content alive beyond destroy(), so that its state can still be asked.
  const auto content = view->content;
  EXPECT_EQ(content->x(), 3);
  view->setScaleX(2);
  view->liveDisplayObjects_ = {idle};
  view->destroy();
  // A second destroy() must not reach the animation again; ended stays at 1.
  view->destroy();
  EXPECT_TRUE(content->isDisposed());
  EXPECT_EQ(layer->childCount(), 0);
  EXPECT_EQ(idle->ended, 1);
  // A destroyed view answers -1, whatever scale was set before.
  EXPECT_EQ(view->scaleX(), -1);
}

TEST_F(ViewTest, TheFreeingOperationsDifferWithoutAContainer) {
  const auto add = [&] { return std::static_pointer_cast<Container>(layer->addChild(make<Container>())); };
  const auto image = add();
  // Without its container this call leaves the image alone, neither removed nor disposed; with the
  // layer, below, it does both. freeDisOC needs no container to dispose.
  view->freeImgOC(image);
  EXPECT_FALSE(image->isDisposed());
  EXPECT_TRUE(layer->hasChild(image));
  view->freeImgOC(image, layer);
  EXPECT_TRUE(image->isDisposed());

  const auto container = add();
  view->freeDisOC(container);
  EXPECT_TRUE(container->isDisposed());

  const auto other = make<TestView>();
  other->createContent();
  // The content has no parent yet, so the view is left as it is. Once the content stands in a
  // layer, the same call disposes the view and takes the content out.
  view->freeViewOC(other);
  EXPECT_FALSE(other->isDisposed());
  layer->addChild(other->content);
  view->freeViewOC(other);
  EXPECT_TRUE(other->isDisposed());
  EXPECT_EQ(layer->childCount(), 0);
}

TEST_F(ViewTest, AReleasedMovieLeavesEveryClock) {
  struct TestMovie : Container, Animated {
    void advanceTime(double) override { ++steps; }
    void stop() {}
    Ref<EventSender> completeEvent;
    int steps = 0;
  };
  const auto movie = make<TestMovie>();
  layer->addChild(movie);
  mainClock().add(movie);
  mainClock().advanceTime(1);
  view->freeMovieOC(movie, layer);
  mainClock().advanceTime(1);
  // The one step comes from before the release. The local reference keeps the movie alive, so a
  // clock that still held it would count a second.
  EXPECT_EQ(movie->steps, 1);
}

TEST_F(ViewTest, SendsToTheBackByTradingPlaces) {
  view->createContent();
  const auto bottom = view->content->addChild(make<Container>());
  const auto middle = view->content->addChild(make<Container>());
  const auto top = view->content->addChild(make<Container>());
  view->setToBack(top);
  view->setToBack(top);
  // Top and bottom have changed places and middle has stayed; moving top down by insertion would
  // give top, bottom, middle. The repeated call finds top at the back already and changes nothing.
  EXPECT_EQ(view->content->indexOf(top), 0);
  EXPECT_EQ(view->content->indexOf(middle), 1);
  EXPECT_EQ(view->content->indexOf(bottom), 2);
}

TEST_F(ViewTest, FontDescriptionsFollowTheScaleFactor) {
  auto font = XmlDocument::parse(
      "<font><common lineHeight=\"140\"/><chars><char id=\"65\" x=\"5\" xadvance=\"-66\"/></chars></font>");
  DeviceAdapt::MainScaleFactor = 2;
  const XmlElement root = TestView::adaptFontXML(font).root();
  const XmlElement glyph = root.child("chars").child("char");
  // Glyph measures are divided by the factor 2, fractions and negative values included: 5 gives
  // 2.5 and -66 gives -33. The id and the common line height stay as they are.
  EXPECT_EQ(glyph.attribute("x"), "2.5");
  EXPECT_EQ(glyph.attribute("xadvance"), "-33");
  EXPECT_EQ(glyph.attribute("id"), "65");
  EXPECT_EQ(root.child("common").attribute("lineHeight"), "140");
}

}  // namespace
