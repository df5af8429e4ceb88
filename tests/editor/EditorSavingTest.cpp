#include <map>
#include <random>

#include "EditorHand.h"
#include "app/AppLayers.h"
#include "app/screens/LevelScreen.h"
#include "board/LevelRules.h"
#include "board/Traits.h"
#include "editor/dialogs/SavedLevelDialog.h"
#include "editor/panels/EditorBigPanel.h"
#include "platform/display/TextField.h"
#include "rules/levels/EditingLevelDataManager.h"
#include "rules/levels/LevelCheck.h"
#include "support/All.h"
#include "support/FromOutside.h"
#include "ui/buttons/TouchButton.h"

using namespace Tools;
using testing::ElementsAre;

namespace {

using Form = std::map<std::string, std::string>;

// A server that takes every level, as number 57.
class EditorSavingTest : public EditorTest {
 protected:
  void SetUp() override {
    EditorTest::SetUp();
    driver.http().ownReply = [this](const HttpRequest& request) -> HttpStandIn::Reply {
      const auto* fields = std::get_if<HttpRequest::Fields>(&request.body);
      Form form = fields ? Form(fields->begin(), fields->end()) : Form();
      if (!form.contains("levelXML")) return request.ownServer(request);
      saves.push_back(std::move(form));
      return HttpStandIn::json(answer);
    };
  }
  void TearDown() override {
    // The handler points into this test, while the game lives on for the next one, so it must be
    // removed here.
    driver.http().ownReply = nullptr;
    EditorTest::TearDown();
  }
  static LevelData levelIn(const Form& save) {
    // The parser reads a list of levels, so the single level is wrapped in a root element first.
    const auto list = XmlDocument::parse("<data>" + save.at("levelXML") + "</data>");
    return EditingLevelDataManager::parseXML(list.root(), true).at(0);
  }

  std::string answer = R"(<reply status="ok" levelId="57"/>)";
  std::vector<Form> saves;
};

// A level's text without what the editor derives anew and play does not tell apart.
std::string essence(const LevelData& data) {
  EditingLevelData level(data);
  // The goals of the board come first.
  std::ranges::stable_sort(level.elementTasks, {}, [](const ElementTask& goal) {
    // Board goals sort by their number and all others share the key 100. As the sort is stable,
    // those keep their order, which matters in play.
    return std::ranges::count(std::array{11, 12, 13, 14, 15, 57}, goal.colorNum) ? goal.colorNum : 100;
  });
  // The indexes follow the order before sorting, so they would differ even where the goals agree.
  for (ElementTask& goal : level.elementTasks) goal.indx = 0;
  // Every column gets a list, and each of the four kinds a rule.
  std::erase_if(level.colColors, [&](const ColumnColors& column) { return column.colors == level.colors; });
  std::ranges::sort(level.colColors, {}, &ColumnColors::col);
  // Kinds 7 and 9 are dealt like colours, so their rule counts only if the level deals them and
  // its moves are not both 0. Any other rule counts only if its total is above 0.
  std::erase_if(level.contTiles, [&](const ContiniusTiles& rule) {
    const bool isDealt = rule.type == 7 || rule.type == 9;
    if (!isDealt) return rule.totalCount == 0;
    return std::ranges::count(level.colors, rule.type) == 0 || rule.minMoves + rule.maxMoves == 0;
  });
  std::ranges::sort(level.contTiles, {}, &ContiniusTiles::type);
  return EditingLevelDataManager::createLevelXML(level);
}

}  // namespace

// Each tool gets its own column of row 0, so a value's position in the three lists tells which
// tool wrote it. The score of 103 is the goals' 1 + 2 and 100 more. The first form has no levelId;
// the second must carry the 57 from the server's reply.
TEST_F(EditorSavingTest, WhatIsPaintedIsSentAndTheNextSaveReplacesIt) {
  hand.use(jam(1), {{0, 0}, {0, 0}});
  hand.use(HOLE, {{1, 0}});
  hand.use(BELT_LEFT, {{2, 0}});
  hand.use(RING_4, {{3, 0}});
  hand.use(LOCK_2, {{4, 0}});
  hand.use(CHOCOLATE_2, {{5, 0}});
  hand.use(BUBBLE, {{6, 0}});
  hand.press("Save");
  ASSERT_EQ(saves.size(), 1u);
  EXPECT_FALSE(saves[0].contains("levelId"));
  const LevelData sent = levelIn(saves[0]);
  EXPECT_THAT(sent.tilesArr_LD[0], ElementsAre(20, -1, 0, 0, 0, 0, 0));
  EXPECT_THAT(sent.backTilesArr_LD[0], ElementsAre(0, -1, 71, 70, 0, 62, 0));
  EXPECT_THAT(sent.specTilesArr_LD[0], ElementsAre(2, 0, 0, 0, 52, 0, 57));
  EXPECT_EQ(tasksText(sent.elementTasks, true), "57:1:0,61:2:1");
  EXPECT_EQ(sent.pointsToOneStar, 103);
  EXPECT_TRUE(hand.shown("The level was saved"));

  hand.press("Save");
  EXPECT_EQ(saves.at(1).at("levelId"), "57");
}

TEST_F(EditorSavingTest, ALevelWithoutGoalsIsNeitherSavedNorPlayed) {
  for (const auto& [button, line] :
       {std::pair{"Save", "Cannot save level."}, {"Play", "Cannot play level."}}) {
    hand.press(button);
    EXPECT_TRUE(hand.shown(line) && hand.shown("Add level goals."));
    hand.press("OK");
    EXPECT_EQ(openDialogs(), 0u);
  }
  // The editor still being there shows that "Play" did not leave for the level.
  EXPECT_TRUE(saves.empty() && editor());
}

TEST_F(EditorSavingTest, ALevelThatNeverComesToRestIsNeitherSavedNorPlayed) {
  // A goal is set first, so that the missing goal is not the fault reported instead.
  hand.setGoals({{1, 5}});
  EditingLevelData endless = level();
  // Index 2 is the column the message calls 3 of 7. With a single colour, its new stones would
  // match without end.
  endless.colColors.at(2).colors = {4};
  EditingLevelData bottomless = level();
  bottomless.tilesArr[4][0] = TilesInfo::TILE_SPEC_PLATF;
  // The basket stands in column 0 of row 4. The tile list is indexed row first, but pos gives the
  // column first. Its only goal has a count of 0, which must be treated as no goal.
  bottomless.platforms = {{.id = 1,
                           .type = TilesInfo::TILE_SPEC_PLATF,
                           .pos = {0, 4},
                           .dimensions = {1, 1},
                           .elementTasks = {{1, 0}}}};
  for (const auto& [opened, advice] :
       {std::pair{endless, "Add a color to column 3 of 7."}, {bottomless, "Add basket goals."}}) {
    hand.open(opened);
    for (const auto& [button, line] :
         {std::pair{"Save", "Cannot save level."}, {"Play", "Cannot play level."}}) {
      hand.press(button);
      EXPECT_TRUE(hand.shown(line) && hand.shown(advice));
      hand.press("OK");
    }
  }
  EXPECT_TRUE(saves.empty() && editor());
}

TEST_F(EditorSavingTest, ARefusalIsShownForASecondAndHoldsSavingBackThatLong) {
  answer = R"(<reply status="error" msg="Wrong game ID!"/>)";
  hand.use(CHEST, {{0, 0}});
  hand.press("Save");
  // After 50 frames the message still shows and a press on "Save" sends nothing; 12 more and it
  // has closed, so saving works again.
  driver.step(50);
  EXPECT_TRUE(hand.shown("error: Wrong game ID!"));
  hand.press("Save");
  EXPECT_EQ(saves.size(), 1u);
  driver.step(12);
  EXPECT_FALSE(dialog<SavedLevelDialog>());

  hand.press("Save");
  EXPECT_EQ(saves.size(), 2u);
  // Leaving while the second refusal is still pending must clear the saving flag, or the new
  // editor could not save.
  hand.openNew();
  EXPECT_FALSE(saved().savingProcess);
}

TEST_F(EditorSavingTest, EveryShippedLevelComesBackTheSame) {
  const std::vector<LevelData> shipped = saved().playableLevelsData;
  ASSERT_FALSE(shipped.empty());
  for (const LevelData& each : shipped) {
    hand.open(EditingLevelData(each));
    // Calls the handler directly, and two frames are enough for the form to arrive. The saves are
    // cleared after each level so that the count of 1 holds for the next.
    editor()->onSaveBtn();
    driver.step(2);
    ASSERT_EQ(saves.size(), 1u) << each.num;
    EXPECT_EQ(essence(levelIn(saves.back())), essence(each));
    // Else the list would lose its variety, in the eyes of `board check`, by being opened and saved.
    const Traits before(each), after(levelIn(saves.back()));
    EXPECT_EQ(std::tie(after.kinds, after.aids, after.layout),
              std::tie(before.kinds, before.aids, before.layout))
        << each.num;
    saves.clear();
  }
}

TEST_F(EditorSavingTest, WhatItWritesAndPlayIgnoresDoesNotKeepALevelFromBeingRated) {
  editor()->editorBigPanel->levelNumPanel->setValue(150);
  hand.use(RING_4, {{1, 1}, {1, 4}});
  // Removes row 4 and the second ring with it, so the level is also checked for leftovers of a cut
  // row.
  hand.tapAt(EditorHand::LESS_ROWS);
  hand.use(RANDOM, {{0, 0}});
  hand.use(EMPTY, {{1, 0}});
  hand.use(BOMB, {{2, 0}});
  hand.use(COOKIE_2, {{3, 3}});
  hand.use(NUT, {{4, 0}});
  hand.setGoals({{1, 5}});
  hand.press("Save");
  hand.cheat("MainMenu");  // the check deals boards in the solver
  EXPECT_THAT(brokenRules(levelIn(saves.at(0))), testing::IsEmpty());
}

// SEED=7 tries other touches.
TEST_F(EditorSavingTest, RandomTouchesSaveOnlyLevelsThatCanBePlayed) {
  // A fixed default seed repeats the same touches on every run, so a failure can be reproduced.
  std::mt19937 chance(fromOutside("SEED", 1));
  const auto below = [&](double limit) { return std::uniform_real_distribution(0.0, limit)(chance); };
  // Mostly a button of the topmost dialog or of the editor; else any place but the corner of the cheats.
  const auto somewhere = [&] {
    const auto top = hand.screen()->lastDialog();
    const auto buttons = all<TouchButton>(top ? *top->content : *Controller::appLayers()->screen);
    // Nine in ten touches go to a button while a dialog is open, so that dialogs get used and
    // closed; on the bare editor it is three in ten, leaving more for the board.
    if (!buttons.empty() && below(1) < (top ? 0.9 : 0.3)) {
      const auto& button = buttons[int(below(double(buttons.size())))];
      const Rect area = button->getBounds(button.get());
      return button->localToStage({area.left + area.width / 2, area.top + area.height / 2});
    }
    return hand.pixelOf({below(1536), 200 + below(DeviceAdapt::deAdaptsize(Main::stageHeight) - 200)});
  };

  bool isDown[2] = {};
  for (int touch = 1; touch <= 6000; ++touch) {
    // One touch in ten uses the second finger, so presses of the two overlap. A finger that is
    // down moves one time in five and otherwise lifts where it is.
    const int finger = below(1) < 0.1;
    const Point place = somewhere();
    if (!isDown[finger]) {
      driver.down(place.x, place.y, finger);
      isDown[finger] = true;
    } else if (below(1) < 0.2) {
      driver.move(place.x, place.y, finger);
    } else {
      driver.up(finger);
      isDown[finger] = false;
    }
    driver.step();
    // A touch may have started the level or a change of screen. The walk then waits for it to
    // finish and reopens the level last edited, so that painting goes on from there.
    if (!editor() || hand.game()->gate) {
      hand.arrive();
      hand.open(EditingLevelData(saved().editingLevelData));
    }
    // Saving is tried on every twentieth touch, 300 times at most, and skipped while something
    // covers the editor.
    if (touch % 20 == 0 && !editor()->isCovered()) editor()->onSaveBtn();
  }
  for (const int finger : {0, 1})
    if (isDown[finger]) driver.up(finger);

  // Guards against a run that checks next to nothing, and keeps the step of the last loop above
  // zero: 21 saves give a step of 2.
  ASSERT_GT(saves.size(), 20u);
  for (const Form& save : saves) EXPECT_EQ(levelFault(levelIn(save)), "") << save.at("levelXML");
  // Plays a sample of the saves for 60 frames each; an error thrown there is reported when the
  // test is torn down.
  for (std::size_t i = 0; i < saves.size(); i += saves.size() / 8) {
    saved().editingLevelData = EditingLevelData(levelIn(saves[i]));
    hand.game()->changeScreen(make<LevelScreen>(), false);
    hand.arrive();
    driver.step(60);
  }
}
