#pragma once
#include <array>
#include <string>

#include "platform/display/Container.h"

struct Offer;

// What the cards and the deal dialog draw alike. Design units.
namespace OfferArt {

struct Slot {
  Point icon, count;
};
// The first four of the offer's boosters.
void addItems(Container& parent, const Offer& offer, const std::array<Slot, 4>& slots);
// A heap of diamonds around `place`, with its tag.
void addDiamonds(Container& parent, Point place, int count);
void addTag(Container& parent, Point place, Point text, int textSize, int count);
// The words "Standard price" and the struck price; the middles of their top edges.
void addOldPrice(Container& parent, Point words, Point price, const std::string& oldPrice);

}  // namespace OfferArt
