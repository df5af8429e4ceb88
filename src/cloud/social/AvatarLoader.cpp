/*
 * Works through a queue of people with one request at a time, then hands over those whose picture
 * came.
 */
#include "cloud/social/AvatarLoader.h"

#include <utility>

#include "platform/device/Http.h"

void AvatarLoader::loadImages(const People& people, std::function<void(const People&)> onLoaded) {
  if (request_) request_->cancel();
  waiting_ = {people.begin(), people.end()};
  std::erase_if(waiting_, [](const auto& person) { return person->pictureURL.empty(); });
  loaded_.clear();
  onLoaded_ = std::move(onLoaded);
  loadNext();
}

void AvatarLoader::loadNext() {
  request_ = nullptr;
  // Both members are emptied before the callback runs, so it may start another loadImages() from
  // within.
  if (waiting_.empty()) return std::exchange(onLoaded_, nullptr)(std::exchange(loaded_, {}));
  const auto person = waiting_.front();
  waiting_.pop_front();
  const auto onPicture = whileAlive([this, person](const Picture& picture) {
    person->bitmap = std::make_shared<Picture>(picture);
    loaded_.push_back(person);
    loadNext();
  });
  // A failed picture just moves on to the next person.
  request_ = loadPicture(person->pictureURL, onPicture, whileAlive([this] { loadNext(); }));
}
