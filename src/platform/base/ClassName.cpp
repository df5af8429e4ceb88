/*
 * Turns a mangled type name into a readable one; if that fails, the name comes back unchanged.
 */
#include "platform/base/ClassName.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>

std::string className(const char* mangled) {
  const std::unique_ptr<char, decltype(&std::free)> name(
      abi::__cxa_demangle(mangled, nullptr, nullptr, nullptr), &std::free);
  return name ? name.get() : mangled;
}
