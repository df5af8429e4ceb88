// Draws everything of the interface as players see it, at both scale factors and in narrow and wide
// windows. With PICTURES=folder the pictures are written there, for eyes.
#include <array>
#include <cstdlib>
#include <filesystem>
#include <set>

#include "DropInDialog.h"
#include "animation/StaticMovie.h"
#include "app/AppLayers.h"
#include "cloud/VornCloud.h"
#include "framework/ImageUtil.h"
#include "rules/player/Language.h"
#include "support/RunningGame.h"
#include "ui/buttons/AnimTouchButton.h"
#include "ui/buttons/BonusButton.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/DisplObjTouchButton.h"
#include "ui/buttons/LanguageSelectButton.h"
#include "ui/buttons/MediaButton.h"
#include "ui/buttons/SoundsIndicators.h"
#include "ui/buttons/TextMeshButton.h"
#include "ui/buttons/TextShapeButton.h"
#include "ui/buttons/TwoDisplaysButton.h"
#include "ui/currency/CurrencyAddMenu.h"
#include "ui/dialogs/CantSavePopup.h"
#include "ui/dialogs/ExitGameConfirmDialog.h"
#include "ui/dialogs/FBSuccConnPopUpDialog.h"
#include "ui/dialogs/NoInternetDialog.h"
#include "ui/dialogs/YesNoInformationDialog.h"
#include "ui/faces/AddMovesButton.h"
#include "ui/faces/BatchIcon.h"
#include "ui/faces/FB_ConnectButton.h"
#include "ui/faces/FB_InviteButton.h"
#include "ui/faces/RemoveADSBtn.h"
#include "ui/frames/DialogBackRect.h"

namespace {

Ref<Node> art(const char* symbol) {
  return ImageUtil::createStaticMovie(symbol, Application::instance()->menuAnimLib, std::nullopt, true);
}

// Builds a face from the arguments and lays its content over the named back. The button is given
// the content alone; the local reference to the face ends on return.
template <class Face, class... A>
Ref<TouchButton> faced(const char* back, A... arguments) {
  const auto face = make<Face>(arguments...);
  return ButtonUtil::createDisplayObjectsButton(art(back), face->content, std::nullopt, {});
}

using Maker = std::function<Ref<Node>()>;
// Returns makers and not buttons, because drawButtons() needs three fresh ones of each kind. Texts
// are looked up when a maker runs, so they follow the language of that moment.
std::vector<Maker> buttons() {
  using B = ButtonUtil;
  const auto none = std::nullopt;
  // Fetched on the first call and then kept. Being static, it can be used in the makers without
  // being captured.
  static const auto clock = std::static_pointer_cast<Clock>(mainClock().shared_from_this());
  return {
      [=] { return B::createButton("marshmallow", "boosters1_icon", none, {}); },
      [=] { return B::createButtonTwoSide(B::BTN_TONE_GREEN, B::ICON_TONE_PLAY, none, {}); },
      [=] { return B::createButtonTwoSide(B::BTN_TONE_BLUE, B::ICON_TONE_OPTIONS, none, {}, 0xF5CE91); },
      [=] {
        return B::createButtonTwoSide(B::BTN_TONE_VIOLET, B::ICON_TONE_CLOSE, none, {}, 0xFFFFFF, true);
      },
      [=] { return B::createMediaButton(B::BTN_TONE_GREEN, B::ICON_TONE_SOUND, none, {}, 0xF5CE91); },
      [=] {
        const auto off = B::createMediaButton(B::BTN_TONE_GREEN, B::ICON_TONE_MUSIC, none, {}, 0xF5CE91);
        off->setStateEnabled(false);
        return off;
      },
      [=] {
        return B::createDisplayTextButton(art("YesBtnStatic"), Language::getText("BTN_Yes"), none, {}, 72,
                                          220);
      },
      [=] {
        return B::createDisplayTextButton(art("NoBtnStatic"), Language::getText("BTN_No"), none, {}, 72, 220,
                                          0xFFFFFF, false);
      },
      [=] {
        return B::createTextMeshButton(art("support_btn_opt_static"),
                                       Language::getText("contact_support_problem1"), none, {}, 48, false,
                                       506);
      },
      [=] { return B::createDisplObjButton(art("PreLevelBtnBg"), "boosters2_icon", none, {}); },
      [=] { return B::createAnimatedbutton("boosters_4_btnMc", "boosters_4_btnMcOff", none, {}, clock); },
      [=] {
        const auto offering = B::createBonusButton("boosters4_icon", none);
        offering->showPlusImage();
        return offering;
      },
      [=] { return B::createBonusButton("boosters4_icon", none, false); },
      [=] { return B::createLanguageBtn(Language::current, none, {}); },
      [=] {
        const auto chosen = B::createLanguageBtn(Language::current, none, {});
        chosen->setStateEnabled(true);
        return chosen;
      },
      [=] { return faced<FB_ConnectButton>("fb_btn_opt_static"); },
      [=] { return faced<FB_InviteButton>("fb_btn_opt_static"); },
      [=] { return faced<AddMovesButton>("BuyMovesBtnStatic", 9); },
      [=] { return faced<RemoveADSBtn>("RemoveAdsBtn_stat"); },
      [=] {
        return B::createTextButton("match1Back", "Save", {0, 0}, {}, 240, 100, 50);
      },
      [=] {
        return B::createForEditorButton("+", {0, 0});
      },
      [=] {
        return B::createSquareTxtButton({0, 0}, "-", {});
      },
      [=] {
        return B::createShapeButton({0, 0}, 90, 150, {});
      },
  };
}

bool holds(const Rect& outer, const Rect& inner) {
  // Edges that touch count as inside.
  return inner.left >= outer.left && inner.top >= outer.top && inner.right() <= outer.right() &&
         inner.bottom() <= outer.bottom();
}

// No text lies over another one, sticks out of the stage or a popup's frame, or is pressed together.
void expectReadable(const Container& dialog, const std::string& where) {
  // Collects the texts at every depth, since buttons and panels nest them.
  const auto texts = all<TextField>(dialog);
  // Without a popup's frame the whole stage is the limit. With several frames, the last one found
  // counts.
  Rect room{0, 0, Main::stageWidth, Main::stageHeight};
  for (const auto& frame : all<DialogBackRect>(dialog)) room = frame->getBounds(program().root().get());
  for (std::size_t i = 0; i < texts.size(); ++i) {
    // Texts hang in different containers, so all areas are measured from the root, where they can
    // be compared.
    const Rect area = texts[i]->getBounds(program().root().get());
    EXPECT_TRUE(holds(room, area)) << texts[i]->text() << ", " << where;
    // A text may be squeezed to 70 percent of its width, but no further.
    EXPECT_GE(texts[i]->scaleX(), 0.7) << texts[i]->text() << ", " << where;
    // With j below i each pair is compared once. Two areas are apart if one ends before or where
    // the other begins, on either axis: 0 to 100 and 100 to 200 do not overlap.
    for (std::size_t j = 0; j < i; ++j) {
      const Rect other = texts[j]->getBounds(program().root().get());
      const bool apart = area.left >= other.right() || other.left >= area.right() ||
                         area.top >= other.bottom() || other.top >= area.bottom();
      EXPECT_TRUE(apart || texts[i]->text() == texts[j]->text())  // a text and its shadow
          << texts[i]->text() << " and " << texts[j]->text() << ", " << where;
    }
  }
}

// Runs the whole gallery in one window size, given as width and height. The drawing methods set up
// the screen, add() gathers strips of the window in the sheet, and save() writes the sheet and
// starts a new one.
class Gallery : public testing::TestWithParam<std::pair<int, int>> {
 protected:
  // Puts the rows of the window that hold this under those that the sheet has already.
  void add(const Node& shown) {
    if (!folder) return;
    constexpr int AROUND = 20;
    // The bounds on the stage are used directly as rows of the window's picture.
    const Rect area = shown.getBounds(&program().stage());
    const Picture window = game.driver.picture();
    // An area from 5 to 300 gives the rows 0 to 320 in a window that is 1136 high: 20 rows are
    // added on both sides, then cut at the window's edges.
    const int top = std::max(0, static_cast<int>(area.top) - AROUND);
    const int bottom = std::min(window.height, static_cast<int>(area.bottom()) + AROUND);
    const auto row = [&](int y) { return window.pixels.begin() + 4l * window.width * y; };
    // Pixels are stored row by row, so appending whole rows puts them underneath. This needs
    // strips of one width, which holds because a Gallery keeps its window.
    sheet.pixels.insert(sheet.pixels.end(), row(top), row(bottom));
    sheet.width = window.width;
    sheet.height += bottom - top;
  }
  void save(const std::string& name) {
    game.driver.picture();  // it must be possible, whoever looks
    if (!folder) return;
    std::filesystem::create_directories(folder);
    // The exchange hands the sheet over and leaves a fresh one, so the next drawing does not begin
    // below this one. The width in the name keeps the window sizes apart, as in 768-buttons.png.
    writePng(std::exchange(sheet, {}),
             std::string(folder) + "/" + std::to_string(GetParam().first) + "-" + name + ".png");
  }
  // Room for so much, in design units, whatever the window.
  Ref<Container> board(double height) {
    const auto made = make<Container>();
    // Shrinks but never enlarges: a board that needs twice the height of the stage gets the scale
    // 0.5, a lower one keeps 1.
    made->setScale(std::min(1.0, Main::stageHeight / DeviceAdapt::adaptSize(height)));
    game.screen()->content->addChild(made);
    return made;
  }
  void drawButtons();
  void drawWideButtons();
  void drawDialogs();
  void drawCounter();

  // Null if the variable is not set; the checks then run all the same, and nothing is gathered or
  // written.
  const char* const folder = std::getenv("PICTURES");
  // The parameter can be read in a member's initializer, because GoogleTest sets it before it
  // constructs the fixture.
  RunningGame game{GetParam().first, GetParam().second};
  Picture sheet;
};

// Draws each kind three times side by side: untouched, pressed, and pressed while disabled. All
// buttons are placed first and pressed afterwards, so that one picture holds every state.
void Gallery::drawButtons() {
  const auto makers = buttons();
  constexpr int COLUMNS = 2, CELL_WIDTH = 256, CELL_HEIGHT = 210;
  // The number of rows is rounded up: 23 makers in two columns need (23 + 1) / 2 = 12 rows, which
  // are 2520 units.
  const auto sheetBoard = board(CELL_HEIGHT * ((makers.size() + 1) / COLUMNS));
  std::vector<Ref<Node>> pressed;
  for (std::size_t i = 0; i < makers.size(); ++i)
    for (int state = 0; state < 3; ++state) {
      const auto button = makers[i]();
      const auto place = make<Container>();
      place->addChild(button);
      sheetBoard->addChild(place);
      // Frames run before the measuring, so the button is measured as it looks by then and not as
      // it was at its creation.
      game.driver.step(30);
      // The 20 are the margin of 10 on either side, which the position below adds again on the
      // left.
      const double room = DeviceAdapt::adaptSize(CELL_WIDTH - 20);
      place->setScale(std::min(1.0, room / place->width()));
      // Measured after the scaling, because a button need not begin at its own origin. Subtracting
      // left and top brings the visible corner to the cell's corner: with left at -50 and a target
      // of 10, the place goes to 60.
      const Rect bounds = place->getBounds(sheetBoard.get());
      // Each kind takes three cells in a row, one for each state. Maker 3 in state 1 lands in
      // column 3 % 2 * 3 + 1 = 4 of row 1.
      const int column = static_cast<int>(i % COLUMNS) * 3 + state, row = static_cast<int>(i) / COLUMNS;
      place->setPosition(DeviceAdapt::adaptSize(column * CELL_WIDTH + 10) - bounds.left,
                         DeviceAdapt::adaptSize(row * CELL_HEIGHT + 10) - bounds.top);
      // Disabled before the finger comes down, so the picture shows whether such a button still
      // reacts.
      if (const auto touch = std::dynamic_pointer_cast<TouchButton>(button); touch && state == 2)
        touch->setIsEnabled(false);
      // State 0 is left out and stays untouched for comparison.
      if (state > 0) pressed.push_back(button);
    }
  for (std::size_t i = 0; i < pressed.size(); ++i) {
    const Rect area = pressed[i]->getBounds(&program().stage());
    // The index serves as the number of the finger, so all fingers stay down together and each can
    // be lifted by itself later.
    game.driver.down(area.left + area.width / 2, area.top + area.height / 2, static_cast<int>(i));
  }
  // Gives the buttons a few frames to take on their pressed look.
  game.driver.step(4);
  add(*game.screen()->content);
  save("buttons");
  // The fingers are lifted after the picture, so none is still down when the next drawing starts.
  for (std::size_t i = 0; i < pressed.size(); ++i) game.driver.up(static_cast<int>(i));
}

// Draws the buttons with longer texts in every language and checks that each text stays on its
// button and clear of the others.
void Gallery::drawWideButtons() {
  const auto client = VornCloud::instance();
  const std::vector<Maker> wide = {
      [] { return faced<FB_ConnectButton>("fb_btn_opt_static"); },
      [=] {
        // This maker runs once for each language, but the reward is asked for only as long as it
        // has not been received.
        if (!client->isGettedFbReward()) client->tryAddFBReward();
        return faced<FB_ConnectButton>("fb_btn_prdef_stat");
      },
      [] { return faced<FB_InviteButton>("fb_btn_opt_static"); },
      [] { return faced<AddMovesButton>("BuyMovesBtnStatic", 9); },
      [] { return faced<RemoveADSBtn>("RemoveAdsBtn_stat"); },
      [] {
        return ButtonUtil::createTextMeshButton(art("support_btn_opt_static"),
                                                Language::getText("contact_support_problem1"), std::nullopt,
                                                {}, 48, false, 506);
      },
      [] {
        return ButtonUtil::createDisplayTextButton(art("OkBtnStatic"), Language::getText("BTN_OK"),
                                                   std::nullopt, {}, 72, 220);
      },
  };
  constexpr int WIDTH = 760, HEIGHT = 180;
  // A kind at a time: the first is that of a player without the reward, which the second one brings.
  std::array<Ref<Container>, (LANGUAGE_COUNT + 1) / 2> pages;
  for (auto& page : pages) page = make<Container>();
  for (std::size_t row = 0; row < wide.size(); ++row)
    for (Language::current = 0; Language::current < LANGUAGE_COUNT; ++Language::current) {
      // The loop counts with Language::current itself, so the maker finds its texts in the
      // language of this round.
      const auto button = std::dynamic_pointer_cast<Container>(wide[row]());
      button->setPosition(DeviceAdapt::adaptSize(Language::current % 2 * WIDTH + 40),
                          DeviceAdapt::adaptSize(static_cast<double>(row) * HEIGHT + 40));
      // Two languages share a page: 4 and 5 both go to page 2, at 40 and 800 units from the left.
      // The number of pages is rounded up, so with an odd count the last language has a page to
      // itself.
      pages[Language::current / 2]->addChild(button);
      // The first child is taken as the back. It and the texts are measured in the button's own
      // coordinates, so the button's place on the page does not matter.
      const Rect back = button->childAt(0)->getBounds(button.get());
      for (const auto& text : all<TextField>(*button)) {
        EXPECT_TRUE(holds(back, text->getBounds(button.get()))) << text->text() << " juts out of its button";
      }
    }
  // The loops leave Language::current at LANGUAGE_COUNT, which is no language, so it has to be set
  // back before another text is looked up.
  Language::current = Language::eng_lang;
  // The pages use the same places, so each is on the screen alone while it is checked and drawn,
  // and is disposed of before the next.
  for (const auto& page : pages) {
    game.screen()->content->addChild(page);
    expectReadable(*page, "wide buttons");
    add(*page);
    page->dispose();
  }
  save("wide");
}

// Draws the currency counter during a gain and a loss, together with a reward icon and the
// switches for music and sound, one of them off.
void Gallery::drawCounter() {
  const auto app = Application::instance();
  const auto counter = make<CurrencyAddMenu>();
  counter->content->setPosition(DeviceAdapt::adaptSize(CurrencyAddMenu::PLACE.x),
                                DeviceAdapt::adaptSize(CurrencyAddMenu::PLACE.y));
  app->layers->superDialog->addChild(counter->content);
  // The application has to know the counter while it is in use; this is undone at the end.
  app->currencyCount = counter;
  const auto reward = make<BatchIcon>(0, 18);
  reward->content->setPosition(Main::stageWidth / 2, Main::stageHeight / 2);
  game.screen()->content->addChild(reward->content);
  const auto switches = make<SoundsIndicators>(game.screen()->content, Point{400, 300}, Point{800, 300});
  switches->musicBtn->setStateEnabled(false);

  // The diamonds start at the reward, so its origin is converted to the stage, and this is done
  // before the change that sends them off.
  app->pointStartCoins = reward->content->localToStage({});
  counter->setNewCurrencyVal(12345, 18);
  // The steps add up, so the pictures are taken 34, 58 and 118 frames after the change.
  for (const int frames : {34, 24, 60}) {  // diamonds fly, have landed, are counted
    game.driver.step(frames);
    add(*counter->content);
  }
  counter->setNewCurrencyVal(300, -19);
  game.driver.step(15);
  add(*game.screen()->content);
  save("counter");
  // The application lets go of the counter first, so that it never points to a destroyed one.
  app->currencyCount = nullptr;
  counter->destroy();
}

// Opens every dialog in every language and checks that its texts can be read.
void Gallery::drawDialogs() {
  // Holds makers, because a dialog has to be built after its language was set; the texts passed to
  // a constructor are looked up at that moment too.
  const std::pair<const char*, std::function<Ref<Dialog>()>> dialogs[] = {
      {"exit", [] { return make<ExitGameConfirmDialog>(); }},
      {"cantsave", [] { return make<CantSavePopup>(); }},
      {"nointernet", [] { return make<NoInternetDialog>(); }},
      {"connected", [] { return make<FBSuccConnPopUpDialog>(); }},
      {"clear",
       [] {
         return make<YesNoInformationDialog>(Language::getText("TITLE_Warning"),
                                             Language::getText("TXT_ClearAllData"));
       }},
      {"dropin", [] { return make<DropInDialog>(); }},
  };
  // All languages are checked, but only these three are added to the sheet.
  const std::set drawn = {Language::eng_lang, Language::ukr_lang, Language::ger_lang};
  for (int language = 0; language < LANGUAGE_COUNT; ++language) {
    Language::current = language;
    for (const auto& [name, maker] : dialogs) {
      const auto dialog = game.open(maker());
      // Long enough for the dialogs to stand complete. DropInDialog, for one, has no title or
      // buttons until its appearance has ended.
      game.driver.step(120);
      expectReadable(*dialog->content, std::string(name) + " in language " + std::to_string(language));
      // Child 0 is the cover over the screen, so child 1 is drawn, the popup itself.
      if (drawn.contains(language)) add(*dialog->content->childAt(1));
      // The new screen takes the dialog away, so the next one is checked and drawn without it.
      game.clear();
    }
  }
  save("dialogs");
}

// One game runs through all four drawings, with an empty screen before each. Errors and missing
// textures are looked at once, at the end, and so cover everything that was drawn.
TEST_P(Gallery, EverythingIsReadable) {
  drawButtons();
  game.clear();
  drawWideButtons();
  game.clear();
  drawCounter();
  game.clear();
  drawDialogs();
  EXPECT_TRUE(game.driver.errors().empty());
  EXPECT_EQ(game.driver.counters().missingTextures, 0);
}

// The widths have to differ, since the names of the pictures contain the width but not the height.
INSTANTIATE_TEST_SUITE_P(Sizes, Gallery,
                         testing::Values(std::pair{768, 1024}, std::pair{640, 1136}, std::pair{1600, 2160},
                                         std::pair{1080, 1920}));

}  // namespace
