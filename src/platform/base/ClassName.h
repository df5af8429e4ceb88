#pragma once
#include <string>
#include <typeinfo>

// The class of an object as its source names it.
std::string className(const char* mangled);
inline std::string className(const std::type_info& type) { return className(type.name()); }
