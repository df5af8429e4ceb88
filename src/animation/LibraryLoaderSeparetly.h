#pragma once
#include "animation/CreatorFactory.h"
#include "animation/LibraryBrisel.h"
#include "basics/EventSender.h"
#include "platform/data/Value.h"
#include "platform/display/Atlas.h"

// Builds an animation library from its description and the atlas that holds all its pictures.
class LibraryLoaderSeparetly : public Object {
 public:
  void build() override;

  Ref<EventSender> onSuccess;  // gets the library
  Ref<EventSender> onFailed;   // never fires: what goes wrong is thrown
  std::shared_ptr<CreatorFactory> creatorFactory;

  // All is done when it returns; onSuccess has run by then. Throws when the library can't be built.
  // The multiplier is DeviceAdapt::multiply().
  static Ref<LibraryLoaderSeparetly> loadLibrary(const Value& description = {},
                                                 const Ref<Atlas>& atlas = nullptr, double multiplier = 1,
                                                 const Callback& onSuccess = {});
};
