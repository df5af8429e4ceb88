#pragma once
#include <optional>
#include <string>
#include <vector>

#include "basics/EventSender.h"
#include "framework/Controller.h"

class ActionsManager;
class BaseAction;

// The actions of one wave. The wave is over, and stones may fall, when the last of them has ended.
class ActionHandlerBase : public Controller {
 public:
  EventSender allActionsEnded{this};

  void build() override;

  // Lists the action without starting it. A listener of its own has to call remAction(), and its end never
  // ends the wave.
  void addAction(const Ref<BaseAction>& action, Callback onEndActionHandler = nullptr);
  // Starts what is listed and not started: the highest priority first, and of equals the one added last.
  // Actions may end, add others and call this again meanwhile.
  void startActions();
  void remAction(BaseAction& action);

  int getActions() const { return int(actions_.size()); }
  std::optional<std::string> getActionsStr() const;  // for the cheat menu; none between waves

  void destroy() override;

 protected:
  void startInWave(const Ref<BaseAction>& action, Callback onEnd = nullptr);
  void startOutsideWave(const Ref<BaseAction>& action, Callback onEnd);
  int wavesEnded() const { return wavesEnded_; }
  void endWave();

 private:
  void endOneActionHandler(BaseAction* action);

  Ref<ActionsManager> actionMan_;
  std::vector<Ref<BaseAction>> actions_;
  int wavesEnded_ = 0;
};
