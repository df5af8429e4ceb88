/*
 * Makes every symbol that the shipped descriptions name, once for each of two scale factors, and
 * expects neither an exception nor an error noted by the driver.
 */
#include <gtest/gtest.h>

#include <set>

#include "ShippedLibraries.h"

// Building fails on a picture that is missing, making a movie on a symbol that is missing.
TEST(Content, EverySymbolCanBeMadeAtBothScaleFactors) {
  for (const int factor : {2, 4}) {
    Driver driver({.drawing = false});
    ShippedLibraries shipped(driver, factor);
    shipped.build();
    for (const auto& [name, library] : shipped.libraries) {
      // Movie ids and whatever keyframes refer to, each once; a picture that no keyframe shows is
      // not tried.
      std::set<std::string> symbols;
      for (const Value& movie : shipped.description(name)["movies"].items()) {
        symbols.insert(*movie["id"].toText());
        for (const Value& layer : movie["layers"].items())
          for (const Value& keyframe : layer["keyframes"].items())
            if (const auto shown = keyframe["ref"].toText()) symbols.insert(*shown);
      }
      for (const std::string& symbol : symbols)
        EXPECT_NO_THROW(library->createDisplayObject(symbol)) << name << " " << symbol << " at " << factor;
    }
    EXPECT_TRUE(driver.errors().empty());
  }
}
