/*
 * Decodes an installed picture into pixels ready for upload and, once keepPreparedPictures was
 * called, remembers the smaller results for the rest of the process. Several workers may call it
 * at once, so the map is only touched under the mutex.
 */
#include "platform/device/AssetPictures.h"

#include <atomic>
#include <map>
#include <mutex>

#include "platform/data/Storage.h"

namespace {

constexpr int LARGEST_KEPT = 2048;  // pixels a side

std::atomic<bool> keeps = false;
std::mutex mutex;
std::map<std::string, PagePixels> kept;  // by full path

}  // namespace

PagePixels preparePicture(const std::string& path, bool halved) {
  const std::string place = installed::folder() + "/" + path;
  if (keeps) {
    const std::lock_guard lock(mutex);
    if (const auto found = kept.find(place); found != kept.end()) return found->second;
  }
  const auto bytes = installed::read(path);
  auto picture = bytes ? decodePicture(*bytes) : std::nullopt;
  if (!picture) return nullptr;
  // Measured before the picture is moved from. A picture of 2048 by 1000 is kept, one of 2049 by
  // 10 isn't.
  const bool isSmall = std::max(picture->width, picture->height) <= LARGEST_KEPT;
  const auto pixels = PageUpload::prepare(*std::move(picture), halved);
  if (keeps && isSmall) {
    const std::lock_guard lock(mutex);
    // Decoding runs outside the lock, so two workers may prepare the same picture; emplace then
    // leaves the first result in place.
    kept.emplace(place, pixels);
  }
  return pixels;
}

void keepPreparedPictures() { keeps = true; }
