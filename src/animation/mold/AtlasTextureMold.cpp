/*
 * Converts the record of one texture, with its rectangle as [left, top, width, height] and its
 * origin as [x, y]. All four keys are required.
 */
#include "animation/mold/AtlasTextureMold.h"

#include "animation/mold/require.h"
#include "animation/mold/writing.h"

AtlasTextureMold AtlasTextureMold::fromJSON(const Value& json) {
  AtlasTextureMold mold;
  mold.symbol = require(json, "symbol").toText().value_or("");
  const Value rect = require(json, "rect");
  mold.bounds = {rect.at(0).toNumber(), rect.at(1).toNumber(), rect.at(2).toNumber(), rect.at(3).toNumber()};
  const Value origin = require(json, "origin");
  // An origin with fewer than two numbers is accepted and leaves the default point.
  if (origin.size() >= 2) mold.origin = {origin.at(0).toNumber(), origin.at(1).toNumber()};
  mold.tint_color = static_cast<std::uint32_t>(require(json, "tint_color").toInt());
  return mold;
}

Value AtlasTextureMold::toJSON() const {
  Value json = Value::object();
  json.set("symbol", symbol);
  json.set("rect", numbers({bounds.left, bounds.top, bounds.width, bounds.height}));
  json.set("origin", numbers({origin.x, origin.y}));
  // A double holds any 32-bit unsigned value exactly, including those above the range of a signed
  // int.
  json.set("tint_color", static_cast<double>(tint_color));
  return json;
}
