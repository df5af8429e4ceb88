#pragma once
#include <array>
#include <sstream>

#include "Ledger.h"
#include "support/BadLine.h"
#include "support/MemoryDisk.h"
#include "support/PlayedGame.h"

class ScriptedSocial;

// A player with two phones, three social accounts and one backend, who plays the whole game. What he has
// earned is written down beside it, and compared whenever the network is back and a sync has settled.
//
// The phones play one after the other, and a phone that is put down or wiped has settled before: what only an
// unsynced phone knew is lost with it, and of changes at the same moment only the later counts.
class Life : PlayedGame {
 public:
  struct Deed {
    const char* name;
    void (Life::*act)(unsigned luck);
    int weight;  // how often it is done
  };
  struct Step {
    const Deed* deed;
    BadLine::Day day;
    unsigned luck;
  };
  static const std::array<Deed, 14> DEEDS;

  Life();
  // To the end, or until something is wrong: says what, or nothing.
  std::string live(const std::vector<Step>& steps);
  std::string story() const { return story_.str(); }

 private:
  void winLevel(unsigned luck);
  void winManyLevels(unsigned luck);
  void takePack(unsigned luck);
  void getBonus(unsigned luck);
  void spend(unsigned luck);
  void login(unsigned luck);
  void logout(unsigned luck);
  void reinstall(unsigned luck);
  void takeOtherPhone(unsigned luck);
  void beKilled(unsigned luck);
  void closeWindow(unsigned luck);
  void startAlone(unsigned luck);
  void lookAway(unsigned luck);
  void wait(unsigned luck);

  void begin();
  void leave();
  void kill();
  void win(int level, Result result);
  void loginTo(int account, unsigned luck);
  void visit(int account);
  std::string statusOf(const std::function<void()>& action, unsigned luck);

  void settle();
  void sync();
  void rest();
  void compare();
  void compareScreen();
  void compareBackend();

  std::string prefix() const { return "phone" + std::to_string(phone_) + "-"; }
  Ledger::Phone& owner() { return ledger_.phones[phone_]; }
  Earned& player() { return *owner().player; }

  Ledger ledger_;
  BadLine line_;
  MemoryDisk::Files files_, lost_;
  std::vector<std::string> logins_;  // who is logged in to the social network, by phone
  Ref<ScriptedSocial> social_;
  int phone_ = 0;
  std::ostringstream story_;
  std::string wrong_;
};
