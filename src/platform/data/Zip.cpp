/*
 * Unpacks a zip archive held in memory into a list of named entries. readZip opens the bytes
 * through libzip, then unpacks the entries one after another against one shared budget of bytes.
 * An error from the library or an exceeded budget throws ZipError, so a caller gets all the
 * entries or none.
 */
#include "platform/data/Zip.h"

#include <zip.h>

#include <algorithm>
#include <memory>

namespace {

constexpr std::uint64_t LARGEST = 64 << 20;  // bytes, of one entry and of all together

using Archive = std::unique_ptr<zip_t, decltype(&zip_discard)>;

Archive open(std::span<const std::uint8_t> bytes) {
  if (bytes.empty()) throw ZipError("no data");  // which the library takes for a new archive
  zip_error_t error;
  zip_error_init(&error);
  // The 0 leaves the bytes with the caller: libzip neither copies nor frees them, so they must
  // outlive the archive.
  zip_source_t* source = zip_source_buffer_create(bytes.data(), bytes.size(), 0, &error);
  zip_t* archive = source ? zip_open_from_source(source, ZIP_RDONLY | ZIP_CHECKCONS, &error) : nullptr;
  // An opened archive owns its source; only after a failed opening must it be freed here.
  if (source && !archive) zip_source_free(source);
  // The text belongs to the error, so it is copied before zip_error_fini.
  const std::string reason = archive ? "" : zip_error_strerror(&error);
  zip_error_fini(&error);
  if (!archive) throw ZipError(reason);
  return {archive, &zip_discard};
}

std::vector<std::uint8_t> unpack(zip_t* archive, std::uint64_t index, std::uint64_t most) {
  zip_stat_t about;
  if (zip_stat_index(archive, index, 0, &about) != 0) throw ZipError(zip_strerror(archive));
  if (about.comp_method != ZIP_CM_STORE && about.comp_method != ZIP_CM_DEFLATE)
    throw ZipError("neither stored nor deflated");
  const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> file(zip_fopen_index(archive, index, 0),
                                                                &zip_fclose);
  if (!file) throw ZipError(zip_strerror(archive));
  // The size that the archive claims proves nothing, so memory grows with what really comes.
  std::vector<std::uint8_t> bytes;
  for (std::uint8_t part[65536];;) {
    const zip_int64_t count = zip_fread(file.get(), part, sizeof part);
    if (count < 0) throw ZipError(zip_file_strerror(file.get()));
    if (count == 0) return bytes;
    // Checked before the insert, so the result never grows past the limit.
    if (bytes.size() + static_cast<std::uint64_t>(count) > most) throw ZipError("too much data");
    bytes.insert(bytes.end(), part, part + count);
  }
}

}  // namespace

std::vector<ZipEntry> readZip(std::span<const std::uint8_t> bytes) {
  const Archive archive = open(bytes);
  std::vector<ZipEntry> entries;
  std::uint64_t left = LARGEST;
  // A negative count becomes 0 here; the cast alone would turn it into a huge number.
  const auto count =
      static_cast<std::uint64_t>(std::max<zip_int64_t>(zip_get_num_entries(archive.get(), 0), 0));
  for (std::uint64_t i = 0; i < count; ++i) {
    const char* name = zip_get_name(archive.get(), i, 0);
    if (!name) throw ZipError(zip_strerror(archive.get()));
    entries.push_back({name, unpack(archive.get(), i, left)});
    // The budget is shared: after an entry of 60 MiB the rest may unpack to 4 MiB.
    left -= entries.back().bytes.size();
  }
  return entries;
}
