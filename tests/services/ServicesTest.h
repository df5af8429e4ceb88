/*
 * Gives the service tests a fixture that joins a driver, a phone with scripted services and a
 * build configuration. start() installs the phone before KV::init, so the facade finds its
 * services when it starts them. Tests then move time and presence through the driver and look at
 * the phone, the saved record or the collected requests. TearDown fails a test whose driver
 * gathered errors.
 */
#pragma once
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <chrono>
#include <filesystem>

#include "app/BuildConfig.h"
#include "platform/data/Calendar.h"
#include "platform/data/Json.h"
#include "platform/data/Record.h"
#include "platform/device/Driver.h"
#include "services/KVMobileUtils.h"
#include "support/ScriptedPhone.h"

using testing::_, testing::AllOf, testing::ElementsAre, testing::EndsWith, testing::FieldsAre,
    testing::HasSubstr, testing::IsEmpty, testing::Pair, testing::Pointee, testing::Property, testing::SizeIs,
    testing::StartsWith, testing::UnorderedElementsAre;
using KV = KVMobileUtils;

// The facade alone, without a game, on a phone that has every service.
class ServicesTest : public testing::Test {
 protected:
  void TearDown() override { EXPECT_THAT(driver.errors(), IsEmpty()); }

  // `changes` go into the configuration of the build.
  void start(const std::string& changes = "{}", KV::UpdateHandler onUpdate = {}) {
    all.install();
    config = buildConfig();
    const Value changed = parseJson(changes);
    for (const auto& [key, value] : changed.fields()) config.set(key, value);
    KV::init(&program().stage(), config, std::move(onUpdate));
  }
  void startAgain() {
    // The second start gets neither the changes nor the update handler of the first. The same
    // phone is installed again, so its counters and call lists run on across the restart.
    driver.restart();
    start();
  }
  static void configure(const std::string& json) { KV::setRemoteConfig(parseJson(json)); }
  static Value saved(const char* key) { return Record::open("kvdata_quenzel3")->get(key); }
  void beAway(double milliseconds) {
    driver.deactivate();
    driver.advanceNow(milliseconds);
    driver.activate();
  }

  // The web answers everything with this.
  void serve(const std::string& content) {
    driver.http().reply = [content](const HttpRequest&) { return HttpStandIn::json(content); };
  }
  std::vector<std::string> takeRequests() {
    // Frames run first so that waiting requests can go out. The exchange empties the list, so the
    // next call returns newer addresses only.
    driver.step(3);
    std::vector<std::string> addresses;
    for (const HttpRequest& request : std::exchange(driver.http().requests, {}))
      addresses.push_back(request.address);
    return addresses;
  }
  static std::string picture() {
    return std::string(asText(*installed::read("assets/program/CloseBtn.png")));
  }
  // The disk has its own clock.
  static void setAge(const std::string& fileName, double days) {
    using namespace std::chrono;
    // The age counts back from the program's now(), not from the disk's clock: 2 days put the file
    // at now() - 2 * DAY.
    const sys_time<milliseconds> moment{milliseconds(static_cast<long>(now() - days * KV::DAY))};
    std::filesystem::last_write_time(storage().folder() + "/" + fileName, file_clock::from_sys(moment));
  }

  Driver driver{{.width = 540, .height = 960, .drawing = false}};
  ScriptedPhone all;
  Value config;
};
