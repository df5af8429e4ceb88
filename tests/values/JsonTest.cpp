/*
 * Checks that the JSON reader and writer fit together: what one writes the other reads, and both
 * stop at the same depth of 64. Bad text raises an error that carries its position.
 */
#include "platform/data/Json.h"

#include <gtest/gtest.h>

#include <cmath>

#include "platform/base/Errors.h"

namespace {

std::string nested(std::size_t depth) { return std::string(depth, '[') + std::string(depth, ']'); }

TEST(Json, WritesWhatItReadsInTheSameOrder) {
  for (const char* text :
       {R"({"z":1,"a":[true,null,-0.5,"é\n\"\\"],"m":{}})", "null", R"("text")", "1e+22", "[]"})
    EXPECT_EQ(writeJson(parseJson(text)), text);
  // A repeated key keeps its first place but takes the last value.
  EXPECT_EQ(writeJson(parseJson(" {\"a\":1,\"b\":2,\"a\":3} ")), R"({"a":3,"b":2})");
  // JSON has no way to write NaN or infinity, so they become null.
  EXPECT_EQ(writeJson(Value::list({1e15, std::nan(""), INFINITY, 1.25})),
            "[1000000000000000,null,null,1.25]");
  EXPECT_EQ(writeJson("a broken \xff byte"), "\"a broken \xEF\xBF\xBD byte\"");
}

TEST(Json, RefusesBadTextWithItsPosition) {
  struct Case {
    std::string text;
    std::size_t position;
  };
  // Positions count from 1: in the second case the closing brace, character 8, is wrong, and in
  // the last one the 65th bracket.
  const Case cases[] = {{"", 1},           {"{\"a\":1,}", 8}, {"[1] 2", 5},
                        {"[\"\xff\"]", 3}, {"[1e999]", 6},    {nested(65), 65}};
  for (const Case& c : cases) {
    SCOPED_TRACE(c.text);
    try {
      parseJson(c.text);
      ADD_FAILURE() << "was read";
    } catch (const JsonError& error) {
      EXPECT_EQ(error.position, c.position) << error.what();
    }
  }
  EXPECT_EQ(writeJson(parseJson(nested(64))), nested(64));
}

TEST(Json, RefusesToWriteWhatNobodyCouldRead) {
  Value deep = Value::Date{1};
  // The date takes up a level itself: 63 lists and the date make 64, and one list more is refused.
  for (int depth = 0; depth < 63; ++depth) deep = Value::list({deep});
  EXPECT_NO_THROW(parseJson(writeJson(deep)));
  EXPECT_THROW(writeJson(Value::list({deep})), Error);

  Value loop = Value::object();
  loop.set("self", loop);
  EXPECT_THROW(writeJson(loop), Error);
  // Ends the ring, so that the object no longer holds itself.
  loop.remove("self");
}

}  // namespace
