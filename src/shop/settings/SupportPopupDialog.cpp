/*
 * Lets the player pick a kind of problem and hands a prepared mail to KVMobileUtils. The index of
 * the pressed button selects an entry of PROBLEMS, from which the subject and the description are
 * made, and the player's data is added. The popup closes right after that, so the outcome is told
 * by separate dialogs that do not depend on it.
 */
#include "shop/settings/SupportPopupDialog.h"

#include "app/Main.h"
#include "app/screens/Screen.h"
#include "cloud/VornCloud.h"
#include "platform/data/Settings.h"
#include "rules/player/AppData.h"
#include "rules/player/Language.h"
#include "services/KVMobileUtils.h"
#include "shop/ArtButton.h"
#include "ui/dialogs/OkInformationDialog.h"

namespace {

// Design units.
constexpr Point TITLE{380, 110}, CLOSE_PLACE{670, -20}, FIRST_PROBLEM{106, 270};
constexpr int TITLE_SIZE = 58, TITLE_WIDTH = 660, PROBLEM_STEP = 175;
constexpr Colour TITLE_COLOUR = 0xA59378;
constexpr ArtButton PROBLEM_BUTTON{"support_btn_opt_static", 48, 506};
constexpr double PROBLEM_SCALE = 0.855;

struct Problem {
  const char* name;         // text key
  const char* tag;          // the support reads English
  const char* description;  // text key
};
constexpr std::array<Problem, 3> PROBLEMS = {
    {{Language::CON_SUP_PROB_1, " (Purchases)", Language::SUP_MAIL_DESCR1},
     {Language::CON_SUP_PROB_2, " (Gameplay)", Language::SUP_MAIL_DESCR3},
     {Language::CON_SUP_PROB_3, " (Technical)", Language::SUP_MAIL_DESCR4}}};
// The index of the purchases entry in PROBLEMS; it must be changed along with the order there.
constexpr int PURCHASES = 0;

// Purchases have their own text on iOS, and on Android if a payments address is set, which is then
// written into the text. Everything else takes the description from the table, including purchases
// on Android without an address; problem 2, for example, gives SUP_MAIL_DESCR4.
std::string descriptionOf(int problem) {
  const std::string payments = setting("paymentsAddress");
  if (problem == PURCHASES && Main::isIOS) return Language::getText(Language::SUP_MAIL_DESCR2_IOS);
  if (problem == PURCHASES && Main::isAndroid && !payments.empty())
    return Language::getText(Language::SUP_MAIL_DESCR2_ANDR) + " " + payments + ".\nGoogle Order Number:";
  return Language::getText(PROBLEMS.at(problem).description);
}

// What became of the mail is told on whatever screen is shown by then.
Callback notice(const char* title, const char* text) {
  // Copies the two key pointers and nothing of the popup, which may be gone when this runs. The
  // keys are translated only then, in the language current at that time. Without a screen the
  // notice is dropped.
  return [=] {
    if (const auto screen = Controller::currentScreen())
      screen->addDialog(make<OkInformationDialog>(Language::getText(title), Language::getText(text)));
  };
}

}  // namespace

void SupportPopupDialog::createDialog(const std::string&, bool) {
  createBack("support_back_static");
  addText(TITLE, Language::getText(Language::CONTACT_SUPPORT_TITLE), TITLE_SIZE, TITLE_WIDTH, TITLE_COLOUR);
  addCloseButton(bind(this, &SupportPopupDialog::onClose), CLOSE_PLACE)->setVisible(true);
  for (int id = 0; id < std::ssize(PROBLEMS); ++id) {
    // The buttons stand below each other: the third, with id 2, is at 270 + 2 * 175 = 620.
    const auto button = PROBLEM_BUTTON.create(Language::getText(PROBLEMS[id].name),
                                              {FIRST_PROBLEM.x, FIRST_PROBLEM.y + id * PROBLEM_STEP},
                                              PROBLEM_SCALE, bind(this, &SupportPopupDialog::onProblem));
    // The id travels with the button and comes back as the argument of onProblem().
    button->toSendObject = id;
    panel_->addChild(button);
  }
}

void SupportPopupDialog::onProblem(const Value& id) {
  if (!isAllEnabled()) return;
  // Input is not enabled again, as the popup closes below; a second tap cannot send another mail.
  setIsAllEnabled(false);
  const Problem& problem = PROBLEMS.at(id.toInt());
  const auto data = appData();
  // The subject joins the translated name with the English tag. A player without an id is sent as
  // an empty string. On Android the second callback is empty, so no success is announced there.
  KVMobileUtils::sendSupportEmailNew(
      Value::object({{"Player ID", cloud()->playerId().value_or("")},
                     {"Level", data->levelNum},
                     {"isCheap:", data->isCheapIAP},
                     {"MaxDoneLevel", data->maxDoneLevel()}}),
      Language::getText(Language::SUP_MAIL_TITLE), Language::getText(problem.name) + problem.tag,
      descriptionOf(id.toInt()), Language::getText(Language::SUP_MAIL_NOT_DEL),
      notice(Language::TITLE_Warning, Language::CONTACT_SUPPORT),
      Main::isAndroid ? Callback() : notice(Language::TITLE_CONGRATS, Language::CONTACT_SUPPORT_SUCCESS),
      notice(Language::CONTACT_SUP_CANCEL_TITLE, Language::CONTACT_SUPPORT_CANCEL),
      notice(Language::TITLE_Warning, Language::SUP_MAIL_FAILD));
  startDestroy();
}
