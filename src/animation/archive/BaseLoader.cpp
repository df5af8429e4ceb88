/*
 * Loads a picture from bytes, an installed file or an address as a task on an executor, and gives
 * back a future at once. Bytes and files go through decode, while an address delivers a finished
 * picture. Success ends in handleSuccess, which a derived class supplies, and failure in a text on
 * the future.
 */
#include "animation/archive/BaseLoader.h"

#include "platform/device/Http.h"

namespace {

Ref<Future> submit(const Ref<Executor>& executor, Callback task) {
  // Nothing here holds a new executor; its running timer and the future's completion callback keep
  // it alive.
  return (executor ? executor : make<Executor>())->submit(std::move(task));
}

}  // namespace

Ref<Future> BaseLoader::loadFromBytes(const Bytes& bytes, const Ref<Executor>& executor) {
  // The task runs after this call has returned, so it holds the loader and its own copy of the
  // bytes.
  return submit(executor, [self = shared(this), bytes](const Ref<FutureTask>& future) {
    self->decode(*future, bytes);
  });
}

Ref<Future> BaseLoader::loadFromClass(const std::string& path, const Ref<Executor>& executor) {
  return submit(executor, [self = shared(this), path](const Ref<FutureTask>& future) {
    // The file is read when the task starts, not when it is submitted.
    self->decode(*future, installed::read(path));
  });
}

Ref<Future> BaseLoader::loadFromUrl(const std::string& address, const Ref<Executor>& executor) {
  return submit(executor, [self = shared(this), address](const Ref<FutureTask>& future) {
    loadPicture(
        address, [self, future](const Picture& picture) { self->handleSuccess(*future, picture); },
        [future](const HttpFailure& failure) { future->fail(failure.text); });
  });
}

void BaseLoader::decode(FutureTask& future, const std::optional<Bytes>& bytes) {
  // Missing bytes and bytes that can't be decoded end in the same failure.
  const auto picture = bytes ? decodePicture(*bytes) : std::nullopt;
  if (picture)
    handleSuccess(future, *picture);
  else
    future.fail("No picture that can be read");
}
