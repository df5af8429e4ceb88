/*
 * Makes records with fixed, invented contents for the cheat menu and the test screens. Small
 * helpers fill in the fields that samples of a kind share, and the public functions add what
 * differs. Nothing is kept between calls.
 */
#include "editor/cheats/Samples.h"

#include "basics/Build.h"
#include "rules/levels/GamePlayConfig.h"
#include "shop/packs/GoodsPack.h"

namespace {

// The discount fits the prices: 1 - 14.99 / 23.99 is about 0.375, rounded to 38 percent.
Value offer(const char* product) {
  return Value::object({{"product", product}, {"discount", 38}, {"oldprice", 23.99}, {"newprice", 14.99}});
}

Value joined(const char* id, const char* name, int level, const char* socialId) {
  return Value::object({{"objectId", id}, {"name", name}, {"maxDoneLevel", level}, {"fbId", socialId}});
}

ErrorRecord error(const std::string& message, int id, std::initializer_list<const char*> frames,
                  const char* description) {
  const std::string name = "ArgumentError";
  std::string trace = name + ": " + message;
  // Each frame gets a line of its own, innermost call first, below a head such as "ArgumentError:
  // Stage cannot be null."
  for (const char* frame : frames) trace += std::string("\n\tat ") + frame;
  // Filled by position: several of these are strings, so a swapped pair would still compile.
  return {Build::version, message, id, name, trace, description};
}

}  // namespace

Value Samples::deal() {
  Value record = offer(DiamondItemData::PACK_1_DEF);
  record.set("text", "Only today! Get it now!\nSuper price for diamonds!");
  record.set("text1", "Only today! Get it now!");
  return record;
}

Value Samples::pushSale() { return offer(PushSalesDiamondItemData::PUSH_SALES_PACK_1_DEF); }

InviteReward Samples::joinedFriends() {
  // The reward is for two friends, so the factor has to follow the length of the list.
  return {
      Value::list({joined("Sample0001", "Ann", 10, "1000001"), joined("Sample0002", "Ben", 12, "1000002")}),
      2 * GamePlayConfig::INVITE_COST};
}

ErrorRecord Samples::touchError() {
  return error("Stage cannot be null.", 0,
               {"Node::stageToLocal", "Touch::location", "ScrollArea::drag", "ScrollArea::onTouched",
                "Callback::call", "Signal::emit", "Input::bubble", "Input::deliver", "Input::move",
                "Input::flush", "guarded", "Program::runTurns", "Program::pass", "Program::run", "main"},
               "screen=LevelPackCloud&wasAnyPurchase=false&maxLevel=7&deviceModel=Sample Phone"
               "&profile=baselineExtended&playerID=Sample0003");
}

ErrorRecord Samples::drawError() {
  // The number stands both in the message and in the id; change them together.
  return error("Error #3672", 3672,
               {"Graphics::createVertexBuffer", "Graphics::upload", "Batcher::flush", "Batcher::add",
                "QuadList::draw", "MeshBatch::draw", "Batcher::draw", "Container::draw", "Batcher::draw",
                "Container::draw", "Batcher::draw", "Container::draw", "Batcher::draw", "Stage::draw",
                "Batcher::draw", "Renderer::draw", "Program::draw", "Program::pass"},
               "screen=LevelScreen&levelNum=17&wasAnyPurchase=false&maxLevel=16&leftMoves=22"
               "&deviceModel=Sample Tablet&profile=baselineExtended&playerID=Sample0004");
}

LevelStatsData Samples::victory() {
  // The values agree with each other: level 1 is the sole one done, so its score and stars are
  // also the totals.
  return {.levelNum = 1,
          .levelVersion = 1,
          .leftMoves = 19,
          .maxDoneLevel = 1,
          .scores = 234,
          .stars = 3,
          .totalScore = 234,
          .totalStars = 3};
}
