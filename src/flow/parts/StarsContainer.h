#pragma once
#include "framework/View.h"

// The three stars at the top of a level's dialog; the first `count` are lit.
class StarsContainer : public View {
 public:
  static constexpr int PLACES = 3;

  explicit StarsContainer(int count) : count_(count) {}
  void build() override;
  void setStarsCount(int count);  // lights so many, one after another

 private:
  void add(const Ref<Node>& star, int place);
  void lightNext();

  int count_;
  int lit_ = 0;
};
