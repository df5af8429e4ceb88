/*
 * Runs a wave as a list of actions. They are listed with a listener, started by priority and taken
 * out as they end; the default listener ends the wave when the list is empty. Actions started
 * outside the wave are registered with the manager only, so they never hold a wave open.
 */
#include "play/waves/ActionHandlerBase.h"

#include "actions/BaseAction.h"
#include "play/waves/ActionsManager.h"

void ActionHandlerBase::build() { actionMan_ = ActionsManager::getInstance(); }

void ActionHandlerBase::addAction(const Ref<BaseAction>& action, Callback onEndActionHandler) {
  if (!onEndActionHandler) onEndActionHandler = bind(this, &ActionHandlerBase::endOneActionHandler);
  // Attached before the action can start, so an end inside doAction() is heard too.
  action->endEvent.addListener(std::move(onEndActionHandler));
  actions_.push_back(action);
  actionMan_->add(action);
}

void ActionHandlerBase::startActions() {
  // Looked for anew each time: starting one may end, start or add any other.
  while (true) {
    const Ref<BaseAction>* next = nullptr;
    for (const Ref<BaseAction>& action : actions_) {
      // With priorities 2, 5, 5 in list order, the third starts first, then the second, then the
      // first.
      if (!action->isStarted && (!next || action->priority >= (*next)->priority)) next = &action;
    }
    if (!next) return;
    const Ref<BaseAction> action = *next;  // it may leave the list while it starts
    // Has to set isStarted, or an action that stays listed would be picked again without end.
    action->doAction();
  }
}

void ActionHandlerBase::remAction(BaseAction& action) {
  // For an action from startOutsideWave() this is the part that counts, as the list below does not
  // hold it.
  actionMan_->rem(action);
  std::erase_if(actions_, [&](const auto& listed) { return listed.get() == &action; });
}

void ActionHandlerBase::endOneActionHandler(BaseAction* action) {
  remAction(*action);
  if (actions_.empty()) endWave();
}

void ActionHandlerBase::endWave() {
  // Raised before the dispatch, so listeners and startWave() already see this wave as ended.
  ++wavesEnded_;
  allActionsEnded.dispatch();
}

void ActionHandlerBase::startInWave(const Ref<BaseAction>& action, Callback onEnd) {
  addAction(action, std::move(onEnd));
  action->doAction();
}

void ActionHandlerBase::startOutsideWave(const Ref<BaseAction>& action, Callback onEnd) {
  action->endEvent.addListener(std::move(onEnd));
  actionMan_->add(action);
  action->doAction();
}

std::optional<std::string> ActionHandlerBase::getActionsStr() const {
  if (actions_.empty()) return std::nullopt;
  std::string text = "Count of other actions: " + std::to_string(actions_.size()) + "\n";
  for (std::size_t i = 0; i < actions_.size(); ++i) {
    text += ">> ACTION: #" + std::to_string(i) + "; name:" + actions_[i]->toString() + "\n";
  }
  return text;
}

void ActionHandlerBase::destroy() {
  if (isDisposed()) return;
  allActionsEnded.destroy();
  ActionsManager::destroyInstance();
  actions_.clear();
  Controller::destroy();
}
