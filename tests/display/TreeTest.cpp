/*
 * Checks the tree of nodes: its order, its notices on entering and leaving the stage, the end and
 * second use of nodes, and their bounds and sizes. The longest test makes random changes both to
 * the real tree and to plain lists of pointers and compares the two after each round. Probe makes
 * this hard, as it can change the tree again from inside a notice. The later tests are small and
 * stand alone, with a table of cases for bounds.
 */
#include <gmock/gmock.h>

#include <functional>
#include <map>
#include <numbers>
#include <random>

#include "platform/display/MeshBatch.h"
#include "platform/display/Shapes.h"
#include "platform/display/Stage.h"

using testing::ElementsAre;

namespace {

// Counts its notices, and may change the tree while it gets one.
class Probe : public Container {
 public:
  int entered = 0, left = 0;
  std::function<void()> onNotice;

 protected:
  void enteredStage() override { ++entered, notice(); }
  void leftStage() override { ++left, notice(); }

 private:
  void notice() {
    // Emptied before the call, so that a change which makes this node enter or leave again does
    // not run a second time.
    if (const auto now = std::exchange(onNotice, nullptr)) now();
  }
};

Ref<Shapes> box(double x, double y, double width, double height) {
  const auto shapes = make<Shapes>();
  shapes->rect(x, y, width, height, 0xFFFFFF);
  return shapes;
}

void expectNear(const Rect& is, const Rect& wanted) {
  EXPECT_NEAR(is.left, wanted.left, 1e-4);
  EXPECT_NEAR(is.top, wanted.top, 1e-4);
  EXPECT_NEAR(is.width, wanted.width, 1e-4);
  EXPECT_NEAR(is.height, wanted.height, 1e-4);
}

}  // namespace

// The tree against plain lists, with changes from inside notices.
TEST(TreeTest, KeepsItsOrderThroughAnyChanges) {
  constexpr int NODES = 12;
  std::mt19937 dice(7);
  const auto roll = [&](int sides) { return static_cast<int>(dice() % sides); };

  const auto stage = make<Stage>();
  std::vector<Ref<Container>> nodes{stage};
  // The model holds plain pointers; the vector of nodes keeps them alive. A node without a parent
  // has null here.
  std::map<Node*, std::vector<Node*>> lists;
  std::map<Node*, Node*> parents;
  for (int i = 1; i < NODES; ++i) nodes.push_back(make<Probe>());

  const auto detach = [&](Node* node) {
    // For a node without a parent this looks into the list of null, which stays empty.
    std::erase(lists[parents[node]], node);
    parents[node] = nullptr;
  };
  // A node counts as above itself, so the stage is on the stage, and putting a node into itself is
  // refused like putting it below itself.
  const auto isAbove = [&](Node* above, Node* node) {
    while (node && node != above) node = parents[node];
    return node != nullptr;
  };

  // In each case the lists are changed before the tree. The call on the tree may send a notice
  // that runs another change at once, and that one must find a model in which the outer change is
  // already done. A nested change sets up no further one, which keeps the depth bounded.
  const std::function<void(bool)> change = [&](bool mayNest) {
    const Ref<Container> holder = nodes[roll(NODES)], node = nodes[1 + roll(NODES - 1)],
                         other = nodes[1 + roll(NODES - 1)];
    // The notice may come many rounds later, whenever this node next enters or leaves the stage.
    if (mayNest && roll(3) == 0) static_cast<Probe&>(*node).onNotice = [&] { change(false); };
    auto& list = lists[holder.get()];
    switch (roll(6)) {
      case 0:
      case 1: {
        if (isAbove(node.get(), holder.get())) {
          EXPECT_THROW(holder->addChild(node), Error);
          break;
        }
        // Gives -1 to 6 or onTop, so places outside the list are tried too: -1 means the first
        // place, too high a number the last.
        const int index = roll(2) ? Container::onTop : roll(8) - 1;
        // The node leaves its old list first, so the index counts without it: "a" put at 2 in a,
        // b, c gives b, c, a.
        detach(node.get());
        list.insert(list.begin() + std::clamp(index, 0, static_cast<int>(list.size())), node.get());
        parents[node.get()] = holder.get();
        holder->addChild(node, index);
        break;
      }
      case 2:
        // For a node that is no child of this holder the lists stay as they are, so the call must
        // do nothing.
        if (parents[node.get()] == holder.get()) detach(node.get());
        holder->removeChild(node);
        break;
      case 3:
        if (parents[node.get()] == holder.get() && parents[other.get()] == holder.get())
          std::iter_swap(std::ranges::find(list, node.get()), std::ranges::find(list, other.get()));
        holder->swapChildren(node, other);
        break;
      case 4:
        if (parents[node.get()] == holder.get()) {
          // Drawn while the node is still in the list, so the highest index is the end of the list
          // without it.
          const int index = roll(static_cast<int>(list.size()));
          std::erase(list, node.get());
          list.insert(list.begin() + index, node.get());
          holder->setIndex(node, index);
        }
        break;
      case 5: {
        if (node->isDisposed()) break;  // a second call does nothing
        const std::function<void(Node*)> end = [&](Node* gone) {
          // A waiting change of a node that ends is dropped, so nothing alters the tree while this
          // part is taken down.
          static_cast<Probe*>(gone)->onNotice = nullptr;
          detach(gone);
          // Walks over a copy, because each call takes the child out of the original list.
          for (Node* child : std::vector(lists[gone])) end(child);
        };
        end(node.get());
        node->dispose();
        break;
      }
    }
  };

  for (int round = 0; round < 5000; ++round) {
    change(true);
    for (const auto& node : nodes) {
      std::vector<Node*> children;
      for (int i = 0; i < node->childCount(); ++i) children.push_back(node->childAt(i).get());
      ASSERT_EQ(children, lists[node.get()]) << "round " << round;
      ASSERT_EQ(node->parent(), parents[node.get()]);
      ASSERT_EQ(node->isOnStage(), isAbove(stage.get(), node.get()));
      if (const auto* probe = dynamic_cast<Probe*>(node.get())) {
        // Notices must alternate: on the stage there is one entry more than exits, elsewhere as
        // many of both.
        ASSERT_EQ(probe->entered - probe->left, node->isOnStage() ? 1 : 0) << "round " << round;
      }
    }
  }
  // Locals go in reverse order, so change() is gone before the nodes are. A notice sent while they
  // are destroyed must find nothing to call.
  for (std::size_t i = 1; i < nodes.size(); ++i) static_cast<Probe&>(*nodes[i]).onNotice = nullptr;
}

TEST(TreeTest, MovingOnTheStageIsNoNoticeButIsHeardAbove) {
  const auto stage = make<Stage>();
  const auto a = make<Container>(), b = make<Container>();
  stage->addChild(a);
  stage->addChild(b);
  const auto probe = make<Probe>();
  a->addChild(probe);

  // Connected after the first addChild(), so only the move from a to b is heard.
  std::vector<std::string> heard;
  stage->onAddedBelow.connect([&](Node* node) { heard.push_back(node == probe.get() ? "added" : "?"); });
  stage->onRemovedBelow.connect([&](Node* node) { heard.push_back(node == probe.get() ? "removed" : "?"); });
  b->addChild(probe);
  EXPECT_EQ(probe->entered, 1);
  EXPECT_EQ(probe->left, 0);
  EXPECT_THAT(heard, ElementsAre("removed", "added"));
}

TEST(TreeTest, ADisposedContainerIsEmptyAndCanBeUsedAgain) {
  const auto stage = make<Stage>();
  const auto pooled = make<Container>();
  const auto borrowed = box(0, 0, 10, 10);
  stage->addChild(pooled);
  pooled->addChild(borrowed);
  pooled->setX(5);
  int touches = 0;
  pooled->onTouch.connect([&] { ++touches; });
  pooled->dispose();
  pooled->dispose();
  EXPECT_TRUE(pooled->isDisposed());
  EXPECT_TRUE(borrowed->isDisposed());
  // Disposing takes the children and listeners away, but the node's own position stays.
  EXPECT_EQ(pooled->x(), 5);
  EXPECT_EQ(stage->childCount() + pooled->childCount(), 0);

  stage->addChild(pooled);
  pooled->onTouch.emit();
  // Being added again is enough to make the container count as living; the old listener does not
  // come back.
  EXPECT_FALSE(pooled->isDisposed());
  EXPECT_EQ(touches, 0);
}

TEST(TreeTest, OnlyTheParentHoldsItWhenItIsDisposed) {
  const auto stage = make<Stage>();
  stage->addChild(make<Container>())->onTouch.connect([] {});
  stage->addChild(make<Shapes>());
  while (stage->childCount() > 0) {
    // A plain pointer on purpose: the parent has the only Ref, and dispose() takes the node out of
    // the parent. The node must still last until that call has returned.
    Node* const node = stage->childAt(0).get();
    node->dispose();
  }
}

TEST(TreeTest, AChildThatOutlivesItsParentHasItsOwnSizeAgain) {
  auto parent = make<Container>();
  parent->setScale(3);
  const auto child = box(0, 0, 10, 10);
  parent->addChild(child);
  // Asked before the parent goes, so the child has once worked out a place with the scale of 3 in
  // it, which must not outlast the parent.
  EXPECT_EQ(child->localToStage({1, 0}).x, 3);
  parent = nullptr;
  EXPECT_EQ(child->width(), 10);
}

TEST(TreeTest, BoundsAndWrittenSizes) {
  struct Case {
    const char* name;
    std::function<void(Container&, Node&)> set;
    Rect inParent;
    double scaleX, scaleY;  // after width = 60 and height = 30
  };
  // Traces for the box: with pivot 22 and scale 2 the left edge is (2 - 22) * 2 = -40. A quarter
  // turn takes (x, y) to (-y, x), so x runs from -14 to -4 and y from 2 to 22. Its width is then
  // 10, and writing 60 multiplies scaleX by 6. A mirrored node keeps its sign, and an empty one
  // keeps its scale, as it has no size to compare with.
  constexpr double quarter = std::numbers::pi / 2;
  // A box of 20 x 10 at (2, 4) in a container.
  const Case cases[] = {
      {"plain", [](Container&, Node&) {}, {2, 4, 20, 10}, 3, 3},
      {"scaled and placed",
       [](Container& c, Node&) { c.setScaleX(2), c.setPosition(100, 50); },
       {104, 54, 40, 10},
       3,
       3},
      {"mirrored", [](Container& c, Node&) { c.setScaleX(-1); }, {-22, 4, 20, 10}, -3, 3},
      {"pivot", [](Container& c, Node&) { c.setPivotX(22), c.setScaleX(2); }, {-40, 4, 40, 10}, 3, 3},
      {"quarter turn", [quarter](Container& c, Node&) { c.setRotation(quarter); }, {-14, 2, 10, 20}, 6, 1.5},
      {"two skews turn",
       [quarter](Container& c, Node&) { c.setSkewX(quarter), c.setSkewY(quarter); },
       {-14, 2, 10, 20},
       6,
       1.5},
      {"hidden parts count",
       [](Container&, Node& n) { n.setVisible(false), n.setAlpha(0); },
       {2, 4, 20, 10},
       3,
       3},
      {"shrunk to nothing", [](Container& c, Node&) { c.setScaleX(0); }, {0, 0, 0, 0}, 3, 3},
      {"empty",
       [](Container& c, Node&) { c.setPosition(7, 8), c.setScaleX(5), c.removeAll(); },
       {7, 8, 0, 0},
       5,
       1},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.name);
    const auto parent = make<Container>(), own = make<Container>();
    const auto leaf = box(2, 4, 20, 10);
    parent->addChild(own);
    own->addChild(leaf);
    c.set(*own, *leaf);
    expectNear(own->getBounds(parent.get()), c.inParent);
    EXPECT_NEAR(own->width(), c.inParent.width, 1e-4);
    const double before = own->scaleX();
    own->setWidth(60);
    EXPECT_NEAR(own->scaleX(), c.scaleX, 1e-4);
    // Put back because scaleX can change the height, as in the turned cases, and the height is to
    // be written from the same start.
    own->setScaleX(before);
    own->setHeight(30);
    EXPECT_NEAR(own->scaleY(), c.scaleY, 1e-4);
  }
}

TEST(TreeTest, AreasWithoutExtentDoNotCountAndPlacesConvertBothWays) {
  const auto top = make<Container>(), left = make<Container>(), right = make<Container>();
  top->addChild(left);
  top->addChild(right);
  left->addChild(box(10, 10, 5, 5));
  // The image and the container have no extent, so their far places must not stretch the box. Only
  // the 5 x 5 box counts, doubled by the scale to (20, 20, 10, 10).
  left->addChild(make<Image>())->setPosition(-500, 0);
  left->addChild(make<Container>())->setPosition(900, 0);
  left->setScale(2);
  right->setPosition(100, 0);
  right->setRotation(1);
  expectNear(top->getBounds(top.get()), {20, 20, 10, 10});
  expectNear(left->getBounds(left.get()), {10, 10, 5, 5});

  const Point place = Node::convert({3, 4}, left.get(), right.get());
  const Point back = Node::convert(place, right.get(), left.get());
  EXPECT_NEAR(back.x, 3, 1e-9);
  EXPECT_NEAR(back.y, 4, 1e-9);
  // The point (3, 4) in left, scaled by 2, has x = 6 on the stage, whichever node it is given in.
  EXPECT_NEAR(right->localToStage(place).x, 6, 1e-9);

  // Right edge 10 + 5 = 15 and middle 10 + 2.5 = 12.5, in the node's own units without its scale.
  left->alignPivot(Node::Horizontal::right, Node::Vertical::center);
  EXPECT_EQ(left->pivotX(), 15);
  EXPECT_EQ(left->pivotY(), 12.5);
}
