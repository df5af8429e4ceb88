/*
 * Runs picture loads as executor tasks that complete a future with a LoadedImage or a failure.
 * Bytes and installed files both go through finish, which decodes them; an address is left to
 * loadPicture, whose callbacks complete the future after the task itself may have returned.
 */
#include "animation/archive/ImageLoader.h"

#include "animation/archive/LoadedImage.h"
#include "platform/device/Http.h"

namespace {

Ref<Future> submit(Ref<Executor> executor, Callback task) {
  if (!executor) executor = make<Executor>();
  return executor->submit(std::move(task));
}

void finish(FutureTask& future, const std::optional<Bytes>& bytes) {
  // Absent bytes and bytes that don't decode take the same path, so both end in the one failure
  // below.
  auto picture = bytes ? decodePicture(*bytes) : std::nullopt;
  if (picture)
    future.succeed(make<LoadedImage>(std::move(*picture)));
  else
    future.fail("No picture that can be read");
}

}  // namespace

Ref<Future> ImageLoader::loadFromBytes(const Bytes& bytes, Ref<Executor> executor) {
  // The task captures its own bytes, because it may run after the caller has dropped the ones
  // behind the reference.
  return submit(std::move(executor), [bytes](const Ref<FutureTask>& future) { finish(*future, bytes); });
}

Ref<Future> ImageLoader::loadFromFile(const std::string& installedPath, Ref<Executor> executor) {
  return submit(std::move(executor), [installedPath](const Ref<FutureTask>& future) {
    finish(*future, installed::read(installedPath));
  });
}

Ref<Future> ImageLoader::loadFromUrl(const std::string& address, Ref<Executor> executor) {
  return submit(std::move(executor), [address](const Ref<FutureTask>& future) {
    loadPicture(
        address, [future](const Picture& picture) { future->succeed(make<LoadedImage>(picture)); },
        [future](const HttpFailure& failure) { future->fail(failure.text); });
  });
}
