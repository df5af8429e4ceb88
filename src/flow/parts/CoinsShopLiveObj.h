#pragma once
#include "framework/ILiveObect.h"

class Container;
class SampleMovie;

// Keeps a buy button breathing, in its place in the container.
class CoinsShopLiveObj : public ILiveObect {
 public:
  CoinsShopLiveObj(const Ref<Node>& displayObject, const Ref<Container>& targ);

  void stop() override {}
  void resume() override {}
  void destroy() override;
  Ref<Node> displayObject() const override { return nullptr; }

 private:
  Ref<SampleMovie> movie_;
};
