#pragma once
#include <cstdint>
#include <span>
#include <stdexcept>
#include <string>
#include <vector>

struct ZipError : std::runtime_error {
  using std::runtime_error::runtime_error;
};

struct ZipEntry {
  std::string name;  // never a path to write to
  std::vector<std::uint8_t> bytes;
};

// The entries in their order, stored or deflated. Throws ZipError.
std::vector<ZipEntry> readZip(std::span<const std::uint8_t> archive);
