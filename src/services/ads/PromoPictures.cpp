/*
 * Brings games' pictures into memory from a stored file, a shipped one or the web server. load()
 * picks the source and returns without waiting; of() gives null until the picture has arrived.
 * Files are decoded on a worker, and downloads are also stored for later runs.
 */
#include "services/ads/PromoPictures.h"

#include "platform/data/Calendar.h"
#include "platform/data/Log.h"
#include "platform/device/Http.h"
#include "platform/device/Program.h"
#include "platform/device/Workers.h"
#include "services/Downloads.h"
#include "services/KVMobileUtils.h"
#include "services/Services.h"

namespace {
constexpr double KEPT_FOR = 7 * KVMobileUtils::DAY;
}

// The pointer leads into pictures_, so the caller does not own it and must not keep it beyond this
// object.
const Picture* PromoPictures::of(const std::string& game) const {
  const auto found = pictures_.find(game);
  return found == pictures_.end() ? nullptr : &found->second;
}

void PromoPictures::load(const std::string& game) {
  const std::string fileName = "promo_" + game + kind_.fileEnding, shipped = "assets/" + game + ".png";
  // A stored file rules out the shipped one even when it is over seven days old; it is then
  // downloaded again. An unknown age counts as fresh.
  const bool isStored = storage().exists(fileName);
  if (of(game))
    logStep("Already loaded: " + fileName);
  else if (isStored && now() - storage().modified(fileName).value_or(now()) <= KEPT_FOR)
    decode(game, storage().read(fileName));
  else if (!isStored && kind_.mayBeShipped && installed::exists(shipped))
    decode(game, installed::read(shipped));
  else
    download(game, fileName);
}

void PromoPictures::decode(const std::string& game, std::optional<Bytes> bytes) {
  // The worker hands this object back: it must not end on another thread.
  inBackground([self = shared(this), game, bytes = std::move(bytes)]() mutable {
    auto picture = bytes ? decodePicture(*bytes) : std::nullopt;
    // The map is changed in a turn of the program and not on the worker, so it needs no lock here.
    program().queueTurn([self = std::move(self), game, picture = std::move(picture)]() mutable {
      if (picture)
        self->pictures_[game] = std::move(*picture);
      else
        logLine("Could not read the picture of " + game);
    });
  });
}

void PromoPictures::download(const std::string& game, const std::string& fileName) {
  const std::string address = services().staticsAddress(game + kind_.addressEnding);
  if (address.empty()) return;
  loadPicture(
      address,
      [self = shared(this), game, fileName](const Picture& picture, const Bytes& bytes) {
        self->pictures_[game] = picture;
        // The bytes are kept as they came, under the name that load() looks for.
        Downloads::store(fileName, bytes);
      },
      [fileName](const HttpFailure& failure) {
        logLine("Could not download " + fileName + ": " + failure.text);
      });
}
