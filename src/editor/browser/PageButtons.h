#pragma once
#include "platform/display/Container.h"

// The browser's block of numbered buttons, with a frame around that of the page shown.
class PageButtons : public Container {
 public:
  // `onPage` gets the number of the page, from 1.
  PageButtons(int pageCount, Callback onPage) : pageCount_(pageCount), onPage_(std::move(onPage)) {}
  void build() override;
  void markPage(int page);

 private:
  void onPressed(const Ref<class LevelsTextButton>& button);

  int pageCount_;
  Callback onPage_;
  Ref<Node> mark_;
};
