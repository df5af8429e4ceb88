#pragma once
#include "framework/View.h"
#include "platform/data/Value.h"

class Shapes;

// Shows an error record above everything, with an OK button.
class BugDialog : public View {
 public:
  explicit BugDialog(Value record) : record_(std::move(record)) {}
  void build() override;

  // Its lines, top to bottom.
  static std::vector<std::string> linesOf(const Value& record);

 private:
  void addLine(const std::string& text);
  void onOk();
  void onClosed();

  Value record_;
  Ref<Shapes> dimming_;
  Ref<Container> dialog_;
  double lineY_ = 0;
  bool isClosing_ = false;
};
