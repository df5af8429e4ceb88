#pragma once
#include <string>
#include <vector>

#include "platform/base/Signal.h"
#include "platform/data/Value.h"

// Login, friends and posts. Answers may come while the program is inactive. A request that has no
// service behind it calls nothing.
class SocialNetwork : public Object {
 public:
  virtual bool available() const { return false; }
  virtual void start(const std::string& /*appId*/) {}
  virtual bool isLoggedIn() const { return false; }
  virtual void login(const std::string& /*permissions*/) {}
  virtual void logout() {}
  // onAnswer gets a Value with id and the fields asked for.
  virtual void profile(const std::vector<std::string>& /*fields*/, Callback /*onAnswer*/,
                       Callback /*onFailure*/) {}
  // onAnswer gets a std::vector<std::string> of ids.
  virtual void friends(Callback /*onAnswer*/) {}
  // onSent gets a std::vector<std::string> of the recipients' ids.
  virtual void gameRequest(const std::string& /*message*/, const std::string& /*title*/,
                           Callback /*onSent*/) {}
  virtual void share(const std::string& /*title*/, const std::string& /*text*/, const std::string& /*link*/,
                     const std::string& /*picture*/, Callback /*onPosted*/) {}

  Signal onLoggedIn, onCancelled, onFailed;
  Signal onRequestFailed;  // any request
};
