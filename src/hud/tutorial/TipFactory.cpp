#include "hud/tutorial/TipFactory.h"

#include <cmath>

#include "basics/MMath.h"
#include "platform/data/Value.h"
#include "platform/data/Xml.h"

namespace {

constexpr int DEFAULT_TAP_OFFSET = 370;

TipFactory::Lessons lessons;

const TipFactory::Lesson& lessonOf(int levelNum) {
  static const TipFactory::Lesson none;
  const auto found = lessons.find(levelNum);
  return found == lessons.end() ? none : found->second;
}

int number(const XmlElement& element, const char* name) {
  return Value(element.attribute(name).value_or("")).toInt();
}

// Only the exact word turns a flag from what it usually is.
bool flag(const XmlElement& element, const char* name, bool usually) {
  return element.attribute(name) == (usually ? "false" : "true") ? !usually : usually;
}

Cell cellOf(const XmlElement& element) {
  auto numbers = MMath::stringToIntArr(element.text());
  numbers.resize(2);
  return {numbers[0], numbers[1]};
}

std::vector<Cell> cellsOf(const XmlElement& tip, const char* name) {
  std::vector<Cell> cells;
  for (const XmlElement& element : tip.children(name)) cells.push_back(cellOf(element));
  return cells;
}

Ref<TipData> readTip(const XmlElement& element, bool levelCanSkip) {
  const auto tip = make<TipData>();
  tip->moveNum = number(element, "moveNum");
  tip->isCanSkip = element.attribute("canSkip") ? flag(element, "canSkip", true) : levelCanSkip;
  tip->SkipPos = element.attribute("skipPos").value_or(tip->SkipPos);
  tip->ableBonusNum = number(element, "ableBonusNum");
  tip->isArrow = flag(element, "isArrow", false);
  tip->lockTwoSide = flag(element, "lockTwoSide", false);
  tip->isCanDoubleTap = flag(element, "isCanDouble", true);
  tip->ableBoosterSwap = flag(element, "ableBoosterSwap", true);
  tip->ableSpecial = number(element, "ableSpecial");
  tip->ableTileNum = number(element, "ableTileNum");
  tip->yPosition = number(element, "yPosition");
  tip->shouldShadow = flag(element, "shouldShadow", false);
  if (const double delay = Value(element.attribute("delay").value_or("")).toNumber(); std::isfinite(delay))
    tip->delay = delay;
  tip->topVerticalPosition = number(element, "topVertPos");
  tip->disabledHints = flag(element, "disabledHints", false);
  tip->isBigButton = flag(element, "isBigButton", false);
  tip->topMargin = number(element, "topMargin");
  tip->tapOffset = number(element, "tapOffset");
  if (tip->tapOffset == 0) tip->tapOffset = DEFAULT_TAP_OFFSET;
  tip->enableTapping = flag(element, "enableTapping", false);

  tip->ablePoints = cellsOf(element, "ablePoints");
  tip->movingPoints = cellsOf(element, "movingPoints");
  tip->hintPoints = cellsOf(element, "hintPoints");
  if (const auto booster = element.child("ableBooster")) tip->ableBooster = cellOf(booster);
  if (const auto text = element.child("text")) tip->text = text.text();
  if (const auto area = element.child("ableRect")) {
    const auto side = [&](const char* name) -> double { return number(area, name); };
    tip->ableRectangle = Rect{side("x"), side("y"), side("width"), side("height")};
  }
  return tip;
}

}  // namespace

void TipFactory::initTips(const XmlDocument& document) { lessons = parseTipsXML(document); }

TipFactory::Lessons TipFactory::parseTipsXML(const XmlDocument& document) {
  Lessons all;
  for (const XmlElement& level : document.root().children("tipData")) {
    Lesson lesson;
    lesson.canSetBomb = flag(level, "canEndBomb", true);
    lesson.imposiblePreLevelBooster = flag(level, "imposiblePreLevelBooster", false);
    if (const auto colors = level.attribute("colors").value_or(""); !colors.empty())
      lesson.colors = MMath::stringToIntArr(colors);
    for (const XmlElement& tip : level.children("oneTip"))
      lesson.tips[number(tip, "index")] = readTip(tip, flag(level, "canSkip", true));
    all[number(level, "levelNum")] = std::move(lesson);
  }
  return all;
}

Ref<TipData> TipFactory::getTipDataByLevelNumAndTipNum(int levelNum, int tipNum) {
  const auto& tips = lessonOf(levelNum).tips;
  const auto found = tips.find(tipNum);
  return found == tips.end() ? nullptr : found->second;
}

bool TipFactory::isCanSetBobmsOnend(int levelNum) { return lessonOf(levelNum).canSetBomb; }

bool TipFactory::imposiblePreLevelBooster(int levelNum) {
  return lessonOf(levelNum).imposiblePreLevelBooster;
}

std::vector<int> TipFactory::getTileNumByLevelNum(int levelNum) { return lessonOf(levelNum).colors; }
