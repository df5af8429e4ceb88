/*
 * Builds a zip archive from names and texts with libzip, by way of a temporary file, and returns
 * its bytes.
 */
#pragma once
#include <gtest/gtest.h>
#include <zip.h>

#include "platform/data/Storage.h"
#include "support/TempFolder.h"

struct ZipSource {
  std::string name, content;
  int method = ZIP_CM_DEFLATE;
};

inline Bytes zipOf(const std::vector<ZipSource>& entries) {
  const TempFolder folder;
  const std::string path = folder.path() + "/a.zip";
  zip_t* archive = zip_open(path.c_str(), ZIP_CREATE, nullptr);
  for (const ZipSource& entry : entries) {
    /* libzip does not copy the buffer and reads it only in zip_close(), so `entries` has to live
       until then. */
    zip_source_t* source = zip_source_buffer(archive, entry.content.data(), entry.content.size(), 0);
    const auto index = zip_file_add(archive, entry.name.c_str(), source, 0);
    zip_set_file_compression(archive, static_cast<zip_uint64_t>(index), entry.method, 1);
  }
  EXPECT_EQ(zip_close(archive), 0);
  Bytes bytes;
  realFileSystem()->read(path, bytes);
  return bytes;
}
