#pragma once
#include <vector>

#include "framework/Controller.h"

class BaseAction;

// Keeps every action of the played level alive until it has ended, or the level has.
class ActionsManager : public Controller {
 public:
  static Ref<ActionsManager> getInstance();
  static void destroyInstance();  // with every action that is still registered

  void add(const Ref<BaseAction>& action);  // once; also to the level's engine
  void rem(BaseAction& action);             // destroys it; nobody hears of its end any more
  void remAll();
  void destroy() override;

 private:
  std::vector<Ref<BaseAction>> allActionsVec_;
};
