/*
 * Lives through a list of steps on two phones with three accounts and checks the game against the
 * ledger. live() carries out one deed after another; deeds act on the game and on the ledger, and
 * a mismatch in wrong_ ends the run. rest() brings the phone and the backend to a standstill, then
 * compares the screen and the rows with the ledger. phone_ says whose files, login and ledger
 * entry are in use, so it may change only between leave() and begin().
 */
#include "Life.h"

#include "CloudTest.h"
#include "cloud/dialogs/FacebookDialog.h"
#include "cloud/social/FacebookConManager.h"
#include "flow/parts/DiamondPurchase.h"
#include "map/MainMenu.h"
#include "shop/packs/GoodsPack.h"
#include "ui/buttons/TouchButton.h"

namespace {

constexpr const char* BACKEND = "Quenzel_backend";  // its record
// takeOtherPhone() counts on there being two phones, as it switches with 1 - phone_.
constexpr int PHONES = 2, ACCOUNTS = 3;
constexpr const char* LEFT_CONNECTED = " killed while connected";
constexpr int QUIET = 90;  // frames; a reward is paid while its dialog opens

Ref<VornCloud> cloud() { return VornCloud::instance(); }
std::string nameOf(int account) { return std::string(1, static_cast<char>('A' + account)); }
std::string ownerOfRow() { return Rows::text(TestBackend::player(), "fbId"); }

}  // namespace

// Each text opens a line of the story and the deed adds its own words after the weather, as in
// "wins (bad line) 5". The size must match the entries: a missing one would be a null method.
const std::array<Life::Deed, 14> Life::DEEDS = {{{"wins", &Life::winLevel, 12},
                                                 {"wins many", &Life::winManyLevels, 1},
                                                 {"takes a pack", &Life::takePack, 8},
                                                 {"gets a bonus", &Life::getBonus, 4},
                                                 {"spends", &Life::spend, 8},
                                                 {"logs in", &Life::login, 12},
                                                 {"logs out", &Life::logout, 8},
                                                 {"reinstalls", &Life::reinstall, 4},
                                                 {"takes the other phone", &Life::takeOtherPhone, 4},
                                                 {"is killed", &Life::beKilled, 4},
                                                 {"closes the window", &Life::closeWindow, 4},
                                                 {"starts without a network", &Life::startAlone, 2},
                                                 {"looks away", &Life::lookAway, 3},
                                                 {"waits", &Life::wait, 3}}};

Life::Life() {
  ledger_.phones.resize(PHONES);
  ledger_.accounts.resize(ACCOUNTS);
  logins_.resize(PHONES);
  driver.http().reply = [this](const HttpRequest& request) { return line_(request); };
  // The phones share files_ and are told apart by the prefix. What a phone keeps over a restart is
  // its files and its login, so both are put back here; the social network object is new each
  // time.
  beforeStart = [this] {
    storage().open(storage().folder(), std::make_unique<MemoryDisk>(files_, prefix(), BACKEND));
    replaceSettings(std::string("cloudAppId = quenzel\ncloudAddress = ") + BadLine::ADDRESS);
    phone().advertising = make<KnownAdvertisingId>(prefix());
    phone().social = social_ = make<ScriptedSocial>();
    social_->userId = logins_[phone_];
    social_->hasLogin = !logins_[phone_].empty();
  };
}

std::string Life::live(const std::vector<Step>& steps) {
  constexpr std::array WEATHER = {"", " (bad line)", " (no line)"};
  begin();
  for (const auto& [deed, day, luck] : steps) {
    line_.day = day;
    // Seeding anew for each step makes the line's luck depend on that step alone, not on how many
    // requests came before.
    line_.dice.seed(luck);
    story_ << "  " << deed->name << WEATHER[day];
    (this->*deed->act)(luck);
    story_ << '\n';
    if (!wrong_.empty()) return wrong_;
    driver.step(luck / 3 % 30);
  }
  rest();
  for (int account = 0; account < ACCOUNTS && wrong_.empty(); ++account)
    if (ledger_.accounts[account]) visit(account);
  return wrong_;
}

// --- the game on a phone

void Life::begin() {
  play();
  if (!std::dynamic_pointer_cast<MainMenu>(screen())) changeTo(make<MainMenu>());
}

void Life::leave() {
  program().quit();
  program().run();
  kill();
}

// What the process does from here on leaves no trace.
void Life::kill() {
  // The login has to be noted while social_ is still this run's; beforeStart replaces it.
  logins_[phone_] = social_->hasLogin ? social_->userId : "";
  line_.breakOff();
  storage().open(storage().folder(), std::make_unique<MemoryDisk>(lost_, "", BACKEND));
  quit();
}

void Life::beKilled(unsigned) { kill(), begin(); }
void Life::closeWindow(unsigned) { leave(), begin(); }
void Life::wait(unsigned luck) { driver.step(luck % 200); }

void Life::lookAway(unsigned luck) {
  driver.deactivate();
  driver.wait(luck % 4);
  // One time in three the game is killed in the background: luck 14 gives 14 / 4 % 3 = 0.
  if (luck / 4 % 3 == 0) return beKilled(luck);
  driver.activate();
}

void Life::startAlone(unsigned) {
  // Rest first, so the phone has all there is. Without a line it then has to show the same from
  // its own files, and the backend is left out of the comparison.
  rest();
  if (!wrong_.empty()) return;
  kill();
  line_.day = BadLine::cut;
  begin();
  compareScreen();
}

void Life::reinstall(unsigned) {
  rest();
  if (!wrong_.empty()) return;
  leave();
  std::erase_if(files_, [this](const auto& file) { return file.first.starts_with(prefix()); });
  logins_[phone_].clear();
  begin();
  sync();
  // Another phone may have taken the old row along to its account. If the row found now has no
  // owner, the phone is a new player; otherwise it has come back to the one it had.
  if (owner().isRowTaken && ownerOfRow().empty()) ledger_.beginAnew(phone_);
  owner().account.reset();
  owner().isRowTaken = false;
  compare();
}

void Life::takeOtherPhone(unsigned) {
  rest();
  if (!wrong_.empty()) return;
  leave();
  phone_ = 1 - phone_;
  story_ << ", " << phone_;
  begin();
}

// --- what is earned and spent

void Life::winLevel(unsigned luck) {
  const int next = game()->data->maxDoneLevel() + 1;
  // Three times in four the next level, otherwise one from 1 to next. Luck 8 with next 5 replays
  // level 1 + 2 % 5 = 3, for 2 stars and 108 points.
  win(luck % 4 ? next : 1 + luck / 4 % next,
      {1 + static_cast<int>(luck / 7 % 3), 100 + static_cast<int>(luck % 900)});
}

// More than the backend takes in one request.
void Life::winManyLevels(unsigned) {
  for (int i = 0; i < 60; ++i) win(game()->data->maxDoneLevel() + 1, {1, 100 + i});
}

// As the end of a level records it.
void Life::win(int level, Result result) {
  if (level > AppData::LEVEL_COUNT) return;
  story_ << ' ' << level;
  player().win(level, result);
  const auto& data = game()->data;
  data->levelNum = level;
  data->setMaxDoneLevelSafe(level);
  data->setScoreCount(result.score);
  data->starCount(result.stars, level);
  cloud()->logVictory({.levelNum = level, .maxDoneLevel = data->maxDoneLevel()});
  data->write();
}

void Life::takePack(unsigned luck) {
  const char* const pack = luck % 2 ? DiamondItemData::PACK_1_DEF : DiamondItemData::PACK_3_DEF;
  const int count = DiamondItemData::getObjectData(pack)->diamonds();
  story_ << " of " << count;
  player().addBought(count);
  game()->itemPurchased(pack);
}

void Life::getBonus(unsigned luck) {
  const int count = 1 + luck % 9;
  story_ << " of " << count;
  player().addFree(count);
  cloud()->addDiamondsToUser(count);
}

void Life::spend(unsigned luck) {
  const int price = 5 + luck % 70;
  bool hasEnded = false;
  const Callback refused = [&] {
    hasEnded = true;
    story_ << " nothing";
  };
  const Callback paid = [&] {
    hasEnded = true;
    // The purses are read at the moment of payment and the ledger is asked whether its rules lead
    // there. A refusal leaves the ledger alone.
    const auto [free, bought] = cloud()->state().purses;
    story_ << ' ' << price;
    if (!player().spend(price, free, bought))
      wrong_ = "it left " + std::to_string(free) + " free and " + std::to_string(bought) + " bought diamonds";
  };
  const auto purchase = make<DiamondPurchase>(DiamondPurchase::Order{.price = price,
                                                                     .reason = "continue:preDefeatDialog",
                                                                     .wait = 7,
                                                                     .onPaid = paid,
                                                                     .onTooFew = refused,
                                                                     .onFailed = refused});
  purchase->start();
  driver.until([&] { return hasEnded; });
  // The wait may have run out; the callbacks refer to variables of this method, so the purchase
  // must not outlive it.
  purchase->destroy();
}

// --- accounts

// How a login or logout ended; the game may be killed meanwhile, or just after.
std::string Life::statusOf(const std::function<void()>& action, unsigned luck) {
  constexpr int LONGEST = 1200, MOMENTS = 200;  // frames
  std::string status;
  const Callback note = [&](Object*, const std::string& told) { status = told; };
  game()->facebookMan->EVENT_UPDATE.addListener(note);
  action();
  // When the game is to be killed, the wait is cut to under 200 frames and up to 199 more follow,
  // so the end can fall before or after the result. Luck 30 allows 10 frames, then steps 6 more.
  const bool isKilled = luck % 3 == 0;
  driver.until([&] { return !status.empty(); }, isKilled ? luck / 3 % MOMENTS : LONGEST);
  game()->facebookMan->EVENT_UPDATE.removeListener(note);
  if (!isKilled) return status;
  driver.step(luck / 5 % MOMENTS);
  status += cloud()->isFacebookConnected() ? LEFT_CONNECTED : " killed";
  beKilled(luck);
  return status;
}

// luck % 3 already decides about the kill in statusOf(), so the account is drawn from luck / 3.
void Life::login(unsigned luck) { loginTo(luck / 3 % ACCOUNTS, luck); }

void Life::loginTo(int account, unsigned luck) {
  if (cloud()->isFacebookConnected()) return;
  changeTo(make<MainMenu>());
  social_->userId = nameOf(account);
  auto offer = screen()->getDialog<FacebookDialog>();
  if (!offer) screen()->addDialog(offer = make<FacebookDialog>());
  driver.until([&] { return offer->isAllEnabled(); });
  driver.step(QUIET);
  const std::string status = statusOf([&] { driver.tap(*offer->connectButton); }, luck);
  story_ << " to " << nameOf(account) << ": " << status;

  sync();
  if (!status.starts_with("FB_Success")) {  // a later start finishes what was begun
    leave();
    begin();
    sync();
  }
  const bool isConnected = cloud()->isFacebookConnected();
  // The row can belong to the account though the phone is not connected. The ledger then joins the
  // two but keeps the reward due.
  if (isConnected || ownerOfRow() == nameOf(account)) ledger_.login(phone_, account, isConnected);
  story_ << (isConnected ? ", connected" : ", not connected");
  compare();
  // Added after compare(), which sets wrong_ anew.
  if (!isConnected && status.ends_with(LEFT_CONNECTED)) wrong_ += "the login was given up";
}

void Life::logout(unsigned luck) {
  if (!cloud()->isFacebookConnected()) return;
  story_ << ": " << statusOf([&] { game()->facebookMan->onConfirmLogOut(); }, luck);
  if (!cloud()->isFacebookConnected()) ledger_.logout(phone_);
  rest();
}

// From a phone that is new to the game.
void Life::visit(int account) {
  leave();
  // The new index is one past the last phone, so the ledger's phones and logins_ have to grow
  // together. A luck of 1 below keeps the login from being killed.
  phone_ = static_cast<int>(ledger_.phones.size());
  ledger_.phones.emplace_back();
  logins_.emplace_back();
  begin();
  story_ << "  at the end, logs in on a new phone";
  loginTo(account, 1);
  story_ << '\n';
}

// --- the comparison

void Life::settle() {
  const auto& requests = driver.http().requests;
  // sent starts at the largest value, so at least one round is stepped. It ends once QUIET frames
  // have brought no new request and the line is idle.
  for (std::size_t sent = -1; sent != requests.size() || !line_.isIdle(); driver.step(QUIET))
    sent = requests.size();
}

void Life::sync() {
  line_.day = BadLine::good;
  settle();
  cloud()->startSync();
  settle();
}

void Life::rest() {
  sync();
  compare();
}

void Life::compare() {
  compareScreen();
  // The screen comes first: its settle() leaves the ledger with the phone's exact amounts, so the
  // backend has to hold the same ones.
  if (wrong_.empty()) compareBackend();
  for (const auto& error : driver.errors()) wrong_ += "an error: " + error.message;
}

void Life::compareScreen() {
  const AppData& data = *game()->data;
  Results seen;
  for (int level = 1; level <= AppData::LEVEL_COUNT; ++level)
    if (data.getScore(level) > 0 || data.getStarCount(level) > 0)
      seen[level] = {data.getStarCount(level), data.getScore(level)};
  const auto [free, bought] = cloud()->state().purses;
  wrong_ = player().settle({data.maxDoneLevel(), seen, free, bought});
  if (!wrong_.empty()) wrong_ = "on the phone: " + wrong_;
}

void Life::compareBackend() {
  const Value row = TestBackend::player();
  Results stored;
  for (const Value& result :
       TestBackend::rows("LevelData", Value::object({{"playerId", Rows::pointer(Rows::id(row))}}))) {
    // Rows count levels from 0: levelNum 4 is level 5.
    const int level = result["levelNum"].toInt() + 1;
    if (stored.contains(level)) wrong_ = "level " + std::to_string(level) + " has two rows; ";
    stored[level] = {result["stars"].toInt(), result["scores"].toInt()};
  }
  // Appended, or the note about two rows would be lost.
  wrong_ += player().settle(
      {row["maxDoneLevel"].toInt(), stored, row["diamonds"].toInt(), row["realDiamond"].toInt()});
  if (owner().account && ownerOfRow() != nameOf(*owner().account)) wrong_ += "the row is not the account's; ";
  if (!wrong_.empty()) wrong_ = "on the backend: " + wrong_;
}
