/*
 * Feeds arbitrary bytes to KVMobileUtils as its remote configuration and aborts the process when a
 * rule is broken. readRemoteConfig() drops what is not JSON; for the rest it installs OneFolder as
 * storage and an abort for uncaught errors, and then use() makes the calls that follow a new
 * configuration. Storage, settings and the error handler are global, so they are reset before the
 * next input.
 */
#include <cstdlib>
#include <filesystem>

#include "fuzz/Readers.h"
#include "platform/data/Json.h"
#include "platform/device/HttpStandIn.h"
#include "services/KVMobileUtils.h"
#include "support/ScriptedPhone.h"

namespace {

// Keeps nothing, and ends the run at a path that does not name a file of that one folder.
class OneFolder : public FileSystem {
 public:
  static constexpr const char* NAME = "/saved";

  // check() returns true or does not return, so a path other than the folder itself gives false:
  // no file ever exists.
  bool exists(const std::string& path) override { return path == NAME || !check(path); }
  Outcome read(const std::string& path, Bytes&) override { return check(path), Outcome::missing; }
  bool write(const std::string& path, const Bytes&) override { return check(path); }
  bool rename(const std::string& from, const std::string& to) override { return check(from) && check(to); }
  bool remove(const std::string& path) override { return check(path); }
  bool makeFolder(const std::string& path) override { return check(path); }
  bool syncFolder(const std::string&) override { return true; }
  std::optional<double> modified(const std::string& path) override { return check(path), std::nullopt; }
  std::string lastError() const override { return ""; }

 private:
  static bool check(const std::string& path) {
    // Dots are resolved without touching a disk: "/saved/../x" becomes "/x" and ends the run, as
    // does "/saved/a/b", whose parent is "/saved/a".
    if (std::filesystem::path(path).lexically_normal().parent_path() != NAME) std::abort();
    return true;
  }
};

void use(const Value& remote) {
  using KV = KVMobileUtils;
  Program running;
  setHttp(std::make_unique<HttpStandIn>());
  ScriptedPhone().install();
  KV::init(&running.stage(), Value::object({{"interstitialUnit", "unit"}}));
  KV::showNativeBannerAd({});
  KV::setRemoteConfig(remote);
  int answers = 0;
  KV::showFullscreenAd(KV::ADLOCATION_GAMEOVER, [&] { ++answers; });
  for (int i = 0; i < 3; ++i) running.pass(0);
  // The advertisement may answer once or not at all within the three passes, but not twice.
  if (answers > 1) std::abort();
  KV::getIAPDealData();
  KV::tryToShowIAPSaleDialog({});
  KV::getPromoImage();
}

}  // namespace

// Whatever is JSON is a configuration: no error is in order.
void readRemoteConfig(const Bytes& bytes) {
  Value remote;
  try {
    remote = parseJson(asText(bytes));
  } catch (const JsonError&) {
    return;
  }
  // The same object goes to connect and disconnect, so that handlers do not pile up from input to
  // input.
  const Callback fail = [] { std::abort(); };
  onUncaughtError().connect(fail);
  storage().open(OneFolder::NAME, std::make_unique<OneFolder>());
  use(remote);
  storage().open("");
  restoreSettings();
  onUncaughtError().disconnect(fail);
}
