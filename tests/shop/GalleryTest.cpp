// Every dialog of the shop with real content. With PICTURES=folder the pictures are written there.
#include "Shopper.h"
#include "shop/offers/AwesomeDealDialog.h"
#include "shop/offers/SpecialOffersDialog.h"
#include "shop/packs/CheaterDialog.h"
#include "shop/packs/DiamondsDialog.h"
#include "shop/packs/NoAdsDialog.h"
#include "shop/packs/PackScrollContainer.h"
#include "shop/rewards/BatchDialog.h"
#include "shop/rewards/InviteRewardDialog.h"
#include "shop/rewards/SmartDayliBonusDialog.h"
#include "shop/settings/LanguageChangeDialog.h"
#include "shop/settings/PushNotificationsDialog.h"
#include "shop/settings/SettingsDialog.h"
#include "shop/settings/SupportPopupDialog.h"
#include "shop/settings/UpdateGameDialog.h"
#include "support/Pictures.h"

namespace {

// The level is set when the dialog is made, not when the list is built; otherwise the last entry's
// level would hold for them all. The arguments are captured by value because the call comes after
// at() has returned.
template <class D, class... A>
std::function<Ref<Dialog>()> at(int level, A... arguments) {
  return [=] {
    Shopper::saved()->setMaxDoneLevel(level);
    return make<D>(arguments...);
  };
}

std::vector<std::pair<std::string, std::function<Ref<Dialog>()>>> dialogs() {
  const auto daily = [](int day) {
    return [day] {
      // No level is set here, so these dialogs keep the one left by the entry before them.
      Shopper::saved()->smartDailyBonusIndex = day;
      return make<SmartDayliBonusDialog>();
    };
  };
  const InviteReward three{
      parseJson(R"([{"name": "Maximiliane Rose", "maxDoneLevel": 119}, {"name": "Ann"}, {"name": "Bo"}])"),
      54};
  // The data of the deal and the sale are read and dereferenced while this list is built, so
  // Shopper::offer must have run before dialogs() is called.
  return {
      {"shop", at<DiamondsDialog>(19, true)},
      {"shop-cards", at<DiamondsDialog>(20)},
      {"offers-2", at<SpecialOffersDialog>(19)},
      {"offers-4", at<SpecialOffersDialog>(20)},
      {"deal", at<AwesomeDealDialog>(20, *KVMobileUtils::getIAPDealData())},
      {"push-sale", at<AwesomeDealDialog>(20, *KVMobileUtils::getPushSaleData())},
      {"daily-4", daily(4)},
      {"daily-7", daily(7)},
      {"bonus", at<BatchDialog>(20, "qz7_itm_PainterBoost", 2, Language::getText(Language::FREE_BONUS_DESC))},
      {"invited", at<InviteRewardDialog>(20, three)},
      {"settings", at<SettingsDialog>(20)},
      {"languages", at<LanguageChangeDialog>(20)},
      {"support", at<SupportPopupDialog>(20)},
      {"locked", at<CheaterDialog>(20)},
      {"reminders", at<PushNotificationsDialog>(20)},
      {"update", at<UpdateGameDialog>(20, 105)},
      {"no-ads", at<NoAdsDialog>(20)}};
}

// No text is missing, pressed together, or beside the stage; what scrolls may be.
void expectReadable(const Dialog& dialog) {
  EXPECT_THAT(textsIn(dialog.content), Not(Contains(HasSubstr("_ERROR_"))));
  // Only the first scroll area counts below: its texts may lie beside the stage, while those of a
  // second one would have to fit.
  const auto lists = all<ScrollArea>(*dialog.content);
  for (const auto& text : all<TextField>(*dialog.content)) {
    // A narrow scale means a text squeezed to fit its place. This check comes before the exemption
    // for lists, so it holds for scrolled texts too.
    EXPECT_GE(text->scaleX(), 0.6) << text->text();
    if (!lists.empty() && std::ranges::count(all<TextField>(*lists[0]->content()), text)) continue;
    // Measured in the dialog's content and compared with the stage, which fits only while both
    // share origin and scale.
    const Rect area = text->getBounds(dialog.content.get());
    EXPECT_TRUE(area.left >= 0 && area.top >= 0 && area.right() <= Main::stageWidth &&
                area.bottom() <= Main::stageHeight)
        << text->text();
  }
}

Ref<Dialog> show(Shopper& player, const Ref<Dialog>& dialog, const std::string& picture) {
  SCOPED_TRACE(picture);
  player.screen()->addDialog(dialog);
  // Lets the opening movement end, so that the picture and the measured bounds show the dialog at
  // rest.
  player.driver.step(170);
  Pictures::take(player.driver, picture);
  expectReadable(*dialog);
  return dialog;
}

TEST(ShopGallery, EveryDialogIsReadableAndSpeaksOfAdsOnlyWhereThereAreSome) {
  const struct {
    const char* name;
    int width, height;
    Shopper::Services services;
  } devices[] = {{"narrow-none", 640, 1136, Shopper::none},
                 {"narrow-all", 1080, 1920, Shopper::every},
                 {"wide-none", 1536, 2048, Shopper::none},
                 {"wide-all", 768, 1024, Shopper::every}};
  for (const auto& device : devices) {
    // A fresh player for each device, since the size and the services are fixed when it is built.
    Shopper player(device.services, 20, device.width, device.height);
    player.offer(90, 3);
    for (const auto& [name, create] : dialogs()) {
      if (name == "no-ads" && device.services == Shopper::none) continue;  // only an ad opens it
      const auto dialog = show(player, create(), std::string(device.name) + "-" + name);
      if (device.services == Shopper::none) {
        const auto texts = textsIn(dialog->content);
        // The pattern asks for a space or a line break in front, so that a word such as "loads"
        // does not count as ads.
        EXPECT_THAT(texts, Not(Contains(ContainsRegex("[ \n][Aa]ds")))) << name;
        // Value() turns a match into true or false. Comparing the two demands that prices and the
        // note that nothing is charged appear together or not at all.
        EXPECT_EQ(testing::Value(texts, Contains(HasSubstr("$"))),
                  testing::Value(texts, Contains(HasSubstr("nothing is charged"))))
            << name;
      }
      // Takes the dialog away, so that the next picture shows its own alone.
      player.clear();
    }
  }
}

TEST(ShopGallery, SettingsAndCardsAreReadableInEveryLanguage) {
  for (const auto services : {Shopper::every, Shopper::none}) {
    Shopper player(services, 20);
    player.offer(90, 3);
    for (int language = 0; language < LANGUAGE_COUNT; ++language) {
      const std::string name =
          std::string(services == Shopper::every ? "all-" : "none-") + std::to_string(language);
      // Set before the dialogs are made, so that they are built and measured in this language.
      Language::current = language;
      show(player, make<SettingsDialog>(), "language-settings-" + name);
      player.clear();
      const auto offers = show(player, make<SpecialOffersDialog>(), "language-timed-" + name);
      const auto list = all<PackScrollContainer>(*offers->content).at(0);
      // The later cards lie beyond the edge at first. Their scale was already checked in show(),
      // so the scrolled view is only photographed.
      list->setHorizontalScrollPosition(list->highestHorizontal());
      Pictures::take(player.driver, "language-items-" + name);
      player.clear();
    }
  }
}

}  // namespace
