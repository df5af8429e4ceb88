/*
 * Turns whatever was thrown into an UncaughtError, prints it and emits it on one signal. An Error
 * collects its stack trace in its constructor; other standard exceptions get just their type and
 * message there. guarded() leads here through reportError(), failed requests through
 * reportUnhandledEvent().
 */
#include "platform/base/Errors.h"

#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>

#include <algorithm>
#include <array>
#include <cstdint>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <memory>

#include "platform/base/ClassName.h"
#include "platform/base/Signal.h"

namespace {

// The calls that led to `caller`, itself first.
std::string traceCalls(const void* caller) {
  std::array<void*, 48> calls;
  const int count = backtrace(calls.data(), static_cast<int>(calls.size()));
  // Skips the frames of the error's own making. If the caller is not among the recorded calls,
  // find() gives the end and the trace stays empty.
  const auto first = std::find(calls.begin(), calls.begin() + count, caller) - calls.begin();
  std::string trace;
  for (auto i = first; i < count; ++i) {
    Dl_info module{};
    if (!dladdr(calls[i], &module) || !module.dli_fname) continue;
    char offset[32];
    // Without the load address the number stays the same wherever the module is loaded.
    std::snprintf(offset, sizeof offset, "+0x%zx",
                  static_cast<std::size_t>(reinterpret_cast<std::uintptr_t>(calls[i]) -
                                           reinterpret_cast<std::uintptr_t>(module.dli_fbase)));
    if (!trace.empty()) trace += '\n';
    trace += std::filesystem::path(module.dli_fname).filename().string() + offset;
  }
  return trace;
}

void publish(const UncaughtError& error) {
  // One that comes in every frame must not flood the terminal.
  static std::string last;
  const std::string line = "error: " + error.name + ": " + error.message;
  // The new line is stored even when it is not printed, so A, A, B, A prints A, B, A.
  if (line != std::exchange(last, line)) std::fprintf(stderr, "%s\n", line.c_str());
  // An error inside an error handler must not come back here.
  static bool publishing = false;
  // A nested error has been printed by now; it is just not emitted.
  if (publishing) return;
  publishing = true;
  onUncaughtError().emit(error);
  publishing = false;
}

}  // namespace

Error::Error(const std::string& message, int id, std::string name)
    : std::runtime_error(message),
      id_(id),
      name_(std::move(name)),
      stackTrace_(traceCalls(__builtin_return_address(0))) {}

Signal& onUncaughtError() {
  static Signal signal;
  return signal;
}

void reportError(std::exception_ptr error) {
  using Kind = UncaughtError::Kind;
  // Rethrowing lets the handlers sort by type. Error must come before std::exception, its base, or
  // its id and trace would be lost.
  try {
    std::rethrow_exception(error);
  } catch (const Error& e) {
    publish({Kind::error, e.what(), e.id(), e.name(), e.stackTrace()});
  } catch (const std::exception& e) {
    const std::string name = className(typeid(e));
    publish({Kind::error, e.what(), std::nullopt, name, name + ": " + e.what()});
  } catch (const std::string& text) {
    publish({Kind::other, text, std::nullopt, "text", std::nullopt});
  } catch (const char* text) {
    publish({Kind::other, text, std::nullopt, "text", std::nullopt});
  } catch (...) {
    // There is no object to ask here, but the runtime may still know the type.
    const std::type_info* type = abi::__cxa_current_exception_type();
    publish({Kind::other, "", std::nullopt, type ? className(*type) : "unknown", std::nullopt});
  }
}

void reportUnhandledEvent(const std::string& message, const std::string& name) {
  publish({UncaughtError::Kind::event, message, std::nullopt, name, std::nullopt});
}
