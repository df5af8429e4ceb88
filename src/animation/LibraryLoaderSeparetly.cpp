/*
 * Runs a LoaderMySep over a description and an atlas and hands the finished library to the
 * listeners, all within one call.
 */
#include "animation/LibraryLoaderSeparetly.h"

#include "animation/CreatorFactoryImpl.h"
#include "animation/LoaderMySep.h"

void LibraryLoaderSeparetly::build() {
  onSuccess = make<EventSender>(this);
  onFailed = make<EventSender>(this);
  creatorFactory = std::make_shared<CreatorFactoryImpl>();
}

Ref<LibraryLoaderSeparetly> LibraryLoaderSeparetly::loadLibrary(const Value& description,
                                                                const Ref<Atlas>& atlas, double multiplier,
                                                                const Callback& onSuccess) {
  const auto loader = make<LibraryLoaderSeparetly>();
  // The listener has to be in place before the dispatch below; one added to the returned loader
  // comes too late to hear it.
  if (onSuccess) loader->onSuccess->addListener(onSuccess);
  loader->onSuccess->dispatch(LoaderMySep(*loader->creatorFactory).load(description, atlas, multiplier));
  return loader;
}
