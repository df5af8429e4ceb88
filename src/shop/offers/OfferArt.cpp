/*
 * Draws the parts that offer cards and dialogs share: booster icons with counts, the diamond heap
 * with its tag, and the struck old price. The functions keep no state; they add nodes to the
 * container they are given, and the order of adding decides what lies on top. Places come in
 * design units, and only sizes set directly on a node are adapted here.
 */
#include "shop/offers/OfferArt.h"

#include "animation/Movie.h"
#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "basics/DeviceAdapt.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "rules/player/Language.h"
#include "shop/offers/Offer.h"

namespace {

// Design units.
constexpr int COUNT_SIZE = 52;
// Offsets from the place given to addDiamonds(): for {328, 507} the heap stands at {318, 507}, the
// tag at {370, 366} and its number at {424, 394}.
constexpr Point HEAP{-10, 0}, TAG{42, -141}, TAG_TEXT{96, -113};
constexpr int TAG_TEXT_SIZE = 64, TAG_TEXT_WIDTH = 190;
constexpr double HEAP_SCALE = 1.2, TAG_SCALE = 1.279;
constexpr int PRICE_SIZE = 48, WORDS_WIDTH = 240, STRIKE_HEIGHT = 4, STRIKE_OVER = 10;
constexpr double PRICE_ALPHA = 0.3;

Point moved(Point place, Point by) { return {place.x + by.x, place.y + by.y}; }

void addIcon(Container& parent, Goods::Kind kind, Point place, double scale) {
  const auto icon = ImageUtil::createOnePlayMovie("boosters_iconMC", Application::instance()->animLib, place);
  // The kind serves as the frame to show, so Goods::Kind and the frames of this movie must keep
  // the same order.
  icon->goTo(kind).stop();
  icon->setScale(scale);
  parent.addChild(icon);
}

Ref<Node> countText(Point place, int count, int size, int maxWidth = -1) {
  return TextUtil::createTxt(place.x, place.y, "+" + std::to_string(count), TextUtil::VIVAVIZER_COMMON_DIGIT,
                             size, Align::center, maxWidth, 0xFFFFFF);
}

}  // namespace

void OfferArt::addItems(Container& parent, const Offer& offer, const std::array<Slot, 4>& slots) {
  // Bounded by both lists: six boosters fill the four slots, and two leave the last two slots
  // empty.
  const std::size_t shown = std::min(offer.items.size(), slots.size());
  for (std::size_t i = 0; i < shown; ++i)
    addIcon(parent, offer.items[i].kind, slots[i].icon, Goods::KINDS[offer.items[i].kind].iconScale);
  // A second pass, so that each count lies above all the icons, even a neighbour's that reaches
  // into its slot.
  for (std::size_t i = 0; i < shown; ++i)
    parent.addChild(countText(slots[i].count, offer.items[i].count, COUNT_SIZE));
}

void OfferArt::addDiamonds(Container& parent, Point place, int count) {
  addIcon(parent, Goods::diamonds, moved(place, HEAP), HEAP_SCALE);
  addTag(parent, moved(place, TAG), moved(place, TAG_TEXT), TAG_TEXT_SIZE, count);
}

void OfferArt::addTag(Container& parent, Point place, Point text, int textSize, int count) {
  const auto tag =
      ImageUtil::createStaticMovie("CounterReward2Mc", Application::instance()->menuAnimLib, place);
  tag->setScale(TAG_SCALE);
  parent.addChild(tag);
  // Added to the parent and not to the tag, so TAG_SCALE doesn't enlarge the number.
  parent.addChild(countText(text, count, textSize, TAG_TEXT_WIDTH));
}

void OfferArt::addOldPrice(Container& parent, Point words, Point price, const std::string& oldPrice) {
  const auto caption =
      TextUtil::createLabel(words, Language::getText(Language::TXT_STANDARD_PRICE), PRICE_SIZE, WORDS_WIDTH);
  const auto number = TextUtil::createLabel(price, oldPrice, PRICE_SIZE, WORDS_WIDTH);
  const auto strike = ImageUtil::createImage(Application::instance()->commonAtlas, "price_e1");
  strike->setColour(0x000000);
  strike->alignPivot();
  // The line follows the width of the finished number and sticks out by STRIKE_OVER on either
  // side, so the number has to be made first.
  strike->setWidth(number->width() + DeviceAdapt::adaptSize(2 * STRIKE_OVER));
  strike->setHeight(DeviceAdapt::adaptSize(STRIKE_HEIGHT));
  // The label's x is already its middle; only y has to go down by half the height.
  strike->setPosition(number->x(), number->y() + number->height() / 2);
  for (const Ref<Node>& part : std::initializer_list<Ref<Node>>{caption, number, strike}) {
    part->setAlpha(PRICE_ALPHA);
    parent.addChild(part);
  }
}
