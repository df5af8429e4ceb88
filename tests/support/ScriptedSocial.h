#pragma once
#include <map>

#include "platform/device/phone/SocialNetwork.h"

class Driver;
class PlayedGame;

// A social network whose user does what the test says; it answers in the next frame.
//
//   const auto social = ScriptedSocial::install(game);  // now and in later runs; after AllServices
//   social->addFriend("ann", "Ann", 12, {{5, 900}});    // has finished level 12; 900 points at level 5
//   social->connect(game.driver);                       // or tap a connect button
//
// install() also serves profile pictures, through the network's `reply`, for every id but "faceless".
class ScriptedSocial : public SocialNetwork {
 public:
  enum class Login { succeeds, isCancelled, fails, staysOpen };

  static Ref<ScriptedSocial> install(PlayedGame& game);
  static void servePictures(Driver& driver);
  // One who plays, with rows in the backend inside the program. Scores by level number.
  void addFriend(const std::string& id, const std::string& name, int maxDoneLevel,
                 const std::map<int, int>& scores = {});
  void connect(Driver& driver);  // without a dialog and without the reward, until the friends are loaded
  void finishLogin();            // one that stayed open

  std::string userId = "me", firstName = "Robin";
  std::vector<std::string> friendIds, recipients;  // recipients: of the next invitation
  Login nextLogin = Login::succeeds;
  bool hasLogin = false, failsProfile = false;
  int logins = 0;
  std::vector<std::string> invitations;  // "title: message"

  bool available() const override { return true; }
  bool isLoggedIn() const override { return hasLogin; }
  void login(const std::string& permissions) override;
  void logout() override { hasLogin = false; }
  void profile(const std::vector<std::string>& fields, Callback onAnswer, Callback onFailure) override;
  void friends(Callback onAnswer) override;
  void gameRequest(const std::string& message, const std::string& title, Callback onSent) override;
};
