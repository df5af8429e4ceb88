#pragma once
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <map>

#include "cloud/CloudState.h"
#include "cloud/VornCloud.h"
#include "cloud/backend/Rows.h"
#include "platform/data/Json.h"
#include "platform/device/Driver.h"
#include "support/ScriptedPhone.h"
#include "support/ScriptedSocial.h"
#include "support/SentRows.h"
#include "support/TestBackend.h"

using testing::ElementsAre;
using testing::IsEmpty;
using Texts = std::vector<std::string>;

struct KnownAdvertisingId : Advertising {
  explicit KnownAdvertisingId(std::string id) : id(std::move(id)) {}
  bool available() const override { return true; }
  std::optional<std::string> advertisingId() const override { return id; }
  std::string id;
};

// "PUT Player"
std::string kindOf(const HttpRequest& request);
Value bodyOf(const HttpRequest& request);
// Some fields of a row, as JSON; those that it lacks are left out.
std::string pick(const Value& row, const Texts& keys);

// The cloud client alone, without the game around it, on the backend inside the program.
class CloudTest : public testing::Test {
 protected:
  void SetUp() override;
  void TearDown() override;

  void launch();                      // ends the run before it, if any
  void sync(bool isSession = false);  // to its end
  void join();                        // launches, and has a player; nothing sent or heard so far
  void forgetCache();
  void fail(const std::string& kind,
            TestBackend::Mode how = TestBackend::refuses);  // only these; "" for none

  // Since the last look.
  Texts sent();
  Texts heard() { return std::exchange(heard_, {}); }
  long times(const std::string& signal) const { return std::ranges::count(heard_, signal); }

  static Ref<VornCloud> cloud() { return VornCloud::instance(); }
  static CloudState& state() { return cloud()->state(); }
  static Diamonds onServer();

  Driver driver{{.width = 64, .height = 64, .drawing = false}};
  TestBackend backend{driver};
  Ref<ScriptedSocial> social = make<ScriptedSocial>();
  Ref<ScriptedAnalytics> analytics = make<ScriptedAnalytics>();
  std::string advertisingId, backendAddress;  // of the next launch

 private:
  Texts heard_;
};
