#pragma once
#include "platform/display/Atlas.h"
#include "platform/display/Container.h"

// Pictures and letters of the game for scenes of these tests, as the build has made them.
class DemoArt {
 public:
  DemoArt();
  ~DemoArt();
  Ref<Texture> operator()(const std::string& name) const;

 private:
  Ref<Atlas> load(const std::string& name);
  Ref<Atlas> common_, background_;
};

// A level with every kind of leaf, for a stage of that size.
Ref<Container> demoScene(const DemoArt& art, double width, double height);
