/*
 * Checks the ways that lead out of the game: support mails, links, the rating prompt and the web
 * view. Each test calls the facade, lets the scripted phone answer in the player's place, and
 * compares what the phone was asked to compose, show or open. The expected mails are put together
 * from the three constants below, so a change of the mail's layout is mended there.
 */
#include "ServicesTest.h"

namespace {

using WaysOutTest = ServicesTest;

const std::string RULE = "\n\n\n\n\n\n----------------------------------\n";
const std::string NOTICE = "The information below will help us review your issue. Please do not delete it.";
const std::string FACTS =
    "\n\nGame: quenzel3\nGame version: 102\nDevice: Maker Model 7\nOS: Android 12\nLanguage: en\nIAP: false";

TEST_F(WaysOutTest, ASupportMailCarriesTheFactsAndTellsItsOutcome) {
  std::string told;
  const auto send = [&] {
    KV::sendSupportEmailNew(
        Value::object({{"level", 7}, {"id", nullptr}}), "Help", "Levels", "", "Keep this",
        [&] { told += "N"; }, [&] { told += "S"; }, [&] { told += "C"; }, [&] { told += "F"; });
  };
  start();
  using enum Mail::Outcome;
  for (const auto outcome : {sent, saved, cancelled, failed}) {
    send();
    all.mail->end(outcome);
  }
  all.mail->hasAccount = false;
  send();
  // Five sends leave four letters: S for sent, nothing for saved, C for cancelled, F for failed,
  // and N from the send without an account.
  EXPECT_EQ(told, "SCFN");
  EXPECT_THAT(all.mail->composed.at(0),
              FieldsAre("support@game.example", "Help quenzel3 - Levels",
                        "Please describe your issue" + RULE + "Keep this" + FACTS + "\nlevel: 7\nid: null"));
}

TEST_F(WaysOutTest, ThePickerDecidesWhatIsSent) {
  start();
  // The heading of the picker is itself entry 0, so Purchases is 1. Of these three answers only 1
  // composes a mail, and the other two together raise a single alert.
  for (const int position : {-1, 0, 1}) {
    KV::sendSupportEmail(Value::object({{"a", "b"}}));
    all.alerts->choose(position);
  }
  // With false the picker is skipped and the mail is composed at once. A plain text has no fields,
  // so nothing follows the facts in that mail.
  KV::sendSupportEmail("only a text", false);
  EXPECT_THAT(all.alerts->items,
              ElementsAre("Select your problem", "Purchases", "Gameplay / Progress", "Technical problem"));
  EXPECT_THAT(all.alerts->shown,
              ElementsAre(FieldsAre("", "No problem selected, no support email will be sent.", "OK", "")));
  EXPECT_THAT(all.mail->composed,
              ElementsAre(FieldsAre(_, "Support request quenzel3 - Purchases",
                                    EndsWith("https://store.example/payments.\nTransaction ID:" + RULE +
                                             NOTICE + FACTS + "\nProduct: null\na: b")),
                          FieldsAre(_, "Support request quenzel3",
                                    "Please describe your issue:" + RULE + NOTICE + FACTS)));
}

TEST_F(WaysOutTest, ADesktopWritesMailThroughALink) {
  // Only the opener of addresses is present here, neither mail nor picker, which is why the device
  // and the OS are null in the link.
  phone().addresses = all.addresses;
  KV::init(&program().stage(), buildConfig());
  KV::sendSupportEmail({});
  KV::openPrivacyPolicy();
  EXPECT_THAT(all.addresses->opened, IsEmpty()) << "no address is set";

  replaceSettings(ScriptedPhone::SETTINGS);
  // The value has to be percent-encoded: a bare & would end the body and make cc a field of its
  // own in the link. ä becomes its two UTF-8 bytes, C3 A4.
  KV::sendSupportEmail(Value::object({{"name", "ä&cc=x"}}));  // there is no picker to ask first
  KV::openPrivacyPolicy();
  EXPECT_THAT(
      all.addresses->opened,
      ElementsAre(
          AllOf(StartsWith("mailto:support@game.example?subject=Support%20request%20quenzel3&body="),
                HasSubstr("%0D%0ADevice%3A%20null%0D%0AOS%3A%20null"), EndsWith("name%3A%20%C3%A4%26cc%3Dx")),
          "https://game.example/privacy"));
}

TEST_F(WaysOutTest, TheRatingIsAskedForAtTheFifthTryAndEveryTenth) {
  start();
  std::vector<int> asked;
  for (int i = 1; i <= 40; ++i) {
    // The count of tries must survive the restart. If it began again here, the fifth try would
    // fall on 12 and not on 10. From 31 on the game counts as rated, so the 40th try asks nothing.
    if (i == 8) startAgain();
    all.rating->rated = i > 30;
    if (KV::tryToShowRatingDialog()) asked.push_back(i);
  }
  EXPECT_THAT(asked, ElementsAre(5, 10, 20, 30));
  EXPECT_EQ(all.rating->prompts, 4);
}

TEST_F(WaysOutTest, StoreLinksLeaveTheWebView) {
  start();
  // The host is recognised in spite of capitals and a port, and the address is passed on as
  // written.
  KV::showWebView("https://APPS.example:443/a");
  EXPECT_FALSE(all.webView->page);

  int closed = 0;
  // The store's name stands only in the path here, so the page opens inside the game.
  KV::showWebView("https://news.example/store.example", {}, [&] { ++closed; });
  EXPECT_EQ(all.webView->place, (Rect{-1, -1, 1, 1}));
  const auto leaves = [&](const char* address) {
    WebView::Navigation navigation{address};
    // The listener answers by setting cancelled on this object, so it has to be a variable that is
    // read after the emit.
    all.webView->onNavigation.emit(navigation);
    return navigation.cancelled;
  };
  // The first two have another host, once as a longer name and once behind the @; the last two are
  // not web addresses. None of them may close the page.
  for (const char* other : {"https://store.example.evil.example/", "https://store.example@evil.example/",
                            "file://store.example/a", "about:blank"})
    EXPECT_FALSE(leaves(other)) << other;
  EXPECT_TRUE(leaves("https://store.example/b"));
  EXPECT_FALSE(all.webView->page);
  EXPECT_EQ(closed, 1);
  EXPECT_THAT(all.addresses->opened, ElementsAre("https://APPS.example:443/a", "https://store.example/b"));
  EXPECT_EQ(all.analytics->count("linkClicked"), 2);
}

}  // namespace
