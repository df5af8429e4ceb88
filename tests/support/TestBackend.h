#pragma once
#include <functional>
#include <string>
#include <vector>

#include "platform/data/Value.h"
#include "platform/device/Http.h"

class Driver;

// With no address set, every test has the backend inside the program, which answers in the next frame;
// sentRows() shows what it was sent. This steers it, for as long as it lives:
//
//   TestBackend backend(driver);
//   backend.setDiamonds(4, 20);
//   backend.mode = TestBackend::silent;   // never ...
//   backend.mode = TestBackend::answers;  // ... or late: what has waited is answered now
//   backend.modeOf = [](const HttpRequest& request) { return ...; };
class TestBackend {
 public:
  enum Mode {
    answers,
    silent,       // the request waits
    offline,      // it fails without an answer
    refuses,      // status 500
    losesAnswer,  // it is carried out, and fails all the same
  };
  explicit TestBackend(Driver& driver);
  TestBackend(const TestBackend&) = delete;
  ~TestBackend();

  Mode mode = answers;
  std::function<Mode(const HttpRequest&)> modeOf;  // in place of `mode`; asked again while `silent`

  void settle();                               // steps until the game has stopped sending
  void setDiamonds(int free, int bought = 0);  // on the device and in the player's row

  // The backend's own rows; it keeps no logs.
  static std::vector<Value> rows(const std::string& className, const Value& where = {});
  static Value player();                                                      // this install's
  static std::string add(const std::string& className, const Value& fields);  // gives the id
  static void changePlayer(const Value& fields);

 private:
  Driver& driver_;
};
