/*
 * Holds the settings of library loads and starts each load as a task that hands the work to a new
 * Loader. The Loader keeps a reference to this object and reads the settings while it works, so
 * changing one during a load can still affect it.
 */
#include "animation/archive/LibraryLoader.h"

#include "animation/CreatorFactoryImpl.h"
#include "animation/archive/Loader.h"
#include "platform/device/Http.h"

LibraryLoader& LibraryLoader::setExecutor(Ref<Executor> executor) {
  executor_ = std::move(executor);
  return *this;
}

LibraryLoader& LibraryLoader::setScaleFactor(int scaleFactor) {
  scaleFactor_ = scaleFactor;
  return *this;
}

LibraryLoader& LibraryLoader::setGenerateMipMaps(bool generate) {
  generateMipMaps_ = generate;
  return *this;
}

LibraryLoader& LibraryLoader::setCreatorFactory(std::shared_ptr<CreatorFactory> factory) {
  factory_ = std::move(factory);
  return *this;
}

const std::shared_ptr<CreatorFactory>& LibraryLoader::creatorFactory() {
  // Made on first use and then kept, so loads without a factory of the caller share this one.
  if (!factory_) factory_ = std::make_shared<CreatorFactoryImpl>();
  return factory_;
}

Ref<Future> LibraryLoader::submit(Callback task) {
  return (executor_ ? executor_ : make<Executor>(1))->submit(std::move(task));
}

Ref<Future> LibraryLoader::loadBytes(const Bytes& archive, Ref<AssetSet> assets, const Value& description) {
  // The captured reference keeps this loader alive until the task has run.
  return submit([self = shared(this), archive, assets, description](const Ref<FutureTask>& future) {
    make<Loader>(self, future, assets, description)->load(archive);
  });
}

Ref<Future> LibraryLoader::loadURL(const std::string& address) {
  return submit([self = shared(this), address](const Ref<FutureTask>& future) {
    // No asset set and a missing description make the Loader use what the archive holds.
    const auto loader = make<Loader>(self, future, nullptr, Value());
    HttpRequest request;
    request.address = address;
    http().send(
        request,
        [self, loader](const HttpAnswer& answer) {
          // Progress is announced before the load, so listeners hear it ahead of the signals for
          // the archive's contents.
          self->urlLoadProgressed.emit(1.0);
          loader->load(answer.bytes);
        },
        [future](const HttpFailure& failure) { future->fail(failure.text); });
  });
}
