#pragma once
#include "animation/archive/Executor.h"
#include "platform/data/Picture.h"
#include "platform/data/Storage.h"

// Loads and decodes one picture on an executor (none: a new one without limit).
class BaseLoader : public Object {
 public:
  Ref<Future> loadFromBytes(const Bytes& bytes, const Ref<Executor>& executor = nullptr);
  // A picture that is installed with the program.
  Ref<Future> loadFromClass(const std::string& path, const Ref<Executor>& executor = nullptr);
  Ref<Future> loadFromUrl(const std::string& address, const Ref<Executor>& executor = nullptr);

 protected:
  // Completes the future with what the picture becomes.
  virtual void handleSuccess(FutureTask& future, const Picture& picture) = 0;

 private:
  void decode(FutureTask& future, const std::optional<Bytes>& bytes);
};
