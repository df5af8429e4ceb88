#pragma once
#include <deque>

#include "cloud/CloudHelper.h"

class HttpHandle;

// Loads profile pictures, one after another.
class AvatarLoader : public CloudHelper {
 public:
  using CloudHelper::CloudHelper;
  using People = std::vector<Ref<FriendData>>;

  // `onLoaded` gets those whose picture came, in order. Another call starts over and forgets this one.
  void loadImages(const People& people, std::function<void(const People&)> onLoaded);

 private:
  void loadNext();

  std::deque<Ref<FriendData>> waiting_;
  People loaded_;
  std::function<void(const People&)> onLoaded_;
  Ref<HttpHandle> request_;
};
