// Every dialog around a level with real content. With PICTURES=folder the pictures are written there.
#include "app/AppLayers.h"
#include "flow/AllLevelsDone.h"
#include "flow/BoostersShopDialog.h"
#include "flow/BuyPreLevelBoosterDialog.h"
#include "flow/CompleteDialog.h"
#include "flow/DefeatDialog.h"
#include "flow/PauseDialog.h"
#include "flow/PreDefeatDialog.h"
#include "flow/PreLevelBoostersDialog.h"
#include "flow/PreLevelDialog.h"
#include "rules/player/Language.h"
#include "services/KVMobileUtils.h"
#include "support/AllServices.h"
#include "support/DialogHand.h"
#include "support/Pictures.h"
#include "support/PlayedBoard.h"
#include "support/ScriptedSocial.h"

namespace {

// Two shapes of screen are covered, about 9:16 and 3:4, each once with the services and once
// without, so that dialogs are laid out with and without the room these take.
struct Device {
  const char* name;
  int width, height, language;
  bool hasServices;  // banner, friends and mail
};
const Device DEVICES[] = {{"narrow-en", 640, 1136, Language::eng_lang, false},
                          {"narrow-de-services", 1080, 1920, Language::ger_lang, true},
                          {"wide-uk", 1536, 2048, Language::ukr_lang, false},
                          {"wide-en-services", 768, 1024, Language::eng_lang, true}};

// Returns functions and not dialogs, so that a dialog is made only when its turn comes, with the
// board, the language and the player's data already in place.
std::vector<std::pair<std::string, std::function<Ref<Dialog>()>>> dialogs() {
  const auto offer = [](int before) {
    // Copies the count, as the inner function is called long after `offer` has returned. The count
    // is set right before the dialog is made: with 0 earlier offers it is the first one, with 3
    // the fourth.
    return [before] {
      GameLocation::instance()->preDefeatCount = before;
      return make<PreDefeatDialog>();
    };
  };
  return {{"plain", [] { return make<PreLevelDialog>(20); }},
          {"boosters", [] { return make<PreLevelBoostersDialog>(20); }},
          {"start-offer", [] { return make<BuyPreLevelBoosterDialog>(TilesInfo::TILE_COLOR_KILLER); }},
          {"pause", [] { return make<PauseDialog>(); }},
          {"moves-1", offer(0)},
          {"moves-4", offer(3)},
          {"shop", [] { return make<BoostersShopDialog>(1); }},
          {"defeat", [] { return make<DefeatDialog>(); }},
          {"complete", [] { return make<CompleteDialog>(2, 128450); }},
          {"all-done", [] { return make<AllLevelsDone>(); }}};
}

// Whether a tap on its middle reaches it.
bool isReached(const Ref<TouchButton>& button) {
  const Rect box = button->getBounds(button.get());
  const auto layer = PlayedGame::game()->layers->dialog;
  // The bounds are in the button's own coordinates, so the middle is converted to those of the
  // layer, where the hit test runs.
  const Point middle =
      Node::convert({box.left + box.width / 2, box.top + box.height / 2}, button.get(), layer.get());
  // A point outside the stage cannot be tapped, even if the layer would find the button there.
  if (middle.x < 0 || middle.x > Main::stageWidth || middle.y < 0 || middle.y > Main::stageHeight)
    return false;
  // The hit may be a picture or a text inside the button, so the parents are searched as well. If
  // something else lies on top, the walk does not meet the button.
  for (const Node* hit = layer->hitTest(middle); hit; hit = hit->parent())
    if (hit == button.get()) return true;
  return false;
}

TEST(FlowGallery, EveryButtonCanBeReachedAndEveryDialogLeavesNothingBehind) {
  for (const Device& device : DEVICES) {
    PlayedBoard board(device.width, device.height);
    // Holds the function, not the game, so that `game()` asks again each time and is still right
    // after `playAgain`.
    const auto game = PlayedGame::game;
    if (device.hasServices) {
      AllServices services(board);
      const auto social = ScriptedSocial::install(board);
      // Starts the game again once the services are installed, so that it finds them from its
      // beginning. The friends are added before the connection is made.
      board.playAgain();
      social->addFriend("ann", "Ann", 30, {{20, 9100}});
      social->addFriend("bo", "Bo", 25, {{20, 4200}});
      social->connect(board.driver);
    }
    Language::current = device.language;
    // Level 20 is already done, with two stars, and one booster has run out, so the dialogs show
    // more than the state of a new player.
    game()->data->setMaxDoneLevel(25);
    game()->data->starCount(2, 20);
    game()->data->crossBombCount = 0;
    board.openLevel(20);

    for (const auto& [name, create] : dialogs()) {
      SCOPED_TRACE(name + " on " + device.name);
      const auto dialog = board.RunningGame::open(create());
      // Must come before the long wait, which would run past the stars as they appear.
      if (name == "complete") Pictures::strip(board.driver, std::string("stars-") + device.name, 12, 11);
      // Lets the dialog finish opening, since buttons that are still moving could be missed by the
      // hit test.
      board.driver.step(150);
      Pictures::take(board.driver, name + "-" + device.name);
      EXPECT_THAT(DialogHand::art(), testing::Not(testing::Contains(testing::HasSubstr("_ERROR_"))));
      for (const auto& button : all<TouchButton>(*dialog->content)) {
        // An invisible button lies under the whole dialog, so its middle may well be covered by
        // other things and is not tested.
        const bool coversStage = button->alpha() == 0;
        EXPECT_TRUE(coversStage || isReached(button)) << testing::PrintToString(artIn(button));
      }
      board.screen()->onRemoveDialog(dialog);
      // Both layers must be empty after each dialog, otherwise leftovers would cover the next one
      // and spoil its picture and its hit tests.
      EXPECT_EQ(game()->layers->dialog->childCount(), 0);
      EXPECT_EQ(game()->layers->superDialog->childCount(), 0);
    }
    // Belongs inside the loop over the devices, because the board and the errors of its driver end
    // with each round.
    for (const auto& error : board.driver.errors()) ADD_FAILURE() << error.message;
  }
}

}  // namespace
