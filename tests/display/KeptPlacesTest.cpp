/*
 * Throws random changes at a small tree of containers, shapes and scroll areas, and after each one
 * compares what the nodes report with values worked out from the single matrices. The eight plain
 * containers are both nodes and holders, a scroll area is a node while its content is a holder,
 * and the container on the stage is a holder only, so it stays where it is. After a change the
 * place of every node is compared, but the area of just one holder drawn by lot. The dice have a
 * fixed seed, so the sequence of draws is the same in each run.
 */
#include <random>

#include "Screen.h"
#include "platform/display/ScrollArea.h"

// Containers remember where they stand and what area they cover, to leave out what can't be seen. After
// any change both must be what a fresh look at the whole tree gives.

namespace {

Matrix freshMatrix(const Node& node) {
  return node.parent() ? freshMatrix(*node.parent()) * node.matrix() : node.matrix();
}

Rect freshArea(const Node& node) {
  const auto* container = dynamic_cast<const Container*>(&node);
  // A scroll area is asked directly, without a walk through its content, so its own answer is
  // taken as given here.
  if (!container || dynamic_cast<const ScrollArea*>(&node)) return node.drawnArea();
  Rect all;
  // Each child's area is in the child's own coordinates and must be boxed by its matrix before it
  // joins the union.
  for (int i = 0; i < container->childCount(); ++i)
    unite(all, container->childAt(i)->matrix().around(freshArea(*container->childAt(i))));
  return all;
}

class KeptPlacesTest : public Screen {
 protected:
  int roll(int sides) { return static_cast<int>(dice() % sides); }

  void change() {
    const Ref<Node> node = nodes[roll(static_cast<int>(nodes.size()))];
    const Ref<Container> holder = holders[roll(static_cast<int>(holders.size()))];
    const auto shapes = std::dynamic_pointer_cast<Shapes>(node);
    const auto area = std::dynamic_pointer_cast<ScrollArea>(node);
    switch (roll(10)) {
      case 0:
      case 1:
        // A node must not go into itself or below itself, so the holder's parents are searched for
        // it first.
        if (!isIn(holder.get(), node.get())) holder->addChild(node, roll(5));
        break;
      case 2:
        node->removeFromParent();
        break;
      case 3:
        node->setPosition(roll(100), roll(100));
        break;
      case 4:
        node->setRotation(roll(3));
        break;
      case 5:
        node->setWidth(roll(100));
        break;
      case 6:
        node->setVisible(roll(3) > 0);
        break;
      case 7:
        if (shapes) shapes->rect(roll(50), roll(50), 9, 9, 0);
        break;
      case 8:
        if (area) area->setClip(roll(2) == 0), area->setVerticalScrollPosition(roll(40));
        break;
      case 9:
        show();
        break;
    }
  }

  static bool isIn(const Node* node, const Node* above) {
    while (node && node != above) node = node->parent();
    return node != nullptr;
  }

  std::mt19937 dice{7};
  std::vector<Ref<Node>> nodes;
  std::vector<Ref<Container>> holders;
};

}  // namespace

TEST_F(KeptPlacesTest, FollowEveryChange) {
  for (int i = 0; i < 8; ++i) nodes.push_back(holders.emplace_back(make<Container>()));
  for (int i = 0; i < 12; ++i) nodes.push_back(make<Shapes>());
  for (int i = 0; i < 3; ++i) {
    const auto area = make<ScrollArea>(50, 60);
    holders.push_back(area->content());
    nodes.push_back(area);
  }
  const auto top = holders.emplace_back(make<Container>());
  stage().addChild(top);

  for (int round = 0; round < 2000; ++round) {
    change();
    for (const auto& node : nodes) {
      const Point is = node->localToStage({10, 10}), wanted = freshMatrix(*node)(Point{10, 10});
      // The tolerance grows with the value, since errors add up over nested matrices: at 1000 it
      // is about 0.001.
      ASSERT_NEAR(is.x, wanted.x, 1e-6 * (1 + std::abs(is.x))) << "round " << round;
      ASSERT_NEAR(is.y, wanted.y, 1e-6 * (1 + std::abs(is.y))) << "round " << round;
    }
    // The holders that are not drawn stay unread, so a kept area may have to survive several
    // changes before it is asked for.
    const auto& holder = *holders[roll(static_cast<int>(holders.size()))];
    const Rect is = holder.drawnArea(), wanted = freshArea(holder);
    ASSERT_NEAR(is.left, wanted.left, 1e-6 * (1 + std::abs(is.left))) << "round " << round;
    ASSERT_NEAR(is.bottom(), wanted.bottom(), 1e-6 * (1 + std::abs(is.bottom()))) << "round " << round;
  }
}
