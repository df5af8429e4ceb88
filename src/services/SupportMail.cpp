/*
 * Builds a support mail from the player's problem and facts about game and device, and hands it to
 * the system's mail composer. composeAfterPicking() first lets the player choose a problem, fills
 * a copy of the request with it and then calls compose(). compose() puts subject and body together
 * and turns the outcome into a log line and, except for a saved draft, a callback.
 */
#include "services/SupportMail.h"

#include "platform/data/Json.h"
#include "platform/data/Languages.h"
#include "platform/data/Log.h"
#include "platform/data/Settings.h"
#include "platform/device/Phone.h"
#include "services/KVMobileUtils.h"
#include "services/Services.h"

namespace {

// Six line breaks after the description leave five empty lines for the player to write in, above a
// rule of 34 dashes.
constexpr std::size_t FREE_LINES = 6, RULE_LENGTH = 34;

struct Problem {
  std::string name, description;
};

// The position in this list is what the picker gives back. The first entry is only a prompt and
// must stay first, because position 0 sends no mail.
std::vector<Problem> problems() {
  return {
      {"Select your problem", SupportMail::ANY_ISSUE},
      {"Purchases",
       "Please describe the problem below. If you haven't received purchased items, please include the "
       "Transaction ID of your purchase. It's available on " +
           setting("paymentsAddress") + ".\nTransaction ID:"},
      {"Gameplay / Progress",
       "Please describe the problem below. Include the number of the level where you have the problem."},
      {"Technical problem",
       "Please describe the problem below. If possible, include a screenshot of the problem."},
  };
}

// Values without a plain text form, such as objects, are written as JSON.
std::string textOf(const Value& value) { return value.toText().value_or(writeJson(value)); }

}  // namespace

std::string SupportMail::subject() const {
  // With the game id "g1" and a picked reason this gives "Support request g1 - Purchases".
  return title + " " + textOf(services().config["gameid"]) + (reason ? " - " + *reason : "");
}

std::string SupportMail::body() const {
  std::string text =
      description + std::string(FREE_LINES, '\n') + std::string(RULE_LENGTH, '-') + "\n" + notice + "\n";
  const auto addLine = [&](const std::string& key, const std::string& value) {
    text += "\n" + key + ": " + value;
  };
  const auto tags = languages();
  addLine("Game", textOf(services().config["gameid"]));
  addLine("Game version", textOf(services().config["version"]));
  addLine("Device", KVMobileUtils::getDeviceModel().value_or("null"));
  addLine("OS", KVMobileUtils::getDeviceOS().value_or("null"));
  addLine("Language", tags.empty() ? "null" : tags.front());
  addLine("IAP", textOf(KVMobileUtils::isPayingUser()));
  if (product) addLine("Product", *product);
  // The caller's own fields follow the fixed lines, in the same "key: value" form.
  for (const auto& [key, value] : data.fields()) addLine(key, textOf(value));
  return text;
}

void SupportMail::compose() const {
  // The whole request is copied into the callback, because the player may finish the mail long
  // after the original is gone.
  phone().mail->compose(KVMobileUtils::SUPPORT_EMAIL(), subject(), body(), [*this](Mail::Outcome outcome) {
    switch (outcome) {
      case Mail::Outcome::sent:
        logStep("Mail sent!");
        return onSent();
      case Mail::Outcome::saved:
        return logStep("Mail saved.");
      case Mail::Outcome::cancelled:
        logStep("Mail canceled.");
        return onCancelled();
      case Mail::Outcome::failed:
        logLine("Failed sending mail.");
        return onFailed();
    }
  });
}

void SupportMail::composeAfterPicking() const {
  std::vector<std::string> names;
  for (const Problem& problem : problems()) names.push_back(problem.name);
  // The copy is mutable since the choice is written into it, while the original stays as it was.
  phone().alerts->pick("Send Email", names, 0, [mail = *this](int position) mutable {
    if (position == 0) KVMobileUtils::showAlert("No problem selected, no support email will be sent.", "");
    // A negative position also ends here, but without the message.
    if (position <= 0) return;
    const Problem problem = problems().at(static_cast<std::size_t>(position));
    mail.reason = problem.name;
    mail.description = problem.description;
    // This always sets a product, so a mail sent after picking has a "Product" line.
    mail.product = textOf(services().record["currentProductId"]);
    mail.compose();
  });
}
