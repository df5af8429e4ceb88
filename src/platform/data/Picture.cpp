/*
 * Decodes PNG and JPEG from memory into RGBA pixels, and writes pixels to a PNG file. The first
 * bytes choose the decoder. Both decoders read the header, have withRoom check the size and
 * reserve the memory, and only then decode into it. Writing goes through a temporary file that
 * takes the place of the old one at the end.
 */
#include "platform/data/Picture.h"

#include <png.h>
#include <turbojpeg.h>

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <memory>
#include <type_traits>

namespace {

constexpr unsigned LARGEST = 4096;  // pixels a side

// The picture with room for its pixels; none when it is larger than allowed.
std::optional<Picture> withRoom(unsigned width, unsigned height) {
  // Comes before the allocation, since a tiny file can claim any size. The largest picture allowed
  // takes 4 * 4096 * 4096 = 67108864 bytes, which the unsigned product below can hold.
  if (width < 1 || height < 1 || width > LARGEST || height > LARGEST) return std::nullopt;
  return Picture{static_cast<int>(width), static_cast<int>(height),
                 std::vector<std::uint8_t>(4 * width * height)};
}

std::optional<Picture> decodePng(std::span<const std::uint8_t> bytes) {
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  // Frees what libpng keeps for the image on every way out, also when the size is refused between
  // begin and finish.
  const std::unique_ptr<png_image, decltype(&png_image_free)> release(&image, &png_image_free);
  if (!png_image_begin_read_from_memory(&image, bytes.data(), bytes.size())) return std::nullopt;
  std::optional<Picture> picture = withRoom(image.width, image.height);
  // Has to stand between the two calls: begin enters the file's own format here, and finish
  // converts to the one it finds.
  image.format = PNG_FORMAT_RGBA;
  if (!picture || !png_image_finish_read(&image, nullptr, picture->pixels.data(), 0, nullptr))
    return std::nullopt;
  return picture;
}

std::optional<Picture> decodeJpeg(std::span<const std::uint8_t> bytes) {
  const std::unique_ptr<std::remove_pointer_t<tjhandle>, decltype(&tjDestroy)> reader(tjInitDecompress(),
                                                                                      &tjDestroy);
  const auto size = static_cast<unsigned long>(bytes.size());
  int width = 0, height = 0, sampling = 0, colours = 0;
  if (tjDecompressHeader3(reader.get(), bytes.data(), size, &width, &height, &sampling, &colours) != 0)
    return std::nullopt;
  // A negative side would become a huge unsigned number and be refused as well.
  std::optional<Picture> picture = withRoom(static_cast<unsigned>(width), static_cast<unsigned>(height));
  if (!picture) return std::nullopt;
  // The pitch of 0 means rows without gaps, as Picture has them. LIMITSCANS gives up on
  // progressive files with an excessive number of scans, which could keep the decoder busy for
  // very long.
  const int result = tjDecompress2(reader.get(), bytes.data(), size, picture->pixels.data(), width, 0, height,
                                   TJPF_RGBA, TJFLAG_LIMITSCANS);
  // Many cameras write files that are complete and still earn a warning.
  if (result != 0 && tjGetErrorCode(reader.get()) != TJERR_WARNING) return std::nullopt;
  return picture;
}

}  // namespace

std::optional<Picture> decodePicture(std::span<const std::uint8_t> bytes) {
  const auto startsWith = [bytes](std::initializer_list<std::uint8_t> mark) {
    // The size is compared first, because first() must not reach past the end.
    return bytes.size() > mark.size() && std::ranges::equal(bytes.first(mark.size()), mark);
  };
  if (startsWith({0x89, 'P', 'N', 'G'})) return decodePng(bytes);
  if (startsWith({0xFF, 0xD8, 0xFF})) return decodeJpeg(bytes);
  return std::nullopt;
}

bool writePng(const Picture& picture, const std::string& path) {
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  image.width = static_cast<png_uint_32>(picture.width);
  image.height = static_cast<png_uint_32>(picture.height);
  image.format = PNG_FORMAT_RGBA;
  const auto writeTo = [&](const std::string& place) {
    std::FILE* file = std::fopen(place.c_str(), "wb");
    if (!file) return false;
    const bool isWritten = png_image_write_to_stdio(&image, file, 0, picture.pixels.data(), 0, nullptr) != 0;
    // fclose comes first so that the file is closed even after a failed write; a full disk may
    // show only here.
    return std::fclose(file) == 0 && isWritten;
  };
  namespace fs = std::filesystem;
  std::error_code error;
  // A rename would put an ordinary file in the place of these, so they are written directly.
  if (fs::exists(path, error) && !fs::is_regular_file(path, error)) return writeTo(path);  // a pipe, a device
  // Beside its place first: a failure must not cost the picture that was there.
  const std::string target = fs::weakly_canonical(path, error).string(), fresh = target + ".tmp";
  // Links in the target are already resolved: the rename replaces the file behind a link, and the
  // link stays.
  if (!error && writeTo(fresh) && std::rename(fresh.c_str(), target.c_str()) == 0) return true;
  if (!error) std::remove(fresh.c_str());
  return false;
}
