/*
 * Keeps one shared register of actions, made on first request and emptied when it is destroyed. An
 * action enters the engine and the register together.
 */
#include "play/waves/ActionsManager.h"

#include <algorithm>

#include "actions/BaseAction.h"
#include "play/Engine.h"

namespace {
Ref<ActionsManager> current;
}

Ref<ActionsManager> ActionsManager::getInstance() {
  if (!current) current = make<ActionsManager>();
  return current;
}

void ActionsManager::destroyInstance() {
  // The manager is still current meanwhile, so an action that asks for it here does not create a
  // second one.
  if (current) current->destroy();
  current = nullptr;
}

void ActionsManager::add(const Ref<BaseAction>& action) {
  if (std::ranges::count(allActionsVec_, action) > 0) return;
  engine()->addElement(action);
  allActionsVec_.push_back(action);
}

void ActionsManager::rem(BaseAction& action) {
  action.endEvent.freeListeners();
  action.destroy();
  // Comes last, as this list may hold the last reference to the action used above.
  std::erase_if(allActionsVec_, [&](const auto& other) { return other.get() == &action; });
}

void ActionsManager::remAll() {
  while (!allActionsVec_.empty()) {
    // Taken off the list before it is destroyed, so calls back into the manager find the list in
    // order.
    const Ref<BaseAction> action = std::move(allActionsVec_.back());
    allActionsVec_.pop_back();
    action->endEvent.destroy();
    action->destroy();
  }
}

void ActionsManager::destroy() {
  remAll();
  Controller::destroy();
}
