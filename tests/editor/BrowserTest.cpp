/*
 * Drives the level browser through a whole developer game. A test hands over a list of levels or
 * stores drafts, opens the browser with the "Levels" cheat, taps pages, levels and buttons, and
 * reads back what stands on the screen. The list has to be set before the browser is opened. The
 * last two tests build a game of their own, because they need one that starts without a person's
 * name.
 */
#include "app/screens/ScreenNames.h"
#include "editor/backend/PersonDialog.h"
#include "editor/browser/LevelsTextButton.h"
#include "editor/browser/PageButtons.h"
#include "editor/browser/Thumbnail.h"
#include "flow/PreLevelBoostersDialog.h"
#include "platform/data/Settings.h"
#include "rules/grid/Solver.h"
#include "support/DeveloperGame.h"
#include "support/DialogHand.h"
#include "support/Pictures.h"
#include "ui/buttons/ButtonUtil.h"

namespace {

using testing::ElementsAre;

// The id is the number plus 1000, so that a test can tell the two apart: level(2) has num 2 and
// levelId 1002. What is passed as inside follows the one row that is written here.
std::string level(int num, const std::string& attributes = "colors='1,2,3'", const std::string& inside = "") {
  return "<level num='" + std::to_string(num) + "' levelId='" + std::to_string(1000 + num) +
         "' moveCount='9' elementTasks='1:5:0' " + attributes + "><row>0,0,0,0</row>" + inside + "</level>";
}

std::string listOf(int count) {
  std::string text = "<data>";
  for (int num = 1; num <= count; ++num) text += level(num);
  return text + "</data>";
}

// The browser's own check box, or that beside a name.
void tick(DeveloperGame& game, const std::string& label) {
  // The box is found through the parent it shares with the label, and is taken to be the first
  // button there.
  game.driver.tap(*all<TouchButton>(*game.shown(label)->parent()).at(0));
  game.driver.step();
  game.arrive();
  game.driver.step(2);
}

class BrowserTest : public testing::Test {
 protected:
  void TearDown() override { EXPECT_TRUE(game.driver.errors().empty()); }
  std::vector<int> shownLevels() const {
    std::vector<int> numbers;
    // Level numbers are told from other texts by their leading space, which std::stoi skips.
    for (const auto& text : all<TextField>(*game.screen()->content))
      if (text->text().starts_with(' ')) numbers.push_back(std::stoi(text->text()));
    return numbers;
  }
  Ref<PageButtons> pages() const { return all<PageButtons>(*game.screen()->content).at(0); }
  Point placeOf(const Node& node) const {
    return {DeviceAdapt::deAdaptsize(node.x()), DeviceAdapt::deAdaptsize(node.y())};
  }

  DeveloperGame game;
  AppData& data = *game.game()->data;
};

TEST_F(BrowserTest, HasAButtonForEveryPage) {
  // Ten levels fill a page and a started page counts: 10 levels give one button, 11 give two. An
  // empty list gives none, but must still end the loading message.
  for (const auto& [total, count] : {std::pair{0, 0}, {10, 1}, {11, 2}, {320, 32}}) {
    game.setListText(listOf(total));
    game.cheat("Levels");
    EXPECT_EQ(all<LevelsTextButton>(*pages()).size(), count);
    EXPECT_FALSE(game.shown("Levels are loading"));
  }
  const auto buttons = all<LevelsTextButton>(*pages());
  // Buttons stand 100 apart. The first row ends with page 15 at x 1400, the second holds the
  // sixteen pages 16 to 31, and page 32 begins the third.
  for (const auto& [page, place] :
       {std::pair<int, Point>{15, {1400, 0}}, {16, {0, 100}}, {31, {1500, 100}}, {32, {0, 200}}}) {
    EXPECT_EQ(placeOf(*buttons[page - 1]), place);
    game.press(std::to_string(page));
    EXPECT_EQ(shownLevels().at(0), page * 10 - 9);
    EXPECT_EQ(placeOf(*pages()->childAt(pages()->childCount() - 1)), place) << "the frame";
  }
}

TEST_F(BrowserTest, PagesThroughTheShippedLevelsAndOffersEachForEditing) {
  game.cheat("Levels");
  int next = 1;
  for (const auto& button : all<LevelsTextButton>(*pages())) {
    game.driver.tap(*button);
    game.driver.step(2);
    Pictures::take(game.driver, "page-" + std::to_string(button->pagNum));
    for (const int num : shownLevels()) {
      // The count runs on from page to page, so a gap, a repeat or a wrong order ends the test
      // here.
      ASSERT_EQ(num, next++);
      game.select(num);
      EXPECT_TRUE(game.shown("Edit")) << num;
    }
  }
  EXPECT_EQ(next - 1, std::ssize(data.playableLevelsData));
}

TEST_F(BrowserTest, ShowsThePageThatWasAskedForLastAlsoWhenItArrivesDuringAnAbsence) {
  game.setListText(listOf(22));
  game.cheat("Levels");
  // The answers for these pages are held back; erasing a page from the set lets its answer
  // through.
  std::set<std::string> late{"2", "3"};
  game.driver.http().ownReply = [&](const HttpRequest& request) -> HttpStandIn::Reply {
    if (const auto* fields = std::get_if<HttpRequest::Fields>(&request.body))
      for (const auto& [name, value] : *fields)
        if (name == "pageNum" && late.contains(value)) return HttpStandIn::Later{};
    return request.ownServer(request);
  };
  game.press("2");
  game.press("3");
  EXPECT_TRUE(shownLevels().empty());
  game.driver.deactivate();
  // Page 3 was asked for last but is answered first. The answer for page 2 comes after it and must
  // not replace levels 21 and 22.
  for (const char* page : {"3", "2"}) {
    late.erase(page);
    game.driver.wait(1);
  }
  const auto pictures = [&] { return all<Image>(*game.screen()->content).size(); };
  EXPECT_THAT(shownLevels(), ElementsAre(21, 22));
  const auto before = pictures();
  game.driver.activate();
  // The pictures of the two shown levels are added on the return, not while the game is inactive.
  EXPECT_EQ(pictures(), before + 2);
  // The reply refers to the local set, and the game outlives this function.
  game.driver.http().ownReply = nullptr;
}

TEST_F(BrowserTest, PlaysAndEditsTheSelectedLevel) {
  game.cheat("Levels");
  game.select(2);
  // Selecting the same level again takes the selection back, so there is nothing to play.
  game.select(2);
  EXPECT_FALSE(game.shown("Play"));
  game.select(1);
  game.select(7);
  game.press("Play");
  DialogHand hand(game.driver);
  hand.await<PreLevelBoostersDialog>();
  hand.press(ButtonUtil::ICON_TONE_PLAY);
  game.arrive();
  EXPECT_EQ(game.screenName(), ScreenNames::LEVEL_SCREEN);
  EXPECT_EQ(data.editingLevelData.num, 7);

  game.cheat("Levels");
  game.select(4);
  game.press("Edit");
  game.arrive();
  EXPECT_EQ(game.screenName(), ScreenNames::LEVEL_EDITOR);
  EXPECT_EQ(data.levelID, 4);
}

TEST_F(BrowserTest, ALevelThatCannotBeBuiltOffersOnlyRemove) {
  std::string tall;
  for (int row = 0; row < 20; ++row) tall += "<row>0,0,0,0</row>";
  // Level 1 has two colours, level 2 has 21 rows (twenty and the one from level()), and level 3
  // has a platform of type 99. The last must still offer both Play and Edit.
  game.setListText("<data>" + level(1, "colors='1,2'") + level(2, "colors='1,2,3'", tall) +
                   level(3, "colors='1,2,3'", "<platform type='99' dim='1:1'/>") + "</data>");
  game.cheat("Levels");
  for (const int num : {1, 2, 3}) {
    game.select(num);
    EXPECT_TRUE(game.shown("Remove"));
    EXPECT_EQ(game.shown("Play") && game.shown("Edit"), num == 3);
  }
}

TEST_F(BrowserTest, ALevelThatNeverComesToRestCanOnlyBeRepaired) {
  // Columns 0 to 2 are bound to colour 1, so three alike stand side by side again after each
  // refill.
  game.setListText("<data>" + level(1, "colors='1,2,3' columnColors='0:1;1:1;2:1'") + "</data>");
  game.cheat("Levels");
  game.select(1);
  EXPECT_FALSE(game.shown("Play"));
  game.press("Edit");
  game.arrive();
  EXPECT_EQ(game.screenName(), ScreenNames::LEVEL_EDITOR);
}

TEST_F(BrowserTest, AThumbnailHasTheColoursOfItsOwnLevel) {
  // The solver is one shared object. These values stand for a level handled before; drawing must
  // replace the colours and drop the column rule, as the new level has none.
  Solver::getInstance().colors = {1, 2, 3};
  Solver::getInstance().colColors = {{.col = 0, .colors = {1}}};
  LevelData blue{.colors = {4, 5, 6}, .tilesArr_LD = Solver::createEmptyArr(4, 4)};
  Thumbnail::draw(blue, 100);
  EXPECT_EQ(Solver::getInstance().colors, blue.colors);
  EXPECT_TRUE(Solver::getInstance().colColors.empty());
}

TEST_F(BrowserTest, RemovesADraftAfterAQuestion) {
  // Eleven drafts make two pages, so removing number 11 empties the second one.
  const std::string drafts = listOf(11);
  storage().write("drafts.xml", Bytes(drafts.begin(), drafts.end()));
  game.cheat("Levels");
  game.press("2");
  tick(game, "private");
  EXPECT_EQ(data.levelsData.at(0).id, 1001) << "the first page of the drafts";
  game.press("2");
  game.select(11);
  // "No" comes first: the second round begins by checking that the draft is still there.
  for (const char* answer : {"No", "Yes"}) {
    EXPECT_THAT(shownLevels(), ElementsAre(11));
    game.press("Remove");
    game.press(answer);
    game.arrive();
    game.driver.step(3);
  }
  EXPECT_EQ(shownLevels().size(), 10) << "the page before the one that is gone";
  EXPECT_FALSE(game.shown("2"));
}

TEST(RegistrationTest, AsksOnceForAName) {
  DeveloperGame game("");
  changeSetting("levelMakers", "ann ben");
  EXPECT_THAT(PersonDialog::PERSON_IDS(),
              ElementsAre("ann", "ben", "blue", "lime", "pink", "teal", "gold", "office", "production"));
  game.cheat("Levels");
  game.press("Save");
  game.press("Save");
  game.driver.step(45);
  EXPECT_TRUE(game.shown("invalid data"));
  game.driver.step(8);
  EXPECT_FALSE(game.shown("invalid data"));

  // The second tick takes the place of the first, so "production" is the name that is kept and
  // found again after the restart.
  tick(game, "office");
  tick(game, "production");
  game.press("Save");
  EXPECT_FALSE(game.screen()->lastDialog());
  game.playAgain();
  EXPECT_EQ(game.game()->data->personName, "production");
  game.cheat("New level");
  EXPECT_FALSE(game.screen()->lastDialog());
  // There is no fixture here whose TearDown would look at the errors.
  EXPECT_TRUE(game.driver.errors().empty());
}

TEST(DeveloperPicturesTest, BrowserAndCheats) {
  if (!Pictures::areWanted()) GTEST_SKIP();
  for (const auto& [width, height] : {std::pair{640, 1136}, {1536, 2048}}) {
    DeveloperGame game("", width, height);
    const auto take = [&, width = width](const std::string& name) {
      game.driver.step(40);
      Pictures::take(game.driver, name + "-" + std::to_string(width));
    };
    game.cheat("hideTips");
    take("cheats");
    game.cheat("Levels");
    tick(game, "office");
    take("registration");
    game.press("Save");
    game.press("3");
    // The number is read from the loaded page, so the test need not know which levels page 3
    // holds.
    game.select(game.game()->data->levelsData.at(1).num);
    take("browser");
    game.press("Remove");
    take("removal");
    game.cheat("TestScreen");
    take("test-screen");
  }
}

}  // namespace
