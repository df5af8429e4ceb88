/*
 * Decides which type a new stone gets and which cells new stones enter. createNewTileInFirstRow()
 * asks nextType() for each open cell; that tries nuts, then jars, then eggs, then the types of a
 * lesson, and last a random draw from the column's or the level's colours. The counters of the
 * rules live on between calls, so each new stone affects what later ones become. resetSpawnRules()
 * and then setRandCountForDropDownTiles() have to run before the first new stones.
 */
#include "rules/grid/RefillGrid.h"

#include <algorithm>

#include "basics/MMath.h"
#include "basics/MathUtils.h"
#include "platform/base/Errors.h"
#include "rules/levels/EditorContiniusTilesManager.h"

using T = TilesInfo;

namespace {
int drawInterval(const ContiniusTiles& rule) { return MMath::randomInt(rule.minMoves, rule.maxMoves); }
}  // namespace

// Once the level is completed, the draw ignores the level's list and takes any type from the plain
// range.
int RefillGrid::getStoneType() const {
  const auto played = level.lock();
  if (difficult == ANY_COLOR || (played && played->isCompletedLevel())) {
    return MMath::randomInt(T::STONE_TYPE_START, T::STONE_TYPE_END);
  }
  if (colors.size() < T::STONE_MIN_CNT) throw Error("Low color count");
  return colors[MathUtils::getRandomInt(0, int(colors.size()) - 1)];
}

// The column's own list goes first. If it is missing or holds nothing but timed types, the level's
// colours are used; a timed type drawn there is replaced by an untimed one, or by any plain type
// if the list has none.
int RefillGrid::getStoneTypeByCol(int col) const {
  const auto played = level.lock();
  if (played && played->isCompletedLevel()) return getStoneType();
  if (const auto* list = columnList(col)) {
    if (const auto type = drawFrom(*list)) return *type;
  }
  const int type = getStoneType();
  if (!isTimed(type)) return type;
  return drawFrom(colors).value_or(MMath::randomInt(T::STONE_TYPE_START, T::STONE_TYPE_END));
}

const std::vector<int>* RefillGrid::columnList(int col) const {
  const auto found = std::ranges::find(colColors, col, &ColumnColors::col);
  return found == colColors.end() ? nullptr : &found->colors;
}

// Jars and eggs that come at intervals never come by chance.
bool RefillGrid::isTimed(int type) const {
  // With both bounds at 0 a rule has no interval, and its type stays in the random draw.
  const auto isTimedRule = [](const ContiniusTiles& rule) { return rule.minMoves > 0 || rule.maxMoves > 0; };
  return (type == T::TILE_SPEC_BOTTLE && isTimedRule(bottlesObj)) ||
         (type == T::TILE_SPEC_ONE && isTimedRule(eggesObj));
}

// Draws a position among the allowed entries, so a type listed twice comes twice as often. In {1,
// 7, 3} with timed eggs two entries are allowed; index 1 passes over 1, skips 7 without counting
// and gives 3.
std::optional<int> RefillGrid::drawFrom(const std::vector<int>& list) const {
  const auto allowed = [this](int type) { return !isTimed(type); };
  const int count = int(std::ranges::count_if(list, allowed));
  if (count == 0) return std::nullopt;
  int index = MathUtils::getRandomInt(0, count - 1);
  return *std::ranges::find_if(list, [&](int type) { return allowed(type) && index-- == 0; });
}

std::vector<int> RefillGrid::getColorsExeptOne(int color) const {
  std::vector<int> others;
  std::ranges::copy_if(colors, std::back_inserter(others),
                       [=](int type) { return T::isColor(type) && type != color; });
  return others;
}

bool RefillGrid::isHaveTypeInColorsArr(int type) const { return std::ranges::count(colors, type) > 0; }

Ref<StoneBase> RefillGrid::getRandomStone() const {
  // The loop below ends only when it hits a stone, so an empty board has to be caught first.
  bool isEmpty = true;
  forEachStone([&](const Ref<StoneBase>&) { isEmpty = false; });
  if (isEmpty) return nullptr;
  while (true) {
    const int col = MMath::randomInt(0, horLen()), row = MMath::randomInt(0, vertLen());
    if (auto stone = getStone(col, row)) return stone;
  }
}

void RefillGrid::resetSpawnRules() {
  for (ContiniusTiles* rule : {&dropDownObj, &bubbleObj, &bottlesObj, &eggesObj}) {
    rule->currentCount = rule->randCount = 0;
  }
  // isTimeFor() draws an interval when its count rises to 0, so starting at -1 makes the first
  // call draw one.
  bottlesObj.currentCount = eggesObj.currentCount = -1;
  // A level without such a rule brings an empty one, and isTimeFor() goes by this type.
  bottlesObj.type = T::TILE_SPEC_BOTTLE;
  eggesObj.type = T::TILE_SPEC_ONE;
}

void RefillGrid::setTutorialTypes(std::vector<int> types) {
  tutorialTypes_ = std::move(types);
  createdTiles_ = 0;
}

void RefillGrid::setRandCountForDropDownTiles() {
  // An upper bound of 0 beside a positive lower one means a fixed interval.
  const bool isFixed = dropDownObj.minMoves > 0 && dropDownObj.maxMoves == 0;
  dropDownObj.randCount = isFixed ? dropDownObj.minMoves : drawInterval(dropDownObj);
}

int RefillGrid::nextType(int col) {
  // Nuts, jars and eggs use up a number too: with lesson types {1, 2, 3} and a nut as second
  // stone, the third stone gets 3 and the 2 is skipped.
  const size_t number = createdTiles_++;
  const int type = getStoneTypeByCol(col);

  int nuts = 0;
  if (dropDownObj.totalCount > 0)
    forEachStone([&](const Ref<StoneBase>& stone) { nuts += stone->downMovable(); });
  if (dropDownObj.totalCount > 0 && nuts < dropDownObj.maxOnStage) {
    // The count stands still while the board holds maxOnStage nuts. With an interval of 3 it goes
    // 0, 1, 2, 3, so three stones pass and the fourth is a nut.
    const bool isNut = dropDownObj.currentCount >= dropDownObj.randCount;
    if (isNut) {
      // The increment below brings this to 0, where the next interval begins.
      dropDownObj.currentCount = -1;
      setRandCountForDropDownTiles();
      --dropDownObj.totalCount;
    }
    ++dropDownObj.currentCount;
    if (isNut) return T::TILE_NUTS_DOWN;
  }
  if (isTimeFor(bottlesObj, col)) return T::TILE_SPEC_BOTTLE;
  if (isTimeFor(eggesObj, col)) return T::TILE_SPEC_ONE;
  return number < tutorialTypes_.size() ? tutorialTypes_[number] : type;
}

// Jars and eggs come in the columns that list them.
bool RefillGrid::isTimeFor(ContiniusTiles& rule, int col) const {
  // Columns that do not list the type return before the count is touched, so the interval is
  // measured in new stones of the listing columns.
  const auto* list = columnList(col);
  if (!isTimed(rule.type) || !std::ranges::count(list ? *list : colors, rule.type)) return false;
  // With an interval of 2 the count runs 0, 1, 2 and the third stone is the timed one. The minimum
  // of 1 keeps an interval of 0 from making each stone a jar or an egg.
  if (++rule.currentCount == 0) rule.randCount = std::max(drawInterval(rule), 1);
  if (rule.currentCount < rule.randCount) return false;
  rule.currentCount = -1;
  return true;
}

void RefillGrid::giveBubble(StoneBase& stone) {
  if (bubbleObj.totalCount <= 0) return;
  const auto played = level.lock();
  const int freed = played ? played->bubblesActived() : 0;
  const int shown = EditorContiniusTilesManager::getBubblesCount();
  const bool canCarry = !stone.downMovable() && stone.type != T::TILE_SPEC_BOTTLE &&
                        stone.type != T::TILE_SPEC_ONE && stone.type != T::TILE_SPEC_FROM_ONE &&
                        !T::isJamBottleTile(stone.type);
  // Freed bubbles still count against the total: with a total of 5, 3 freed and 2 shown, no more
  // come. Stones turned away here do not advance the interval.
  if (!canCarry || shown + freed >= bubbleObj.totalCount || shown >= bubbleObj.maxOnStage) return;
  if (bubbleObj.currentCount == 0) bubbleObj.randCount = std::max(drawInterval(bubbleObj), 1);
  if (bubbleObj.currentCount >= bubbleObj.randCount) {
    bubbleObj.currentCount = 0;
    stone.setBubbleCount(1);
  }
  ++bubbleObj.currentCount;
}

Stones RefillGrid::createNewTileInFirstRow() {
  Stones created;
  for (int row = 0; row < vertLen(); ++row) {
    for (int col = 0; col < horLen(); ++col) {
      // Row 0 is open wherever it is empty; lower rows need a place that passes
      // isCanCreateTileInThisPos().
      if (peek(col, row) || (row > 0 && !isCanCreateTileInThisPos(col, row))) continue;
      auto stone = std::make_shared<StoneBase>();
      stone->setParams(nextType(col), col, row);
      // The stone has to be on the board before the next type is chosen, because nextType() counts
      // the nuts there against maxOnStage.
      setTileInNewPlace(stone, col, row);
      if (row == 0) giveBubble(*stone);
      created.push_back(std::move(stone));
    }
  }
  std::ranges::sort(created, [](const auto& a, const auto& b) {
    return a->col != b->col ? a->col < b->col : a->row > b->row;
  });
  return created;
}

// The cell above must be a hole, and each cell diagonally above a hole or an unbreakable machine;
// a side beyond the board's edge is not asked. One machine is accepted, machines on both sides are
// not.
bool RefillGrid::isCanCreateTileInThisPos(int col, int row) const {
  const StoneBase* up = peek(col, row - 1);
  if (!up || !up->isHole()) return false;
  int machines = 0;
  for (const int side : {col - 1, col + 1}) {
    if (side < 0 || side >= horLen()) continue;
    const StoneBase* stone = peek(side, row - 1);
    if (!stone || (!stone->isHole() && !stone->isTileNonBreakable())) return false;
    machines += !stone->isHole();
  }
  return machines < 2;
}
