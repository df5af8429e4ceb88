/*
 * Checks how a Value answers when it is read as another kind, and how lists and objects behave
 * when shared, cloned and changed. Loose reading (toInt, toNumber, toFlag) always gives some
 * result, strict reading by key gives none for the wrong kind.
 */
#include "platform/data/Value.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

TEST(Value, ReadsLooselyByTheTable) {
  struct Case {
    Value value;
    int asInt;
    double asNumber;
    bool asFlag;
    std::optional<std::string> asText;
  };
  const double none = std::nan("");
  // Whole numbers wrap at 2^32, so 4294967297 gives 1. Text counts as a number only if all of it
  // is one, apart from space around it; "12 apples" gives NaN and from that 0, while the empty
  // text gives a plain 0. As a flag every text but the empty one is true, even "0".
  const Case cases[] = {
      {{}, 0, none, false, std::nullopt},
      {nullptr, 0, 0, false, std::nullopt},
      {true, 1, 1, true, "true"},
      {-2.9, -2, -2.9, true, "-2.9"},
      {4294967297.0, 1, 4294967297.0, true, "4294967297"},
      {none, 0, none, false, "NaN"},
      {1e21, -559939584, 1e21, true, "1000000000000000000000"},
      {0.1, 0, 0.1, true, "0.1"},
      {"", 0, 0, false, ""},
      {" 12.5\n", 12, 12.5, true, " 12.5\n"},
      {"12 apples", 0, none, true, "12 apples"},
      {"inf", 0, none, true, "inf"},
      {"0", 0, 0, true, "0"},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.asText.value_or("no text"));
    EXPECT_EQ(c.value.toInt(), c.asInt);
    // NaN is not equal to itself, so two of them need a check of their own.
    EXPECT_TRUE(c.value.toNumber() == c.asNumber ||
                (std::isnan(c.asNumber) && std::isnan(c.value.toNumber())));
    EXPECT_EQ(c.value.toFlag(), c.asFlag);
    EXPECT_EQ(c.value.toText(), c.asText);
  }
}

TEST(Value, StrictReadingGivesNoneForAnotherKind) {
  const Value offer =
      Value::object({{"price", 3}, {"name", "3"}, {"none", nullptr}, {"items", Value::list({1})}});
  EXPECT_EQ(offer.number("price"), 3);
  EXPECT_FALSE(offer.number("name"));
  EXPECT_FALSE(offer.text("price"));
  EXPECT_FALSE(offer.text("absent"));
  // A key that holds null is present, unlike "absent", which was never set.
  EXPECT_TRUE(offer.has("none"));
  EXPECT_FALSE(offer.object("items"));
  EXPECT_EQ(offer.list("items")->size(), 1);
}

TEST(Value, CopiesShareAndClonesDoNot) {
  const Value record = Value::object({{"player", Value::object({{"stars", Value::list({1, 2})}})}});
  const Value copy = record.clone();
  // Writes through to `record`, as reading by key shares the list. Setting place 3 of a list of
  // two fills place 2 with null and makes the size 4, while the clone keeps its two items.
  record["player"]["stars"].setAt(3, 9);
  EXPECT_EQ(record["player"]["stars"].size(), 4);
  EXPECT_EQ(record["player"]["stars"].at(2).kind(), Value::Kind::null);
  EXPECT_EQ(copy["player"]["stars"].size(), 2);
}

// Short objects are searched, long ones have an index: both must answer like a plain list of pairs.
TEST(Value, FindsKeysInShortAndLongObjects) {
  Value object = Value::object();
  for (int i = 0; i < 100; ++i) object.set("key" + std::to_string(i), i);
  for (int i = 0; i < 100; i += 2) object.remove("key" + std::to_string(i));
  object.set("key1", "changed");
  object.set("new", 1);
  // Of 100 keys the 50 even ones are removed and "new" is added. "key1" is only overwritten, so it
  // keeps its place, which is the first since "key0" has gone.
  ASSERT_EQ(object.size(), 51);
  EXPECT_FALSE(object.has("key50"));
  EXPECT_EQ(object["key99"].toInt(), 99);
  EXPECT_EQ(object.fields().front().value.toText(), "changed");
  EXPECT_EQ(object.fields().back().key, "new");
}

}  // namespace
