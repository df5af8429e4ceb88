#include "hud/tutorial/TipFactory.h"

#include <vector>

#include "platform/data/Value.h"

namespace {

std::vector<Ref<TipData>> tips;

int number(const XmlElement& element, const char* name) {
  return Value(element.attribute(name).value_or("")).toInt();
}

}  // namespace

void TipFactory::initTips(const XmlDocument& document) {
  tips.clear();
  for (const XmlElement& level : document.root().children("tipData")) {
    for (const XmlElement& lesson : level.children("oneTip")) {
      const auto tip = make<TipData>();
      tip->levelNum = number(level, "levelNum");
      tip->index = number(lesson, "index");
      tip->moveNum = number(lesson, "moveNum");
      tips.push_back(tip);
    }
  }
}

Ref<TipData> TipFactory::getTipDataByLevelNumAndTipNum(int levelNum, int tipNum) {
  for (const auto& tip : tips)
    if (tip->levelNum == levelNum && tip->index == tipNum) return tip;
  return nullptr;
}
