/*
 * Reads and writes the record of an atlas and converts between scale factors and the file name
 * suffix that carries them. The factor is not a JSON field of the atlas: it is worked out from the
 * file name when asked for.
 */
#include "animation/mold/AtlasMold.h"

#include <algorithm>
#include <charconv>

#include "animation/mold/Files.h"
#include "animation/mold/require.h"
#include "animation/mold/writing.h"

int AtlasMold::extractScaleFactor(std::string_view file) {
  const std::string name = Files::stripPathAndDotSuffix(file);
  const auto at = name.rfind('@');
  if (at == std::string::npos || !name.ends_with('x')) return 1;
  // Points at the closing x, so "common@2x" leaves just "2" to parse. The whole stretch must be a
  // number: "@x" and "@2ax" both fall back to 1.
  const char* const end = name.data() + name.size() - 1;
  int scale = 0;
  const auto [read, error] = std::from_chars(name.data() + at + 1, end, scale);
  // A scale of 0 would divide every origin by zero.
  return read == end && error == std::errc() && scale > 0 ? scale : 1;
}

std::string AtlasMold::scaleFactorSuffix(int scale) {
  return scale == 1 ? "" : "@" + std::to_string(scale) + "x";
}

AtlasMold AtlasMold::fromJSON(const Value& json) {
  AtlasMold mold;
  mold.file = require(json, "file").toText().value_or("");
  for (const Value& texture : require(json, "textures").items())
    mold.textures.push_back(AtlasTextureMold::fromJSON(texture));
  return mold;
}

Value AtlasMold::toJSON() const {
  Value json = Value::object();
  json.set("file", file);
  json.set("textures", records(textures));
  return json;
}
